namespace Bannerhall.Game;

/// <summary>Whose line-up the line-up screen shows.</summary>
public sealed partial class TeamUIData
{
    /// <summary>0 for the player's own.</summary>
    public uint playerID;
    public uint playerPower;

    /// <summary>1 when the player looks at himself from the list of the arena: the leader is shown first.</summary>
    public uint isAreaLookSelf;

    /// <summary>The tab at the right: 0 equipment, 1 defense souls.</summary>
    public uint openRightType;

    public void Clear() => (playerID, playerPower, isAreaLookSelf, openRightType) = (0, 0, 0, 0);
}

partial class GameDataMgr
{
    public TeamUIData teamData;
}
