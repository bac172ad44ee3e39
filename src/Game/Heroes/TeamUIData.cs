namespace Bannerhall.Game;

/// <summary>Whose line-up the line-up screen shows.</summary>
public sealed partial class TeamUIData
{
    /// <summary>0 for the player's own.</summary>
    public uint playerID;
    public uint playerPower;
}

/// <summary>Recruitment.</summary>
public sealed partial class CardData
{
    /// <summary>The player doesn't want to be asked again before a pet is hatched.</summary>
    public bool isJump500Gain;
}

partial class GameDataMgr
{
    public TeamUIData teamData;
    public CardData cardData;
}
