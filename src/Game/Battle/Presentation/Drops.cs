namespace Bannerhall.Game;

public sealed record EnemyDropData(int dropId, int dropNum);

/// <summary>What falls out of enemies and flies to the squad.</summary>
public sealed class EnemyDropMgr : Singleton<EnemyDropMgr>
{
    public void AddDrop(EnemyDropData drop, CombatEntity unit) { }
    public void AddDrop(EnemyDropData drop, CombatEntity unit, float hurt) { }
    public void ClearDrop() { }
    public void Clear() { }
}
