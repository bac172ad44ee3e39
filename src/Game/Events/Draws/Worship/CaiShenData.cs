namespace Bannerhall.Game;

/// <summary>Worship in one activity.</summary>
public sealed class WorshipData
{
    public uint activityId, times, totalGold;

    /// <summary>Before a worship all gold won so far, after it what it has won.</summary>
    public uint mNumGold;

    /// <summary>What was won and hasn't been shown yet.</summary>
    public uint unseenGold;

    /// <summary>Who has won how much, the oldest first.</summary>
    public readonly List<string> msgs = [];
}

public sealed class CaiShenData
{
    public readonly Dictionary<uint, WorshipData> worshipDataDic = [];

    public WorshipData? GetWorshipDataByActivityId(uint activityId) => worshipDataDic.GetValueOrDefault(activityId);

    /// <summary>How many worships a VIP level opens.</summary>
    public static int GetCoutByVip(int vipLevel, int activityId) =>
        CfgMgr.Instance.GetGoldLotteryCfgDic().Values.Count(row => row.aid == activityId && row.need_vip <= vipLevel);

    public void AddWorshipMessage(uint activityId, string text)
    {
        if (!worshipDataDic.TryGetValue(activityId, out var data)) worshipDataDic[activityId] = data = new() { activityId = activityId };
        data.msgs.Add(text);
    }
}

partial class GameDataMgr
{
    public CaiShenData caiShenData;
}
