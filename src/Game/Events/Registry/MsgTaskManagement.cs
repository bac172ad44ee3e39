using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>Hears which activities have begun, changed and ended.</summary>
public sealed class MsgTaskManagement : Handler<MsgTaskManagement>
{
    public static readonly GameEvent<Push12602.ActivityInfo[]> Added = new(PanelEventID.EV_HUODONG_ADD);
    public static readonly GameEvent<uint> Removed = new(PanelEventID.EV_HUODONG_REMOVE);

    const int OpeningCarnival = 2;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public void Init()
    {
        On<Push12602>(suoYouHuoDong);
        On<Push12604>(shanChuHuoDong);
    }

    public void suoYouHuoDong(ServerMessage message)
    {
        if (message.Body<Push12602>() is not { activityList: { } list }) return;
        if (MsgLogin.Instance.IsTellingAll)      // what has ended while the connection was lost is told by nobody
            foreach (var over in Activities.activityList.FindAll(static it => it is { activityRealEndTime: not 0, countdown_double: 0 })) End(over.activityID);
        foreach (var it in list)
        {
            if (CfgMgr.Instance.GetActivityCfg((int)it.activityID) is not { } row)
            {
                EDebug.LogError($"activity not found id = {it.activityID}");
                continue;
            }
            if (row.type == (int)CZFL_MYCARD) continue;
            AnalysisActivity(it.activityID, it.activityStartTime, it.activityRealEndTime, it.activityEndTime, it.activityShowFlag, it.newTip);
            TellOwner((ActitityType)row.type, it);
        }
        Activities.IsOpenJiaNianHuaActity(OpeningCarnival, true);
        Added.Raise(list);
        ActivityData.Changed.Raise(true);
    }

    public void shanChuHuoDong(ServerMessage message)
    {
        if (message.Body<Push12604>() is { } ended) End((int)ended.activityID);
    }

    static void End(int id)
    {
        var kind = Activities.GetActivityUnit(id)?.activityType;
        Activities.DeleteActivityUnit(id);
        if (kind != null) ActivityPoints.Show(kind.Value);
        if (kind == JNH) ZORUR.GameDataMgr.dynamicActivitiesData.Notify();
        if (kind == OpenEgg) ZORUR.GameDataMgr.openEggData.CurActiveId = 0;      // the next eggs are asked for anew
        if (ActivityData.IsRewardStrength((TimeLimitActivityID)id)) NotifyStamina((TimeLimitActivityID)id);
        Removed.Raise((uint)id);
        ActivityData.Changed.Raise(null);
        MsgActivity.HolidayTold.Raise();
    }

    public void AnalysisActivity(uint id, uint start, uint realEnd, uint end, uint showFlag, uint newTip)
    {
        var known = Activities.GetActivityUnit((int)id);
        var unit = known ?? new ActivityUnit((int)id);
        unit.activityStartTime = start;
        unit.activityRealEndTime = realEnd;
        unit.activityEndTime = end;
        unit.activityShowFlag = showFlag;
        unit.isNewTips = (int)newTip;
        if (known == null) Activities.AddActivityUnit(unit);
    }

    /// <summary>Features that count down by themselves take their activity's end.</summary>
    static void TellOwner(ActitityType type, Push12602.ActivityInfo it)
    {
        var game = ZORUR.GameDataMgr;
        var (end, realEnd) = (it.activityEndTime, it.activityRealEndTime);
        var lastDay = end - (uint)GameDay.Length;
        switch (type)
        {
            case oneOpenServiceRank: game.openServiceRankData.oneEndTime = lastDay; break;
            case twoOpenServiceRank: game.openServiceRankData.twoEndTime = lastDay; break;
            case threeOpenServiceRank: game.openServiceRankData.threeEndTime = lastDay; break;
            case fourOpenServiceRank: game.openServiceRankData.fourEndTime = lastDay; break;
            case fiveOpenServiceRank: game.openServiceRankData.fiveEndTime = lastDay; break;
            case sixOpenServiceRank: game.openServiceRankData.sixEndTime = lastDay; break;
            case sevenOpenServiceRank: game.openServiceRankData.sevenEndTime = lastDay; break;
            case AllianceRank: game.allianceRankData.endTime = realEnd; break;
            case RechargeRank_Normal: game.rechargeRankData_normal.endTime = realEnd; break;
            case RechargeRank_Kuafu: game.rechargeRankData_kuafu.endTime = realEnd; break;
            case youhui_zhuanpan: game.youhuizhuanpanData.endtime = (int)end; break;
            case CJLB: Activities.superGiftData.endTime = (int)end; break;
            case LuckyDraw: game.luckyDrawData.endtime = (int)end; break;
            case RaidersTurntable: game.raidersTurntableData.endtime = (int)end; break;
            case SoulBox: game.cardData.endTime = (int)end; break;
            case LRGF: MsgActivity.Instance.ReqLimitRechargeInfo(it.activityID); break;
            case MoneyReward: MsgMoneyReward.Instance.ReqMoneyRewardInfo(it.activityID); break;
            case XSTL: NotifyStamina((TimeLimitActivityID)it.activityID); break;
            case OpenEgg:
                if (game.openEggData.CurActiveId != it.activityID)
                {
                    game.openEggData.CurActiveId = it.activityID;
                    MsgOpenEgg.Instance.ReqOpenEggInfo(it.activityID);
                }
                game.openEggData.EndTime = (int)end;
                break;
        }
    }

    static void NotifyStamina(TimeLimitActivityID id) =>
        ZORUR.NotifyMgr.Notify(NotifyType.NT_ReceiveStrenthgAndEnergy, Activities.CanReceiveStrengthAndEnergy(id), 0);
}
