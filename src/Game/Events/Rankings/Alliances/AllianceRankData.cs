namespace Bannerhall.Game;

/// <summary>The event that ranks alliances, and where the player's own stands.</summary>
public sealed class AllianceRankData
{
    const int NoAlliance = 1209, LevelAndExp = 1205, LastShown = 10;

    readonly Dictionary<uint, AllianceRankUtil> rankUtilDic = [];
    uint my_rank;

    public uint endTime;
    public string my_Champion_Alliance_Name = "", my_Champion_Alliance_monster = "", my_Champion_Alliance_des = "";
    public uint my_Champion_Alliance_Lv, my_Champion_Alliance_cur_jingyan, my_Champion_Alliance_target_jingyan;

    public int countdown_double => EventTime.Left(endTime);
    public string countdown => JSUtil.FormatStrTime_CH_day(countdown_double);
    public bool IsHaveChampion => my_Champion_Alliance_Name != "";

    public string MyAllianceRank => !IsHaveChampion ? Text(NoAlliance) : my_rank is >= 1 and <= LastShown ? $"{my_rank}" : Text(Texts.Unranked);

    public string MyAllianceLv =>
        my_Champion_Alliance_Lv == 0 ? "" : LevelText(my_Champion_Alliance_Lv, my_Champion_Alliance_cur_jingyan, my_Champion_Alliance_target_jingyan);

    /// <summary>An alliance's level, with its way to the next one.</summary>
    public static string LevelText(uint level, uint exp, uint needed) =>
        ShiLiData.CanRise(level) ? Text(LevelAndExp, level, exp, needed) : Text(Texts.Level, level);

    public void Init(uint rank, string? name, string? monster, uint lv, uint curJingyan, uint targetJingyan, string? des)
    {
        (my_rank, my_Champion_Alliance_Name, my_Champion_Alliance_monster, my_Champion_Alliance_des) = (rank, name ?? "", monster ?? "", des ?? "");
        (my_Champion_Alliance_Lv, my_Champion_Alliance_cur_jingyan, my_Champion_Alliance_target_jingyan) = (lv, curJingyan, targetJingyan);
        rankUtilDic.Clear();
    }

    public void AddAllianceRankUtil(AllianceRankUtil unit) => rankUtilDic[unit.rank] = unit;

    /// <summary>Who holds a place; an alliance without a name when nobody does.</summary>
    public AllianceRankUtil GetAlliaceRankItemInfo(uint rank) => rankUtilDic.GetValueOrDefault(rank) ?? new AllianceRankUtil { rank = rank };

    public bool IsHaveAllianceInfo(uint rank) => rankUtilDic.GetValueOrDefault(rank) is { Champion_Alliance_Name: not "" };
    public int GetAllianceCount() => rankUtilDic.Count;
}

/// <summary>One ranked alliance, with what its place brings.</summary>
public sealed class AllianceRankUtil
{
    uint _rank;

    public uint rank
    {
        get => _rank;
        init
        {
            _rank = value;
            cfg = CfgMgr.Instance.Get7daysrankRewardsCfgDic().Values.LastOrDefault(row => row.type == (int)OpenServiceRankEnum.ALLIANCE
                && row.min <= value && value <= row.max);
        }
    }

    public string Champion_Alliance_Name = "", Champion_Alliance_monster = "", Champion_Alliance_des = "", Champion_Alliance_icon = "";
    public uint Champion_Alliance_Lv, Champion_Alliance_cur_jingyan, Champion_Alliance_target_jingyan;

    /// <summary>The rewards of its place; null where there are none.</summary>
    public JSC7daysrankRewardsCfg? cfg { get; private set; }

    public string Rank => Champion_Alliance_Name == "" ? "-" : rank == 0 ? Text(Texts.Unranked) : $"{rank}";
    public string AlliancenName => Champion_Alliance_Name == "" ? "-" : Champion_Alliance_Name;
    public string AlliancenLv => Champion_Alliance_Name == "" ? "-" : $"{Champion_Alliance_Lv}";

    public List<Items> GetReward() => Items.GetItemList(cfg?.item_1 ?? "");
    public List<Items> GetChenghao() => Items.GetItemList(cfg?.item_2 ?? "");
    public List<Items> GetMonsterReward() => Items.GetItemList(cfg?.item_3 ?? "");
}

/// <summary>Asks for the ranking of alliances.</summary>
public sealed class MsgAllianceRank : Handler<MsgAllianceRank>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_OPEN_ALLIANCERANK);

    public void Init() => On<Response15843>(ResAllianceRankList);

    public void ReqAllianceRankList() => Send(new Request15843());

    static void ResAllianceRankList(ServerMessage message)
    {
        if (message.code != 0 || message.Body<Response15843>() is not { } answer) return;
        var data = ZORUR.GameDataMgr.allianceRankData;
        data.Init(answer.rank, answer.name, answer.monster, answer.lv, answer.curJingyan, answer.targetJIngyan, answer.des);
        foreach (var it in answer.rankList ?? [])
            data.AddAllianceRankUtil(new()
            {
                rank = it.rank, Champion_Alliance_Name = it.name ?? "", Champion_Alliance_monster = it.monster ?? "", Champion_Alliance_Lv = it.lv,
                Champion_Alliance_cur_jingyan = it.curJingyan, Champion_Alliance_target_jingyan = it.targetJIngyan, Champion_Alliance_des = it.des ?? "",
                Champion_Alliance_icon = it.icon ?? "",
            });
        Told.Raise();
    }
}

partial class GameDataMgr
{
    public AllianceRankData allianceRankData;
}
