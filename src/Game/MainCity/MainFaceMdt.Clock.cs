using System.Globalization;
using static Bannerhall.Game.CrossWorldBossData.BossState;

namespace Bannerhall.Game;

// What goes on by itself while the city is open: countdowns, buttons that come and go with the time of day, small lights.
partial class MainFaceMdt
{
    const float WorshipShowsEvery = 30;
    const int UntilTheBoss = 50094, BossIsFought = 60405, BossLeftChests = 60425, StillFought = 60426;

    /// <summary>A label that counts down to a moment of the server's clock.</summary>
    sealed record Countdown(Label Label, Func<double> End, int AfterwardsText = 0);

    Countdown[] rankings = [], events = [];
    float baicaisheneffecttime, unionBossInterval = 1;
    long shownSecond;
    int lastOfferEnd;

    void InitCountdowns()
    {
        var data = ZORUR.GameDataMgr;
        var firstDays = data.openServiceRankData;
        rankings =
        [
            new(view.oneLastTime_txt, () => firstDays.oneEndTime, Texts.NotNow),
            new(view.twoLastTime_txt, () => firstDays.twoEndTime, Texts.NotNow),
            new(view.threeLastTime_txt, () => firstDays.threeEndTime, Texts.NotNow),
            new(view.fourLastTime_txt, () => firstDays.fourEndTime, Texts.NotNow),
            new(view.fiveLastTime_txt, () => firstDays.fiveEndTime, Texts.NotNow),
            new(view.sixLastTime_txt, () => firstDays.sixEndTime, Texts.NotNow),
            new(view.sevenLastTime_txt, () => firstDays.sevenEndTime, Texts.NotNow),
            new(view.allianceRankTime_txt, () => data.allianceRankData.endTime, Texts.NotNow),
            new(view.rechargeRankTime_txt, () => data.rechargeRankData_normal.endTime),
            new(view.rechargeRankKuafuTime_txt, () => data.rechargeRankData_kuafu.endTime),
            new(view.limitRechargeTime_txt, () => data.activityData.limitRechargeData.endTime, Texts.NotNow),
        ];
        events =
        [
            new(view.superGift_txt, () => data.activityData.superGiftData.endTime),
            new(view.luckyDraw_txt, () => data.luckyDrawData.endtime),
            new(view.Label_openEggTime_txt, () => data.openEggData.EndTime),
        ];
        shownSecond = 0;
    }

    public void ZUpdate()
    {
        var passed = RunningGame.Current.Clock.Delta;
        MoveBossStage(passed);
        if (!isOpen) return;      // only its stage is in use
        ShowRoad(passed);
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
        FollowTheHour();
        ShowInUpperRow(view.ButtonAuction, IsAuctionOpen);
        if (view.ButtonClassRoom.Active) view.classRoom_txt.Text = ZORUR.GameDataMgr.classRoomData.GetMainUITip;
    }

    /// <summary>Buttons that come and go, or say something else, by the hour.</summary>
    void FollowTheHour()
    {
        RefreshRedPackets();
        RefreshUnionBossButton();
        RefreshWorldBossButton();
    }

    void ShowCountdowns()
    {
        foreach (var (label, end, afterwards) in rankings)
        {
            if (!label.Object.ActiveInHierarchy) continue;
            var left = end() - ZAD.TimeMgr.serverTime;
            label.Text = left >= 0 ? JSUtil.FormatStrTime((int)left) : afterwards != 0 ? Text(afterwards) : "";
        }
        foreach (var (label, end, _) in events)
            if (label.Object.ActiveInHierarchy) label.Text = JSUtil.FormatStrTime((int)Math.Max(0, end() - ZAD.TimeMgr.serverTime));
    }

    /// <summary>An offer without an end has not been told yet, and one that has run out makes room for the next.</summary>
    void AskForLimitRecharge()
    {
        var offer = ZORUR.GameDataMgr.activityData.limitRechargeData;
        if (offer.GetCurCfg() is { } row) view.right_limitRecharge_lb.Text = row.price.ToString(CultureInfo.InvariantCulture);
        var end = offer.GetLeftTime();
        if (isReceive || offer.isActivityEnd || end > 0 && !IsAnotherDue(end)) return;
        (isReceive, lastOfferEnd) = (true, end);
        MsgActivity.Instance.ReqLimitRechargeInfo((uint)RunningActivity.Id(ActitityType.LRGF));
    }

    /// <summary>Asked for once, when the old one is over for the server, too, and while there is time for another.</summary>
    bool IsAnotherDue(int end)
    {
        const int certain = 2;      // seconds
        var now = ZAD.TimeMgr.serverTime;
        return end != lastOfferEnd && now >= end + certain
            && ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.LRGF) is { activityRealEndTime: var last } && (last == 0 || last > now);
    }

    void RefreshRedPackets()
    {
        var packets = ZORUR.GameDataMgr.xiTongHongBaoData.hongBaoXinXiList;
        var oldest = RunningGame.Current.Clock.RealTime - Setting(Config.red_packet_seconds);
        packets.RemoveAll(packet => packet.timer < oldest);
        var isShown = Player.isQiangHongBao && IsOpen(Function.RedPackets) && packets.Count > 0;
        view.Button_redBags_go.Active = isShown;
        view.Obj_HongBaoShuLiang_go.Active = isShown;
        if (isShown) view.hongBaoShuLiang.Text = Counted(packets.Count);
    }

    void RefreshUnionBossButton()
    {
        ShowInUpperRow(view.ButtonUnionBoss, IsAllianceBossNear);
        if (!view.ButtonUnionBoss.Active) return;
        view.ButtonUnionBossTips_txt.Text = BossTimes.HourWithin(-60, 0) is { } hour
            ? JSUtil.FormatStrTime(JSUtil.GetTimeDiffer(hour, 0, 0, false)) + Text(UntilTheBoss)
            : Text(BossTimes.HourWithin(0, 10) != null ? BossIsFought : BossLeftChests);
    }

    void RefreshWorldBossButton()
    {
        ShowInUpperRow(view.ButtonWorldBoss, IsWorldBossNear);
        if (!view.ButtonWorldBoss.Active) return;
        var boss = ZORUR.GameDataMgr.crossWorldBossData;
        var left = JSUtil.GetTime((int)(boss.time - ZAD.TimeMgr.serverTime));
        view.ButtonWorldBossTips_txt.Text = boss.state switch
        {
            READY => left + Text(UntilTheBoss),
            FIGHT when !boss.IsBossKilled => Text(StillFought) + left,
            _ => ""
        };
        view.WorldBossDot.Active = boss is { state: FIGHT, isCD: false, IsBossKilled: false };
    }

    void ShowInUpperRow(SceneObject button, bool isShown)
    {
        if (button.Active == isShown) return;
        button.Active = isShown;
        PackUpperRow();
    }

    /// <summary>Worship attempts are left today.</summary>
    static bool IsOpenBCSTipsEffect()
    {
        if (Player.Level < Setting(Config.worship_tip_level)) return false;
        var activity = RunningActivity.Id(ActitityType.BCS);
        return activity != 0 && ZORUR.GameDataMgr.caiShenData.GetWorshipDataByActivityId((uint)activity) is { } worship
            && worship.times < CaiShenData.GetCoutByVip((int)Player.VipLevel, activity);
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
