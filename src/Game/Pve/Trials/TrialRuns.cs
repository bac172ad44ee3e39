namespace Bannerhall.Game;

/// <summary>Beginning a run of the trial grounds, and buying another one.</summary>
static class TrialRuns
{
    const int BoughtAll = 50166, MoreVip = 50167;
    const int Goods = 10009;

    /// <summary>The line-up goes as it is; a place that somebody could fill is worth a question.</summary>
    public static void Begin()
    {
        if (!Player.IsHaveBattleSlot2) MsgProvingGrounds.Instance.Req14033();
        else
            Screens.OpenDialogFace(Text(Texts.EmptyPlace), DialogType.None, [static () => Screens.OpenTeamFace(0, 0), MsgProvingGrounds.Instance.Req14033],
                [Text(Texts.FillPlace), Text(Texts.LeavePlace)], isCloseBtn: true);
    }

    /// <summary>From the hub: a run that was begun goes on, everybody else reads first what awaits him.</summary>
    public static void Enter()
    {
        if (ZORUR.GameDataMgr.provingGroundsData.provingGroundsInfo is { battleState: 0 }) Screens.OpenProvingGroundsFace();
        else Screens.OpenProvingGroundsFightingFace();
    }

    public static void OfferOne()
    {
        var bought = (int)(ZORUR.GameDataMgr.provingGroundsData.provingGroundsInfo?.shopTimes ?? 0);
        var limits = CfgMgr.Instance.GetGoodsVipCfgDic().Values.Where(static row => row.goodsID == Goods).ToList();
        var most = limits.MaxBy(static row => row.vip_level)?.goods_time ?? 0;
        var mine = limits.FindLast(static row => row.vip_level == Player.VipLevel)?.goods_time ?? 0;
        EDebug.Log($"maxGoodTimes:{most}");
        if (bought >= most || bought >= mine)
        {
            Screens.OpenDialogFace(Text(bought >= most ? BoughtAll : MoreVip), DialogType.Middle_Sure);
            return;
        }
        if (ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByGoodIdAndCount(Goods, bought + 1) is not { } price) return;
        Screens.OpenDialogFace(Text(Texts.AskToBuyTries, price.curPrice_1, 1), DialogType.Cancel_Sure, [() =>
        {
            if (Player.IsGoldFulfil((uint)price.curPrice_1)) MsgProvingGrounds.Instance.Req12071();
        }]);
    }
}
