namespace Bannerhall.Game;

public enum ReplayExecuteType { None, GameSpeed, Animation, Move, StopMove, UnitState, Effect, Blood, Dead, HeroAttr, Rage }

/// <summary>Records battles and plays them back. Until it has moved in, nothing is recorded and nothing plays.</summary>
public sealed class ReplayMgr : Singleton<ReplayMgr>
{
    public bool IsPlayREC => false;

    /// <summary>Ask before gathering the values of a step.</summary>
    public bool IsRecording => false;

    public void StartREC() { }
    public void ResetREC() { }
    public void AddData(ReplayExecuteType type, CombatEntity? unit, params object?[] values) { }
    public List<CSHeroUnit?> GetMineCSHeroUnits() => [];
    public List<CSHeroUnit?> GetEnemyCSHeroUnits() => [];
}

public sealed class ReplayHeroUnit
{
    public uint id, lv;
    public float hp, movespeed, hurt;
    public int anger;
}

public sealed class ReplayOtherPlayer
{
    public uint roleId, power;
    public string name = "";
    public ReplayHeroUnit?[] heroInfoList = [];
}
