namespace Bannerhall.Game;

/// <summary>What the rankings of a server's first days compare.</summary>
public enum OpenServiceRankEnum { CARD = 1, EQUIPANDTREASURE, WUSHUSOUL, FIGHTSOUL, FATE, POWER, ALLIANCE }

/// <summary>The ranking of the first days that was looked at last.</summary>
public sealed class OpenServiceRankData
{
    const int Captions = 70271;

    readonly List<OpenServiceRankUnit> openServerRankList = [];

    public OpenServiceRankEnum type;
    public uint myRank, myPower, activityEndTime;

    // When the ranking of each day ends.
    public uint oneEndTime, twoEndTime, threeEndTime, fourEndTime, fiveEndTime, sixEndTime, sevenEndTime;

    public int countdown_double => EventTime.Left(activityEndTime);
    public string countdown => JSUtil.FormatStrTime_CH_day(countdown_double);

    public JSC7daysrankCfg Words => CfgMgr.Instance.Get7daysrankCfg(1000 + (int)type) ?? new() { name = "", name_sub = "", Des = "", enable_Des = "" };
    public string Condition => Words.enable_Des + Words.enable;

    public void AddOpenServerRankList(OpenServiceRankUnit unit) => openServerRankList.Add(unit);
    public List<OpenServiceRankUnit> GetOpenServerRankList() => openServerRankList;
    public void ClearOpenServerRankList() => openServerRankList.Clear();

    /// <summary>Who holds a place, or that nobody does yet.</summary>
    public OpenServiceRankUnit PlaceOf(int rank, int nobody = 0)
    {
        return openServerRankList.ElementAtOrDefault(rank - 1) ?? new(nobody == 0 ? (uint)rank : (uint)nobody, Text(Texts.VacantPlace), "", 0);
    }

    /// <summary>What the ranking counts.</summary>
    public static string ReturnTips(OpenServiceRankEnum kind) =>
        kind is >= OpenServiceRankEnum.CARD and <= OpenServiceRankEnum.POWER ? Text(Captions + (int)kind) : "";
}

/// <summary>One place of such a ranking.</summary>
public sealed class OpenServiceRankUnit(uint rank, string name, string headName, uint power)
{
    public const int Titles = 6000000;

    public uint rank { get; } = rank;
    public string name { get; } = name;
    public string headName { get; } = headName;
    public uint power { get; } = power;
    public readonly List<Items> rewards = [];

    /// <summary>Two rewards and the title of this place; null where the ranking gives nothing.</summary>
    public List<Items>? GetReward()
    {
        rewards.Clear();
        var kind = ZORUR.GameDataMgr.openServiceRankData.type;
        if (CfgMgr.Instance.Get7daysrankRewardsCfgDic().Values.FirstOrDefault(row => row.type == (int)kind && row.min <= rank
            && rank <= row.max) is not { } band)
        {
            EDebug.LogError($"7daysrankRewards 表内没有type为{(int)kind}，rank{rank}");
            return null;
        }
        foreach (var text in (string[])[band.item_1, band.item_3, band.item_2]) rewards.Add(Items.GetItemList(text).FirstOrDefault() ?? new());
        return rewards;
    }
}

/// <summary>Asks for the rankings of the first days.</summary>
public sealed class MsgOpenServerRank : Handler<MsgOpenServerRank>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_OPENERVERRANK);

    static OpenServiceRankData Data => ZORUR.GameDataMgr.openServiceRankData;

    public void Init() => On<Response15801>(ResOpenServerRankList);

    public void ReqOpenServerRankList(OpenServiceRankEnum rankEnum) => Send(new Request15801 { rankType = (uint)rankEnum });

    /// <summary>One head icon goes by another name here.</summary>
    static string IconOf(string? head) => head == "tubiao_kongrong01" ? "tubiao_caopi" : head ?? "";

    static void ResOpenServerRankList(ServerMessage message)
    {
        if (message.code != 0 || message.Body<Response15801>() is not { } answer) return;
        if (message.self is Request15801 { rankType: var kind } && kind != (uint)Data.type) return;      // he looks at another one by now
        (Data.myRank, Data.activityEndTime, Data.myPower) = (answer.myRank, answer.endTime, answer.myPower);
        Data.ClearOpenServerRankList();
        foreach (var it in answer.rankList ?? []) Data.AddOpenServerRankList(new(it.rank + 1, it.name, IconOf(it.headName), it.power));
        Told.Raise();
    }
}

/// <summary>Seconds until the end of an event.</summary>
public static class EventTime
{
    public static int Left(long end) => (int)Math.Max(0, end - ZAD.TimeMgr.serverTime);
}

partial class GameDataMgr
{
    public OpenServiceRankData openServiceRankData;
}
