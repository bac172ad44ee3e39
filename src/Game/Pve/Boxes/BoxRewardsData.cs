using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What a box belongs to. <see cref="UnnamedBox"/> has two more kinds.</summary>
public enum BoxUIType
{
    bt_star, bt_check, bt_daily, bt_shili, bt_xianshi, bt_check_jindu, bt_egg, bt_guoguanzhanjiang, bt_friend_boss, bt_shilianzhidi,
    bt_pet_gain, bt_challengeDevil,
}

/// <summary>Kinds of boxes that <see cref="BoxUIType"/> has no names for.</summary>
static class UnnamedBox
{
    public const int Chests = 12, AllianceHelp = 13;
}

public enum REWARD_BOX_STATE
{
    RBS_UNLOCK,

    /// <summary>Its condition has been met.</summary>
    RBS_LOCK,
}

/// <summary>One box and whether the player has opened it.</summary>
public sealed class RewardBoxUnit(JSCSpecialBoxCfg row)
{
    public sealed record BoxReward(uint id, uint num);

    public JSCSpecialBoxCfg cfg = row;
    public REWARD_BOX_STATE state;
    BoxReward[]? _rewards;

    public uint id => (uint)cfg.id;
    public BoxUIType uiType => (BoxUIType)cfg.uiType;

    /// <summary>How often it was opened, as the server says.</summary>
    public uint count { get; set; }

    public bool isReceivable => state == REWARD_BOX_STATE.RBS_LOCK && count == 0;

    public BoxReward[] Rewards => [.. _rewards ??= [.. cfg.Contents.Select(static item => new BoxReward(item.id, item.num))]];

    public void UpdateCount(uint count) => this.count = count;
}

/// <summary>What came out of a box.</summary>
public sealed class ResRewardBoxData
{
    public List<Items> itemList = [];
}

/// <summary>Every box that holds a fixed reward.</summary>
public sealed class BoxRewardsData
{
    readonly List<RewardBoxUnit> _rewardBoxList = [.. CfgMgr.Instance.GetSpecialBoxCfgDic().Values.Select(static row => new RewardBoxUnit(row))];
    readonly Dictionary<uint, RewardBoxUnit> _rewardBoxDic;
    readonly Dictionary<int, List<RewardBoxUnit>> _rewardBoxDic_type;

    /// <summary>What the first limited-time chest that was asked for holds.</summary>
    public readonly List<rewardUnit> rewardList = [];

    public BoxRewardsData()
    {
        _rewardBoxDic = _rewardBoxList.ToDictionary(static box => box.id);
        _rewardBoxDic_type = _rewardBoxList.GroupBy(static box => box.cfg.uiType).ToDictionary(static kind => kind.Key, static kind => kind.ToList());
    }

    public RewardBoxUnit? GetRewardBoxUnit(uint id)
    {
        if (_rewardBoxDic.TryGetValue(id, out var box)) return box;
        EDebug.Log($"special_box配置中没有ID【{id}】的宝箱数据");
        return null;
    }

    public List<RewardBoxUnit>? GetRewardBoxList(BoxUIType type)
    {
        if (_rewardBoxDic_type.TryGetValue((int)type, out var boxes)) return boxes;
        EDebug.Log($"没有类型为{type}的宝箱");
        return null;
    }

    public void RefreshRewardBoxState(uint id, REWARD_BOX_STATE state)
    {
        if (_rewardBoxDic.TryGetValue(id, out var box)) box.state = state;
    }

    public bool IsHaveUnReceiveBox(BoxUIType type) => GetRewardBoxList(type)?.Exists(static box => box.isReceivable) ?? false;
    public bool IsHaveUnReceiveBox_ctType(FunctionType type) => Levels.GetChapterList(type)?.Exists(chapter => IsHaveUnReceiveBox_chapter(chapter.id)) ?? false;

    /// <summary>Star boxes and boxes of stages; the goal of a chapter is counted apart.</summary>
    public bool IsHaveUnReceiveBox_chapter(int chapterId)
    {
        if (Levels.GetChapterUnit(chapterId) is not { } chapter) return false;
        foreach (var box in chapter.boxRewards)
            if (IsReceivable(box.id, "章节", chapterId)) return true;
        foreach (var stage in chapter.chckArr)
            if (Levels.GetCheckPointUnit(stage).cfg is { boxID: > 0 and var box } && IsReceivable(box, "关卡", (int)stage)) return true;
        return false;
    }

    bool IsReceivable(int box, string owner, int ownerId)
    {
        if (_rewardBoxDic.TryGetValue((uint)box, out var unit)) return unit.isReceivable;
        EDebug.Log($"special_box配置中没有ID[{box}]的宝箱数据,引用{owner}ID[{ownerId}]");
        return false;
    }

    public List<rewardUnit> GetRewardList(JSCActivityLimitedTimeCfg row)
    {
        if (rewardList.Count == 0)
            foreach (var box in new[] { row.advancedBoxID_1, row.advancedBoxID_2, row.normalBoxID })
                foreach (var piece in CfgMgr.Instance.GetItemCfg(box)?.prize.Split(';') ?? [])
                    if (piece.Split(',', StringSplitOptions.RemoveEmptyEntries) is [var id, var num, ..])
                        rewardList.Add(new rewardUnit(uint.Parse(id, CultureInfo.InvariantCulture), uint.Parse(num, CultureInfo.InvariantCulture)));
        return GetListCollapse(rewardList);
    }

    /// <summary>One entry for each item.</summary>
    public List<rewardUnit> GetListCollapse(List<rewardUnit> list) =>
        [.. list.GroupBy(static reward => reward.id)
            .Select(static same => new rewardUnit(same.Key, same.Aggregate(0u, static (sum, reward) => sum + reward.num)))];
}

partial class GameDataMgr
{
    public BoxRewardsData boxRewardData;
}
