using System.Globalization;

namespace Bannerhall.Game;

// What goes on by itself while the city is open: countdowns, buttons that come and go with the time of day, small lights.
partial class MainFaceMdt
{
    const float WorshipShowsEvery = 30;
    const int Ended = 4009, RedPacketSeconds = 95, WorshipFromLevel = 1097, GrabsRedPackets = 57;
    const int UntilTheBoss = 50094, BossIsFought = 60405, BossLeftChests = 60425;

    /// <summary>A label that counts down to a moment of the server's clock.</summary>
    sealed record Countdown(Label Label, string End, int AfterwardsText = 0);

    Countdown[] rankings = [], events = [];
    float baicaisheneffecttime, unionBossInterval = 1;
    long shownSecond;

    void InitCountdowns()
    {
        rankings =
        [
            new(view.oneLastTime_txt, "openServiceRankData.oneEndTime", Ended),
            new(view.twoLastTime_txt, "openServiceRankData.twoEndTime", Ended),
            new(view.threeLastTime_txt, "openServiceRankData.threeEndTime", Ended),
            new(view.fourLastTime_txt, "openServiceRankData.fourEndTime", Ended),
            new(view.fiveLastTime_txt, "openServiceRankData.fiveEndTime", Ended),
            new(view.sixLastTime_txt, "openServiceRankData.sixEndTime", Ended),
            new(view.sevenLastTime_txt, "openServiceRankData.sevenEndTime", Ended),
            new(view.allianceRankTime_txt, "allianceRankData.endTime", Ended),
            new(view.rechargeRankTime_txt, "rechargeRankData_normal.endTime"),
            new(view.rechargeRankKuafuTime_txt, "rechargeRankData_kuafu.endTime"),
            new(view.limitRechargeTime_txt, "activityData.limitRechargeData.endTime", Ended),
        ];
        events =
        [
            new(view.superGift_txt, "activityData.superGiftData.endTime"),
            new(view.luckyDraw_txt, "luckyDrawData.endtime"),
            new(view.Label_openEggTime_txt, "openEggData.EndTime"),
        ];
        shownSecond = 0;
    }

    public void ZUpdate()
    {
        var passed = RunningGame.Current.Clock.Delta;
        MoveBossStage(passed);
        if (!isOpen) return;      // only its stage is in use
        baicaisheneffecttime += passed;
        if (baicaisheneffecttime >= WorshipShowsEvery)
        {
            view.baicaishenBtnEffect_go.Active = false;
            view.baicaishenBtnEffect_go.Active = true;
            PlayBCSTips();
            baicaisheneffecttime = 0;
        }
        ZORUR.ShowAnimMgr.MainUIAction();
        unionBossInterval -= passed;
        if (ShowError.isShow && !ZORUR.UIMgr.isOpenFace(PanelID.GM)) GMOnTest();

        // All that follows reads in whole seconds.
        var second = (long)ZAD.TimeMgr.serverTime;
        if (second == shownSecond) return;
        shownSecond = second;
        ShowCountdowns();
        AskForLimitRecharge();
        RefreshRedPackets();
        RefreshUnionBossButton();
        RefreshWorldBossButton();
        ShowInUpperRow(view.ButtonAuction, IsAuctionOpen);
        if (view.ButtonClassRoom.Active) view.classRoom_txt.Text = Features.Find("classRoomData.GetMainUITip") as string ?? "";
    }

    void ShowCountdowns()
    {
        foreach (var (label, end, afterwards) in rankings)
        {
            if (!label.Object.ActiveInHierarchy) continue;
            var left = Features.Number(end) - ZAD.TimeMgr.serverTime;
            label.Text = left >= 0 ? JSUtil.FormatStrTime((int)left) : afterwards != 0 ? JSUtil.FormatUIString(afterwards) : "";
        }
        foreach (var (label, end, _) in events)
            if (label.Object.ActiveInHierarchy) label.Text = JSUtil.FormatStrTime((int)Math.Max(0, Features.Number(end) - ZAD.TimeMgr.serverTime));
    }

