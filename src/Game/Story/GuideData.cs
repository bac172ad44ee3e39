using System.Globalization;

namespace Bannerhall.Game;

/// <summary>How far the player has come in the tutorial.</summary>
public sealed partial class GuideData
{
    /// <summary>The groups that are done.</summary>
    public readonly List<uint> guideGroup = [];

    /// <summary>Those that this device remembers.</summary>
    public readonly List<uint> localGuideGroup = [];

    /// <summary>The player has just left a stage: the main city's tutorial event is left out once.</summary>
    public bool isExitLevel;
    public bool isReconnect;

    /// <summary>Takes what the server has recorded; it is told what only this device knows.</summary>
    public void InitGuideGroup(uint[]? recorded)
    {
        if (!ZORUR.LoadingWhirlMgr.IsReMsgConnection)
        {
            isReconnect = true;
            guideGroup.Clear();
        }
        guideGroup.AddRange(recorded ?? []);
        ZORUR.GameDataMgr.playerData.GetGuideData();
        foreach (var group in localGuideGroup)
        {
            if (guideGroup.Contains(group)) continue;
            MsgGuide.Instance.ReqSaveGuideID(group);
            guideGroup.Add(group);
        }
        EDebug.Log("已激活指引id组" + string.Concat(guideGroup.Select(static group => "_" + group.ToString(CultureInfo.InvariantCulture))));
    }

    public bool IsActivedGuideGroup(uint id) => guideGroup.Contains(id);

    /// <summary>Marks a group as done, here and on the device. The server has to be told apart.</summary>
    public void ActivedGuideGroup(uint id)
    {
        if (guideGroup.Contains(id)) return;
        guideGroup.Add(id);
        ZORUR.GameDataMgr.playerData.WriteSystemSetData((int)GameSystermType.guideGroup, GetGuideGroupStr());
    }

    /// <summary>Whether the group that holds a step is done.</summary>
    public bool IsActivedGuidePointByGroup(int id) => CfgMgr.Instance.GetGuideCfg(id) is { } step && guideGroup.Contains(step.groupId);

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
