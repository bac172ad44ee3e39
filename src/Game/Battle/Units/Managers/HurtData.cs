namespace Bannerhall.Game;

/// <summary>One entry of a hero's damage statistics.</summary>
public sealed class HurtData
{
    /// <summary>0 when no skill did it.</summary>
    public int skillID;

    public float hurtNum;

    /// <summary>Server time of the hit, as text.</summary>
    public string time = "";
}
