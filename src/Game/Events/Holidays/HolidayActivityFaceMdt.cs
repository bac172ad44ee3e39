using static Bannerhall.Game.ActitityType;

namespace Bannerhall.Game;

/// <summary>A holiday: gifts a day, challenges, offers and exchanges.</summary>
[Screen(PanelID.HolidayActivityFace)]
public sealed partial class HolidayActivityFaceMdt : MediatorBase<HolidayActivityUIPanel>, IZUpdate
{
    const int Hint = 40847, TooFew = 40721;
    const uint EventTask = 3;

    ListRows<ActivityToggleItem>? tabs;
    ListRows<HolidayActivityTaskItem>? tasks;
    List<ActivityUnit> activityList = [];
    List<ActivityTaskUnit> tasklist = [];
    ActivityUnit? curActivityUnit;
    ActitityType beforeSeleteType;

    public override int needPanelNum => 3;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(static () => Screens.CloseHolidayActivityFace());
        tabs = new(view.Toggle_warp, (row, i) => row.Init(activityList[i], () => SeeWhole(Choose)));
        tasks = new(view.Info_warp, (row, i) => row.Init(tasklist[i], OnClickFunction));
    }

    public override void OnOpen()
    {
        (view.Info_pn.Depth, view.Toggle_pn.Depth) = (view.depth + 1, view.depth + 2);
        activityList = Activities.GetHolidayActivityList();
        if (activityList.TrueForAll(static unit => unit.activityType != Activities.curSeleteType) && activityList is [var first, ..])
            Activities.curSeleteType = first.activityType;
        ShowHeld();
        While(open: MsgProp.StockChanged, ShowHeld);
        While(open: MsgActivity.HolidayTold, () => UpdateData(isNews: true));
        While(open: MsgTask.Pushed, () =>
        {
            if (Activities.curSeleteType is ChallengeGifts or HolidayGifts or XSZK) UpdateData(isNews: true);
        });
        UpdateWhileOpen(this);
        if (IsBack) UpdateData(isNews: true);      // the list stays where it was
        else Choose();
    }

    public void ZUpdate() => view.CountDown_txt.Text = curActivityUnit?.countdown ?? "";

    /// <summary>What the holiday's exchanges take, and how much of it the player has.</summary>
    void ShowHeld()
    {
        if (CfgMgr.Instance.GetItemCfg(Setting(Config.holiday_item)) is not { } item) return;
        view.HitProp_txt.Text = Text(Hint, item.name);
        view.held_txt.Text = $"现有{item.name} {Bag.GetPropUnitCount((uint)item.id)}";
    }

    /// <summary>Shows the activity whose tab was chosen, and asks for its detail when it is seen for the first time.</summary>
    void Choose()
    {
        Activities.SetNewTips(Activities.curSeleteType);
        UpdateData(isNews: false);      // as far as it is known
        if (curActivityUnit is not { isFrist: true }) return;
        var id = (uint)curActivityUnit.activityID;
        if (curActivityUnit.activityType == NationalWelfare) MsgActivity.Instance.ReqNationalWelfareInfo(id);
        else if (curActivityUnit.activityType is ChallengeGifts or HolidayGifts) MsgActivity.Instance.ReqChallengeInfo(id);
        else if (curActivityUnit.activityType == HolidayRechange) MsgActivity.Instance.ReqHolidayRechangeInfo(id);
    }

    void UpdateData(bool isNews)
    {
        curActivityUnit = Activities.GetActivityUnit(Activities.curSeleteType);
        if (!Activities.isHaveActivity(HolidayActivity))
        {
            Screens.CloseHolidayActivityFace();
            return;
        }
        tabs?.Show(activityList.Count, isKept: true);
        if (curActivityUnit == null) return;
        tasklist = curActivityUnit.GetHaveSortTaskList();
        tasks?.Show(tasklist.Count, isKept: isNews && Activities.curSeleteType == beforeSeleteType && !curActivityUnit.isTop);
        beforeSeleteType = Activities.curSeleteType;
        view.BGAD_sp.SpriteName = curActivityUnit.bgIconName;
        (view.name_txt.Text, view.des_txt.Text) = (curActivityUnit.name, curActivityUnit.cfg.Des ?? "");
    }

    void OnClickFunction()
    {
        if (Activities.curSeleteTaskUnit is not { } task) return;
        var (net, activity) = (MsgActivity.Instance, (uint)task.activityID);
        switch (Activities.curSeleteType, task.buttonState)
        {
            case (NationalWelfare, ActivityButtonState.isCanReward): net.ReqNationalWelfareReward(activity); break;
            case (ChallengeGifts, ActivityButtonState.isCanReward): MsgTask.Instance.ReqTaskReward((uint)task.id, EventTask); break;
            case (HolidayGifts, ActivityButtonState.buy):
                task.Buy(() => net.ReqHolidayGiftsReward(activity, (uint)task.paramater1, (uint)task.paramater2));
                break;
            case (HolidayRechange, ActivityButtonState.exchange): Exchange(task); break;
        }
    }

    static void Exchange(ActivityTaskUnit task)
    {
        for (var paid = 1; paid <= 2; paid++)
            if (task.propIDArr[paid] > 0 && Bag.GetPropUnitCount((uint)task.propIDArr[paid]) < task.propNumArr[paid])
            {
                PropData.TellMissing(TooFew, task.propIDArr[paid]);
                return;
            }
        if (task.propIDArr[2] > 0)
        {
            MsgActivity.Instance.ReqHolidayRechangeReward((uint)task.activityID, (uint)task.id, 1);
            return;
        }
        // What costs one kind of item can be exchanged several times at once.
        (Bag.curPropID, Bag.usingPropFaceType, Bag.rechangeActivityTask) = (task.propIDArr[0], UsingPropFaceType.Rechange, task);
        Screens.OpenUsingpropFace();
    }
}

[Template("UI/Events/HolidayActivityFace")]
public partial class HolidayActivityUIPanel : PanelBase;
