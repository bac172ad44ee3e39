using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

// The list of tasks, which most activities have, and what their buttons claim.
partial class HuoDongFaceMdt
{
    const int TooFew = 50323;
    const uint EventTask = 3;

    ListRows<HolidayActivityTaskItem> tasks, steps, exchanges;
    List<ActivityTaskUnit> tasklist = [];

    void InitTasks()
    {
        tasks = new(view.Info_warp, Fill);
        steps = new(view.Equipwrap, Fill);
        exchanges = new(view.EncryptedExchange_Equipwrap, Fill);
        view.sbdlBtn_go.OnTap(OnClickSBDLBtn);
        view.sbjjcBtn_go.OnTap(OnClickSBDLBtn);
        view.sbfbBtn_go.OnTap(static () => ZORUR.UIMgr.OpenAnew(static () => Screens.OpenSceneFace(true, 1)));      // it may lie below
    }

    void Fill(HolidayActivityTaskItem row, int i) => row.Init(tasklist[i], OnClickFunction);

    void UpdateFace(bool isFromTop)
    {
        if (curActivityUnit is { activityFaceType: ActivityFaceType.normal } activity)
        {
            tasklist = activity.GetHaveSortTaskList().FindAll(static task => task.IsShow);
            tasks.Show(tasklist.Count, isKept: !isFromTop && !activity.isTop);
        }
        ShowTabs(isKept: true);
    }

    void ClearRows()
    {
        tasks.Clear();
        steps.Clear();
        exchanges.Clear();
        vipGifts?.Clear();
        weekRows?.Clear();
    }

    void OnClickFunction()
    {
        if (Activities.curSeleteTaskUnit is not { } task) return;
        var (net, activity, target) = (MsgActivity.Instance, (uint)task.activityID, (uint)task.maxNum);
        var type = Activities.curSeleteType;
        if (type == XSZK && task.buttonState == ActivityButtonState.buy)
            task.Buy(() => net.ResTiaoZhanGouMai((uint)task.paramater2, (uint)task.paramater1, activity));
        if (type == XFPH && task.buttonState == ActivityButtonState.exchange)
        {
            if (task.paramater2 >= 0 && Bag.GetPropUnitCount((uint)task.paramater1) < task.paramater2)
                PropData.TellMissing(TooFew, task.paramater1);
            else net.Req12925(activity, (uint)task.id);
        }
        if (task.buttonState != ActivityButtonState.isCanReward) return;
        switch (type)
        {
            case CZJJ: net.ReqCZ_chengZhangJiJinLingQu(target); break;
            case DLJL: net.ReqDLJL_dengLuJiangliLingQu(activity); break;
            case CZFL or CZFL_MYCARD: net.ReqChongZhiFanLiLingQu(activity, (uint)task.paramater1); break;
            case LJCZ or RCLJCZ: net.ReqLeiJiChongZhiLingQu(activity, target); break;
            case DJLB: net.ReqRushLevel12893(activity, target); break;
            case SBJG or QYSL: net.ReqSBJG12897(activity, (uint)task.paramater1, target); break;
            case HHQD: net.ResLingQuHaoHuaQianDao(activity, (uint)task.id); break;
            case >= JJZW and <= DBTZ: MsgTask.Instance.ReqTaskReward((uint)task.id, EventTask); break;
            case LJXF_NEW: net.ReqLJXFData12905(activity, target); break;
            case CJCZJJ: net.ReqCJCZJJ12673((uint)task.id, activity); break;
            case DoubleRecharge: net.ReqDoubleRechangeReward(activity, (uint)task.taskID); break;
        }
    }

    /// <summary>Doubled spoils have been seen, and need no red point any more.</summary>
    void ShuangBeiChanChuBtnClick()
    {
        var type = Activities.curSeleteType;
        if (type == GKCCSB) view.sbfb_txt.Text = curActivityUnit!.doubleContent01;
        else
        {
            view.sbdlIcon_sp.SpriteName = curActivityUnit!.toggleIconName;
            (view.sbdlTimer_txt.Text, view.sbdlContent_txt.Text) = (curActivityUnit.doubleContent01, curActivityUnit.doubleContent02);
        }
        Activities.SetNotifyFBState(type, false);
        ZORUR.NotifyMgr.ShuangBeiChanChuNotify();
    }

    void ShuangBeiJingJiChang() =>
        view.sbjjcValue_txt.Text = string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"x{Setting(Config.arena_event_share, 100) * 0.01f:0.#######}");

    static void OnClickSBDLBtn()
    {
        int? jump = Activities.curSeleteType switch
        {
            GrabInServerArea => 10001,
            JBFBSB => 11001,
            JYFBSB => 12001,
            ZBJLSB => 13001,
            BWJYSB => 14001,
            BWJLSB => 15001,
            _ => null
        };
        if (jump is { } to) ZORUR.GameDataMgr.faceGotoData.FaceGoto(to);
    }
}
