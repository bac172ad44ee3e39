namespace Bannerhall.Game;

/// <summary>An effect to be played later.</summary>
public sealed class EffectPara
{
    public int id;
    public CombatEntity? srcTf, host;

    /// <summary>Zero stands for no place of its own.</summary>
    public Vector3 pos;

    public bool isBlackInShow;
    public float palySpeed = 1;
}

/// <summary>Tells the effect player to end a looping effect on a unit.</summary>
public sealed class RemoveEffect(string name = EffectMgr.REMOVE_LOOP_EFF) : ZEvent(name)
{
    public int id, instanceID;

    public RemoveEffect(string name, int id, int instanceID) : this(name) => (this.id, this.instanceID) = (id, instanceID);
}
