using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A sector of the inner disc.</summary>
public sealed class InnerTurntableUnit { public int id, itemNum; }

/// <summary>The raiders' wheel: fourteen prizes outside, four sums of gold inside.</summary>
public sealed class RaidersTurntableData
{
    const int MostNotices = 30;
    const int Won = 40831, WonEach = 80077;

    public uint activityID;

    /// <summary>Where the last spin ended, from 0.</summary>
    public int curTurntableIndex, curTurntableInnerIndex;

    public readonly RaidersTurntableUnit[] turntableList = [.. Enumerable.Range(0, WheelRules.Places).Select(static _ => new RaidersTurntableUnit())];
    public readonly InnerTurntableUnit[] innerTurntableList = [.. Enumerable.Range(0, 4).Select(static _ => new InnerTurntableUnit())];
    public int curLuckyValue, freeTimes;
    public readonly int maxLuckyValue = Setting(Config.turntable_luck_full), oneCost = Setting(Config.turntable_cost),
        tenCost = Setting(Config.turntable_cost_ten), costPropId = Setting(Config.turntable_item);
    public readonly LuckyRewardIconUnit curRewardUnit = new(0, 0);

    /// <summary>What was won lately, the oldest first.</summary>
    public readonly List<string> noticeList = [];

    public int endtime;
    public bool isCanClick = true;

    /// <summary>Asks for the wheel: each day brings a free spin.</summary>
    /// <returns>Whether it can be shown meanwhile as it was.</returns>
    public bool DataInit()
    {
        var running = (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.RaidersTurntable);
        var isKnown = running == activityID;
        activityID = running;
        MsgRaidersTurntable.Instance.ReqTurntableInfo();
        if (isKnown) return true;
        foreach (var (i, row) in CfgMgr.Instance.GetTurntableGoldCfgDic().Values.Where(row => row.activityID == activityID)
            .Take(innerTurntableList.Length).Index())
            (innerTurntableList[i].id, innerTurntableList[i].itemNum) = (row.id, row.itemNum);
        return false;
    }

    public void SetInnerIndex(int id)
    {
        if (Array.FindIndex(innerTurntableList, sector => sector.id == id) is var found and >= 0) curTurntableInnerIndex = found;
    }

    public void AddNotice(string text)
    {
        noticeList.Add(text);
        if (noticeList.Count > MostNotices) noticeList.RemoveAt(0);
    }

    /// <summary>Notes what the last spin, or all of them, brought.</summary>
    /// <param name="isJumpAni">One line for each prize.</param>
    public void AddNotice(bool isJumpAni)
    {
        isJumpAni |= Array.TrueForAll(curRewardUnit.ids, static id => id == ItemData.GOLD);      // there is nothing beside it
        var (gold, item, name) = ("", "", "");
        foreach (var (id, num) in curRewardUnit.ids.Zip(curRewardUnit.nums))
        {
            var row = CfgMgr.Instance.GetItemCfg(id);
            var count = num.ToString(CultureInfo.InvariantCulture);
            if (id != 0 && num != 0)
            {
                if (id == ItemData.GOLD) gold = count;
                else (item, name) = (count, row?.name ?? "");
            }
            if (isJumpAni && row != null) AddNotice(Text(WonEach, num, row.name));
        }
        if (!isJumpAni) AddNotice(Text(Won, item, name, gold));
    }
}

partial class GameDataMgr
{
    public RaidersTurntableData raidersTurntableData;
}