    /// <summary>An offer without an end has not been told yet.</summary>
    void AskForLimitRecharge()
    {
        if (Features.Find("activityData.limitRechargeData") is not { } offer) return;
        if (Features.Read(Features.Read(offer, "GetCurCfg"), "price") is { } price)
            view.right_limitRecharge_lb.Text = Convert.ToString(price, CultureInfo.InvariantCulture) ?? "";
        if (isReceive || Features.Number("activityData.limitRechargeData.curId") == 0 || Features.Number("activityData.limitRechargeData.endTime") > 0) return;
        isReceive = true;
        Features.Request("MsgActivity.ReqLimitRechargeInfo", RunningActivity.Id(ActitityType.LRGF));
    }

    void RefreshRedPackets()
    {
        if (!Player.isQiangHongBao) return;
        var packets = Features.Find("xiTongHongBaoData.hongBaoXinXiList") as System.Collections.IList;
        var isShown = IsUnlocked(GrabsRedPackets) && packets is { Count: > 0 };
        Show(view.Button_redBags_go, isShown);
        view.Obj_HongBaoShuLiang_go.Active = isShown;
        if (!isShown) return;

        var oldest = RunningGame.Current.Clock.RealTime - (CfgMgr.Instance.GetAllConfigCfg(RedPacketSeconds)?.int_value ?? 0);
        for (var i = packets!.Count - 1; i >= 0; i--)
            if (Features.Read(packets[i], "timer") is float arrived && arrived < oldest) packets.RemoveAt(i);
        view.hongBaoShuLiang.Text = Counted(packets.Count);
    }

    void RefreshUnionBossButton()
    {
        var isShown = unionBossInterval < 0 && Player.Unionlv >= 2 && Player.Level >= 30 && IsBetween(11, 0, 12, 40) && IsAllianceReady;
        ShowInUpperRow(view.ButtonUnionBoss, isShown);
        if (!isShown) return;
        view.ButtonUnionBossTips_txt.Text = IsBetween(11, 0, 12, 0) ? JSUtil.FormatStrTime(JSUtil.GetTimeDiffer(12, 0, 0, false)) + JSUtil.FormatUIString(UntilTheBoss)
            : JSUtil.FormatUIString(IsBetween(12, 0, 12, 10) ? BossIsFought : BossLeftChests);
    }

    void RefreshWorldBossButton()
    {
        var isShown = Features.Ask("crossWorldBossData.isReadyAndFight") ?? false;
        ShowInUpperRow(view.ButtonWorldBoss, isShown);
        if (isShown) view.ButtonWorldBossTips_txt.Text = JSUtil.GetTime((int)(Features.Number("crossWorldBossData.time") - ZAD.TimeMgr.serverTime));
    }

    void ShowInUpperRow(SceneObject button, bool isShown)
    {
        isShown &= LeadsSomewhere(button);
        if (button.Active == isShown) return;
        button.Active = isShown;
        view.Obj_right_top1_go.Get<Grid>()!.Reposition();
    }

    /// <summary>Worship attempts are left today.</summary>
    static bool IsOpenBCSTipsEffect()
    {
        if (CfgMgr.Instance.GetAllConfigCfg(WorshipFromLevel) is { int_value: >= 0 and var level } && Player.Level < level) return false;
        var activity = RunningActivity.Id(ActitityType.BCS);
        if (activity == 0 || Features.Find("caiShenData.GetWorshipDataByActivityId", activity) is not { } worship) return false;
        return Convert.ToInt32(Features.Read(worship, "times"), CultureInfo.InvariantCulture) < Features.Number("caiShenData.GetCoutByVip", Player.VipLevel, activity);
    }

    /// <summary>A word beside the worship's button, for a moment.</summary>
    void PlayBCSTips()
    {
        if (!IsOpenBCSTipsEffect()) return;
        view.bcsTips_go.Active = true;
        foreach (var tween in view.bcsTips_go.GetAll<Tween>()) tween.Restart();
        BehaviourUtil.DelayCall(2.5f, static tip => tip.Alive()?.Active = false, view.bcsTips_go);
    }
}
