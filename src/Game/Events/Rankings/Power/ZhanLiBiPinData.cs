namespace Bannerhall.Game;

/// <summary>The contest of power: who leads it, and what places and power bring.</summary>
public sealed class ZhanLiBiPinData
{
    public readonly List<JSCFightingPowerCfg> zhanLiJiangLiList = [];
    public readonly List<JSCFightingRankCfg> paiMingJiangLiList = [];
    public readonly List<Response10861.RankInfo> paiHangBangList = [];

    public int ziJiPaiMing, ziShengZhanDouLi;

    /// <summary>The row of the places that the player has earned, and that of the power he has reached.</summary>
    public int paiMingJiangLiID, daDaoJiangLiID;
    public int paiMing, zuiGaoZhanLi, daDaoZuiGaoZhanLi;

    public void Init()
    {
        zhanLiJiangLiList.AddRange(CfgMgr.Instance.GetFightingPowerCfgDic().Values.OrderBy(static row => row.id));
        paiMingJiangLiList.AddRange(CfgMgr.Instance.GetFightingRankCfgDic().Values.OrderBy(static row => row.id));
    }
}

/// <summary>Asks for the contest of power.</summary>
public sealed class MsgZhanLiBiPin : Handler<MsgZhanLiBiPin>
{
    public static readonly GameEvent PowerRewardsTold = new(PanelEventID.EV_ZHANLIBIPIN_DADAOJIANGLI);
    public static readonly GameEvent RankRewardsTold = new(PanelEventID.EV_ZHANLIBIPIN_PAIHANGJIANGLI);
    public static readonly GameEvent RankingTold = new(PanelEventID.EV_ZHANLIBIPIN_PAIHANGBANG);

    static ZhanLiBiPinData Data => ZORUR.GameDataMgr.zhanLiBiPinData;

    public void Init()
    {
        On<Response12851>(static message =>
        {
            if (message.code != 0 || message.Body<Response12851>() is not { } answer) return;
            (Data.paiMingJiangLiID, Data.paiMing, Data.zuiGaoZhanLi) = ((int)answer.prizeID, (int)answer.myRank, (int)answer.highestPower);
            RankRewardsTold.Raise();
        });
        On<Response12853>(static message =>
        {
            if (message.code != 0 || message.Body<Response12853>() is not { } answer) return;
            (Data.daDaoJiangLiID, Data.daDaoZuiGaoZhanLi) = ((int)answer.prizeID, (int)answer.highestPower);
            PowerRewardsTold.Raise();
        });
        On<Response10861>(static message =>
        {
            if (message.code != 0 || message.Body<Response10861>() is not { } answer) return;
            (Data.ziJiPaiMing, Data.ziShengZhanDouLi) = ((int)answer.rank, (int)answer.power);
            Data.paiHangBangList.Clear();
            Data.paiHangBangList.AddRange(answer.rankList ?? []);
            RankingTold.Raise();
        });
    }

    public void ReqLiShiZuiGaoZhanLi() => Send(new Request10861());
    public void ReqZhanLiPaiMing() => Send(new Request12851());
    public void ReqZhanLiDaDao() => Send(new Request12853());
}

partial class GameDataMgr
{
    public ZhanLiBiPinData zhanLiBiPinData;
}
