namespace Bannerhall.Game;

public sealed record HelpBoxReward(uint id, uint time);

/// <summary>One of the player's own requests for a hero's chips.</summary>
public sealed record UnionHelpUnit(uint state, uint heroID, uint helpedChip, uint receivedNum)
{
    public const uint Empty = 0, Running = 1;

    /// <summary>Chips that were given and wait to be collected.</summary>
    public uint Waiting => helpedChip - receivedNum;
}

/// <summary>A member who asks for chips.</summary>
public sealed record OtherHelpUnit(uint accountID, uint heroID, string name, uint receivedNum);

/// <summary>Help among the members of an alliance: who asks for chips, and what one's own requests have brought.</summary>
public sealed class UnionHelpData
{
    readonly List<HelpBoxReward> helpBoxReward = [];
    readonly List<UnionHelpUnit> unionHelpUnitList = [];
    readonly List<OtherHelpUnit> otherHelpUnitList = [];

    /// <summary>How often the player has helped; that opens the boxes.</summary>
    public uint finishHelpTimes;

    /// <summary>Helps left today that cost nothing, and that cost gold.</summary>
    public uint otherFreeHelpTimes, otherVipHelpTimes;

    public void AddHelpBoxReward(HelpBoxReward box) => helpBoxReward.Add(box);
    public void ClearHelpBoxReward() => helpBoxReward.Clear();
    public List<HelpBoxReward> GetHelpBoxReward() => helpBoxReward;

    public void AddUnionHelpUnitList(UnionHelpUnit unit) => unionHelpUnitList.Add(unit);
    public void ClearUnionHelpUnitList() => unionHelpUnitList.Clear();
    public List<UnionHelpUnit> GetUnionHelpUnitList() => unionHelpUnitList;

    public void AddOtherHelpUnitList(OtherHelpUnit unit) => otherHelpUnitList.Add(unit);
    public void ClearOtherHelpUnitList() => otherHelpUnitList.Clear();
    public List<OtherHelpUnit> GetOtherHelpUnitList() => otherHelpUnitList;

    /// <summary>Whether a box can be opened; false once it was.</summary>
    public bool IsWaiting(int box) => helpBoxReward[box].time == 0 && finishHelpTimes >= HelpRules.Needed(box);

    public bool HasBox => Enumerable.Range(0, helpBoxReward.Count).Any(IsWaiting);

    /// <summary>Something to collect, to open or to ask for.</summary>
    public bool GetCanReceiveState() => unionHelpUnitList.Exists(static unit => unit.Waiting != 0 || unit.state == UnionHelpUnit.Empty) || HasBox;

    /// <summary>Somebody asks, and helping costs nothing yet today.</summary>
    public bool GetUnionCanHelpState() => otherHelpUnitList.Count > 0 && otherFreeHelpTimes > 0;
}

partial class GameDataMgr
{
    public UnionHelpData unionHelpData;
}
