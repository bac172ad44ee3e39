namespace Bannerhall.Game;

/// <summary>An item and its number, as events show them.</summary>
public sealed class rewardUnit(uint id, uint num, bool isShowFindIcon = false)
{
    public uint id = id, num = num;
    public bool isShowFindIcon = isShowFindIcon;
}

/// <summary>The bounty: points, tiers and what they bring.</summary>
public sealed class MoneyRewardData
{
    const int RowsInView = 5;

    public enum rewardShowType { all, after, cur }

    public readonly List<JSCRewardorderItemCfg> curRewardList = [];

    /// <summary>The state of each tier, in the server's order.</summary>
    public readonly Dictionary<uint, uint> curMoneyRewardUnitDic = [];

    public uint realEndTime, myPoints;

    /// <summary>Points that can be bought back.</summary>
    public uint losePoints;

    /// <summary>1 once the bounty has been activated.</summary>
    public uint openOrNot;

    public int curActivityID;

    public static int Activity => ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.MoneyReward)?.activityID ?? 0;

    public bool isOn => Activity != 0 && realEndTime >= Math.Floor(ZAD.TimeMgr.serverTime);

    /// <summary>Whether some goods are shown among others: the bounty's points mean nothing while none runs.</summary>
    public bool Shows(uint item) => item != ItemData.BOUNTYPOINTS || isOn;

    public List<JSCRewardorderItemCfg> GetRewardList()
    {
        if (curActivityID != Activity) curRewardList.Clear();
        if (curRewardList.Count > 0) return curRewardList;
        curRewardList.AddRange(CfgMgr.Instance.GetRewardorderItemCfgDic().Values.Where(static row => row.activityID == Activity));
        curActivityID = Activity;
        return curRewardList;
    }

    public void ClearMoneyRewardUnitDic() => curMoneyRewardUnitDic.Clear();
    public void AddMoneyRewardUnitDic(uint id, uint state) => curMoneyRewardUnitDic[id] = state;
    public Dictionary<uint, uint> GetMoneyRewardUnitDic() => curMoneyRewardUnitDic;

    public uint StateOf(JSCRewardorderItemCfg tier) => curMoneyRewardUnitDic.GetValueOrDefault((uint)tier.id);

    /// <summary>Everything there is, what is still to come, or what could be taken now.</summary>
    public List<rewardUnit> GetRewardForShow(rewardShowType kind)
    {
        List<rewardUnit> rewards = [], activation = [];
        foreach (var tier in GetRewardList())
        {
            var state = StateOf(tier);
            var (special, usual) = kind switch
            {
                rewardShowType.all => (true, true),
                rewardShowType.after => (state != BountyRecord.AllClaimed, state is BountyRecord.Unreached or BountyRecord.Reached),
                _ => (state is BountyRecord.Reached or BountyRecord.BaseClaimed, state == BountyRecord.Reached),
            };
            if (special) rewards.AddRange(Read(tier.S_rewards));
            if (usual) rewards.AddRange(Read(tier.N_rewards));
            if (kind == rewardShowType.cur) activation.AddRange(Read(tier.activation_rewards));
        }
        return [.. GetListCollapse(activation, false), .. GetListCollapse(rewards, kind == rewardShowType.cur)];

        static IEnumerable<rewardUnit> Read(string rewards) => Items.GetItemList(rewards).Select(static it => new rewardUnit(it.id, it.num));
    }

    /// <summary>One entry for each item.</summary>
    public static List<rewardUnit> GetListCollapse(List<rewardUnit> list, bool isMarked) =>
        [.. list.GroupBy(static reward => reward.id)
            .Select(same => new rewardUnit(same.Key, same.Aggregate(0u, static (sum, reward) => sum + reward.num), isMarked))];

    /// <summary>The tier that the list begins with: the first to claim, else the first to reach.</summary>
    public int GetNextReceiveRewardIndex()
    {
        var next = curMoneyRewardUnitDic.FirstOrDefault(static tier => tier.Value is BountyRecord.Reached or BountyRecord.BaseClaimed).Key;
        if (next == 0) next = curMoneyRewardUnitDic.FirstOrDefault(static tier => tier.Value == BountyRecord.Unreached).Key;
        if (next == 0) return 0;
        var (place, count) = (GetRewardList().FindIndex(tier => tier.id == next), curRewardList.Count);
        return count - place <= RowsInView ? count - RowsInView : place;
    }

    public bool GetRedPointState() => curMoneyRewardUnitDic.Values
        .Any(state => state == BountyRecord.Reached || state == BountyRecord.BaseClaimed && openOrNot == 1);
}

partial class GameDataMgr
{
    public MoneyRewardData moneyRewardData;
}
