namespace Bannerhall.Game;

/// <summary>How far the player has come in the tutorial.</summary>
public sealed partial class GuideData
{
    /// <summary>The groups the server has recorded as done.</summary>
    public readonly List<int> guideGroup = [];

    /// <summary>The player has just left a stage: the main city's tutorial event is left out once.</summary>
    public bool isExitLevel;
    public bool isReconnect;

    /// <summary>Whether the group that holds a step is done.</summary>
    public bool IsActivedGuidePointByGroup(int id) => CfgMgr.Instance.GetGuideCfg(id) is { } step && guideGroup.Contains((int)step.groupId);

    public string GetGuideGroupStr() => string.Join(',', guideGroup);
}

/// <summary>One step of the tutorial: which button it forces the player to press.</summary>
public sealed class GuideVO
{
    public int guideId, forceClickPanelID, forceClickBtnType;
    public string forceClickBtnPath = "";
    public uint forceClickItemsID;
}

partial class GameDataMgr
{
    public GuideData guideData;
}
