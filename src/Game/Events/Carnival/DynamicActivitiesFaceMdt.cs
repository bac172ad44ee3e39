/*
 * Shows one carnival: a row of days, four tabs for the chosen day, and below them either a list of
 * tasks or the day's offer. SetData has to name the carnival before OnOpen, which copies it into
 * DynamicActivitiesData, draws what is known and then asks the server for the rest. Taps and news
 * go through SetBtnTabData, which stores the choice and redraws from it. The chosen day and tab
 * live in DynamicActivitiesData, so they outlast the screen. DynamicActivitiesItem draws a single
 * task and sends the claim for it.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The carnival: its days, their tabs of tasks and the offer of the day.</summary>
[Screen(PanelID.DynamicActivitiesFace, Field = "dynamicActivitiesMdt")]
public sealed partial class DynamicActivitiesFaceMdt : MediatorBase<DynamicActivitiesFaceView>, IZUpdate
{
    /// <summary>
    /// Shop is a tab number counted from 1. It must equal the constant in DynamicActivitiesData,
    /// which decides by it how a tab gets its red point.
    /// </summary>
    const int OpeningTitle = 2098, HalfMonthTitle = 2099, DayName = 50111, NotYet = 50114, Shop = 4;

    ListRows<DynamicActivitiesItem>? rows;
    /// <summary>
    /// The rows of the chosen tab. The list's callback reads them by index, so they must be
    /// replaced before the list is shown again. On the shop tab the first one is the offer.
    /// </summary>
    List<JSCCarnivalCfg> carnivalCfgList = [];
    /// <summary>
    /// Null when the chosen day has no goods; Buy then does nothing.
    /// </summary>
    JSCCarnivalGoodsCfg? goodCfg;
    uint actityId;
    /// <summary>
    /// True until the first UpdateData, so that later news does not pull the player away from a day
    /// they chose.
    /// </summary>
    bool IsDefault;

    public override int needPanelNum => 10;

    static DynamicActivitiesData Carnival => ZORUR.GameDataMgr.dynamicActivitiesData;

    public string GetTitle() => Text(actityId == (int)DynaActityIdType.BYQD ? HalfMonthTitle : OpeningTitle);

    /// <param name="isDefault">It opens on the latest day.</param>
    public void SetData(ActivityUnit carnival, bool isDefault)
    {
        // Compared before actityId is overwritten: another carnival starts at day 1, tab 1, while
        // the same one reopens where it was left.
        if (actityId != carnival.activityID) (Carnival.SelectDay, Carnival.SelectTask) = (1, 1);
        (actityId, IsDefault) = ((uint)carnival.activityID, isDefault);
    }

    public override void OnInit()
    {
        view.btn_close_sp.OnTap(static () => Screens.CloseDynamicActivitiesFace());
        view.Btn_qmbjl_sp.OnTap(() => Screens.OpenDynamicActivitiesHelpFace(actityId));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_qmbjl_sp.Object, 80, NotifyType.NT_CarnivalGoal, 152, 36, 0);
        view.Buy_btn.Object.OnTap(Buy);
        for (var i = 0; i < view.Tabs.Length; i++)
        {
            // A copy made inside the loop. The handler would otherwise see i itself, which has run
            // to the end by the time of a tap.
            var tab = i + 1;
            view.Tabs[i].Button.OnTap(() => SetBtnTabData(Carnival.SelectDay, tab, isReset: true));
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Tabs[i].Button.Object, 80, NotifyType.NT_DynamicActivityTab1 + i, 84, 26, 0);
        }
        for (var i = 0; i < view.Days.Length; i++)
        {
            var day = i + 1;
            // Another day starts at its first tab, whichever tab was chosen before.
            view.Days[i].OnTap(() => SetBtnTabData(day, 1, isReset: true));
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Days[i], 80, NotifyType.NT_DynamicActivityDay1 + i, 94, 50, 0);
        }
        rows = new(view.Equipwrap, (row, i) => row.setPanel(carnivalCfgList[i]));
    }

    /// <summary>
    /// ActityId is set before anything is drawn, because the reward steps, the tasks and the goods
    /// are looked up by it. The requests come last, when the handlers for their answers are in
    /// place.
    /// </summary>
    public override void OnOpen()
    {
        (view.Panel_equip_pn.Depth, Carnival.ActityId) = (view.depth + 1, (int)actityId);
        CloseWith(ActitityType.JNH);
        While(open: KaiFuJiaNianHuaData.Changed, UpdateData);
        While(open: MsgDynamicActivities.ProgressTold, JinDuUpdateData);
        While(open: MsgDynamicActivities.Bought, RefreshShop);
        // Refreshes the red points alone; the list of tasks is redrawn by UpdateData.
        While(open: MsgTask.Rewarded, Carnival.Notify);
        view.Title_txt.Text = GetTitle();
        view.bg_tex.SpriteName = actityId == (int)DynaActityIdType.BYQD ? "bg/night" : "bg/dusk";
        if (Carnival.GetLastRewardCfg() is { } last) view.Total_Icon.ShowGoods(last.itemid, last.itemnum);
        if (IsDefault) ChooseLatestDay();      // as far as it is known
        SetBtnTabData(Carnival.SelectDay, Carnival.SelectTask, isReset: true);
        MsgDynamicActivities.Instance.Req12703(actityId);
        MsgDynamicActivities.Instance.Req12701(0, actityId);
        UpdateWhileOpen(this);
    }

    public void ZUpdate()
    {
        // Though named startTime, it serves as the end here, as it does in CanClaimGoal. Once it
        // has passed, the time stays at 0: 1000 - 1010 gives 0, not -10.
        var left = Math.Max(0, Carnival.daHelpData.startTime - (int)ZAD.TimeMgr.serverTime);
        view.daoJiShi_txt.Text = JSUtil.FormatStrTime_CH_day(left);
    }

    void UpdateData(bool? isReset)
    {
        if (IsDefault) ChooseLatestDay();
        IsDefault = false;
        // Null counts as false, so the list keeps its place unless the news says true.
        SetBtnTabData(Carnival.SelectDay, Carnival.SelectTask, isReset is true);
    }

    /// <summary>
    /// Days count from 1 to maxDay: 0, when nothing is known yet, gives day 1, and 7 gives day 5.
    /// </summary>
    static void ChooseLatestDay() => Carnival.SelectDay = (int)Math.Clamp(Carnival.daHelpData.days, 1, (uint)Carnival.maxDay);

    void JinDuUpdateData()
    {
        // No time means that there is no carnival to show, so the goal's screen closes together
        // with this one.
        if (Carnival.daHelpData.startTime <= 0)
        {
            Screens.CloseDynamicActivitiesHelpFace();
            Screens.CloseDynamicActivitiesFace();
            return;
        }
        var total = Carnival.GetLastRewardCfg()?.allgoalpoint ?? 0;
        // 100L makes the product a long: 50,000,000 points times 100 would not fit in a uint. The
        // division drops the fraction, so 999 of 1000 shows 99. A total of 0, as when there are no
        // steps, is caught first.
        view.qmbjl_txt.Text = Text(Texts.Percent, total == 0 ? 0 : (int)(Carnival.daHelpData.goalPoint * 100L / total));
        ShowDays();
    }

    /// <summary>
    /// The choice is stored first, since ShowDays and RefreshShop read it from
    /// DynamicActivitiesData. The tab counts from 1.
    /// </summary>
    void SetBtnTabData(int day, int tab, bool isReset)
    {
        (Carnival.SelectDay, Carnival.SelectTask) = (day, tab);
        ShowDays();
        for (var i = 0; i < view.Tabs.Length; i++)
        {
            var (_, name, chosen, chosenName) = view.Tabs[i];
            name.Text = chosenName.Text = Carnival.GetTaskName(day, i + 1);
            chosen.Active = i + 1 == tab;
        }
        carnivalCfgList = Carnival.GetTaskListOrder(day, tab);
        var isShop = tab == Shop;
        (view.Obj_equip_go.Active, view.Obj_Shop_go.Active) = (!isShop, isShop);
        if (isShop)
        {
            // Marks the offer as seen before Notify runs below, so its red point goes out at once.
            if (carnivalCfgList is [var offer, ..]) Carnival.UpdateTab4State(offer);
            RefreshShop();
        }
        else rows?.Show(carnivalCfgList.Count, isKept: !isReset);
        Carnival.Notify();
    }

    /// <summary>Days to come are dark, and can't be opened yet.</summary>
    void ShowDays()
    {
        for (var i = 0; i < view.Days.Length; i++)
        {
            var day = view.Days[i].Transform;
            // With days at 3, days 1 to 3 are open and 4 and 5 are locked.
            var isOpenDay = i + 1 <= Carnival.daHelpData.days;
            day.Find("lable")!.Object.Get<Label>()!.Text = Text(DayName, i + 1);
            day.Find("select")!.Object.Active = i + 1 == Carnival.SelectDay;
            day.Find("lock_sp")!.Object.Active = !isOpenDay;
            day.Find("SpriteRewardIcon")!.Object.Get<Sprite>()!.SpriteName =
                CfgMgr.Instance.GetItemCfg(Carnival.GetCarnivalGoodsCfgByDay(i + 1)?.Item1_ID ?? 0)?.icon ?? "";
            // Without its collider a locked day gets no taps, so SetBtnTabData isn't reached from
            // there.
            if (view.Days[i].Get<BoxCollider>() is { } box) box.Enabled = isOpenDay;
        }
    }

    void RefreshShop()
    {
        goodCfg = Carnival.GetCarnivalGoodsCfgByDay(Carnival.SelectDay);
        if (goodCfg == null) return;
        view.ShopName_txt.Text = CfgMgr.Instance.GetItemCfg(goodCfg.Item1_ID)?.name ?? "";
        (view.OldPrice_txt.Text, view.NewPrice_txt.Text) = ($"[s]{goodCfg.originalprice}[/s]", goodCfg.presentprice.ToString(CultureInfo.InvariantCulture));
        view.Shop_Icon_Inicon.ShowGoods(goodCfg.Item1_ID, goodCfg.Item1_Num);
        // The offer counts as bought when its own row is completed, and then the sign takes the
        // button's place.
        var isBought = carnivalCfgList is [var offer, ..] && Carnival.IsFinishMission(offer.id, offer.taskid);
        (view.DisBuy_sp.Object.Active, view.Buy_btn.Object.Active) = (isBought, !isBought);
        // On a day to come the button looks disabled but keeps its collider, so that a tap reaches
        // Buy, which says why.
        JSUtil.SetButtonState(view.Buy_btn.Object, Carnival.SelectDay <= Carnival.daHelpData.days, isActiveCollider: true);
    }

    void Buy()
    {
        // Both are needed: the goods give price and contents, and the offer's row id goes into the
        // request.
        if (goodCfg is not { } goods || carnivalCfgList is not [var offer, ..]) return;
        if (Carnival.SelectDay > Carnival.daHelpData.days) Say(NotYet, Carnival.SelectDay, Carnival.daHelpData.days);
        else
            Offers.Buy(goods.presentprice, () => MsgDynamicActivities.Instance.Req12707((uint)goods.id, actityId, (uint)offer.id),
                (goods.Item1_ID, goods.Item1_Num));
    }
}

/// <summary>A task of the carnival.</summary>
[Template(NAME)]
public sealed partial class DynamicActivitiesItem : ItemBase
{
    public const string NAME = "UI/DynamicActivitiesUI/DynamicActivitiesItem";
    /// <summary>
    /// Values of a task's mtype that need their own target or count in setPanel.
    /// </summary>
    const int PassesStage = 1, ReachesLevel = 2, ReachesSecond = 22;

    InstanceIconItem[] icons = [];
    /// <summary>
    /// Null while the player does not hold the task. The tap handlers are set once and read this
    /// field at the tap, so they act on the task that the row shows now.
    /// </summary>
    TaskUnit? taskUnit;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. jiangLi.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        btn_qianWang_sp.OnTap(() => ZORUR.GameDataMgr.faceGotoData.FaceGoto(taskUnit?.JumpID ?? 0));
        btn_lingQu_sp.OnTap(() =>
        {
            if (taskUnit != null) MsgTask.Instance.ReqTaskReward(taskUnit.id, taskUnit.king);
        });
    }

    public void setPanel(JSCCarnivalCfg row)
    {
        if (CfgMgr.Instance.GetActivitytaskCfg(row.taskid) is not { } task) return;
        var tasks = ZORUR.GameDataMgr.taskData;
        taskUnit = tasks.IsHaveTask((uint)row.taskid) ? tasks.GetTaskUnit((uint)row.taskid) : null;
        yaoQiu_txt.Text = task.content;
        // Passing a stage is a single step, shown as 0/1, and ReachesSecond has its number in the
        // second parameter.
        var target = task.mtype switch { PassesStage => 1, ReachesSecond => task.paramater2, _ => task.paramater1 };
        // Either sign is enough: the carnival's own record, or a task whose state is past
        // Completed.
        var isClaimed = ZORUR.GameDataMgr.dynamicActivitiesData.IsFinishMission(row.id, row.taskid) || taskUnit is { state: > MissionRecord.Completed };
        // A claimed task shows as full, 10/10 for a target of 10, even if the player no longer
        // holds it. For a level the player's own level counts.
        var count = isClaimed ? (uint)target : task.mtype == ReachesLevel ? Player.Level : taskUnit?.count ?? 0;
        wanChengDu_txt.Text = taskUnit == null && !isClaimed ? "" : $"{count}/{target}";
        // Exactly one of the three shows: claimed, ready to claim, or go there. A task that is not
        // held falls to the last, which is then disabled.
        btn_yiLingQu_sp.Object.Active = isClaimed;
        btn_lingQu_sp.Object.Active = !isClaimed && taskUnit is { state: MissionRecord.Completed };
        btn_qianWang_sp.Object.Active = !isClaimed && taskUnit is not { state: MissionRecord.Completed };
        JSUtil.SetButtonState(btn_qianWang_sp.Object, taskUnit != null);
        (int Item, int Count)[] rewards = [(task.rewardID_1, task.rewardNum_1), (task.rewardID_2, task.rewardNum_2), (task.rewardID_3, task.rewardNum_3),
            (task.rewardID_4, task.rewardNum_4)];
        // Runs over the icons in the prefab, so there may be no more than four of them: rewards
        // has four entries.
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].mTransform!.Object.Active = rewards[i].Item > 0;
            if (rewards[i].Item > 0) icons[i].ShowGoods(rewards[i].Item, rewards[i].Count);
        }
    }
}

[Template("UI/Events/DynamicActivitiesFace")]
public partial class DynamicActivitiesUIPanel : PanelBase
{
    [At("Obj_equip_go/Panel_equip_pn/Grid_equip_go")] public MUIWrapContent Equipwrap;
}

public sealed class DynamicActivitiesFaceView : DynamicActivitiesUIPanel
{
    public InstanceIconItem Shop_Icon_Inicon, Total_Icon;
    public SceneObject[] Days = [];

    /// <summary>Each tab with its name, and what lies over it while it is chosen.</summary>
    public (Sprite Button, Label Name, SceneObject Chosen, Label ChosenName)[] Tabs = [];

    public override void OnAwake(SceneObject viewGO)
    {
        // Runs first, because the lines below read the panel's widgets.
        base.OnAwake(viewGO);
        (Shop_Icon_Inicon, Total_Icon) = (new(ShopIcon_go, IconType.Icon_goods), new(SpriteTotalReward, IconType.Icon_goods));
        // The order of the children is the order of the days: the first child is day 1.
        Days = [.. GridBtn_go.Transform.Children.Select(static day => day.Object)];
        // The place gives the tab's number, so the shop's button has to stay fourth.
        Tabs = [Tab(btn_1_sp, btn_1_1_txt), Tab(btn_2_sp, btn_2_1_txt), Tab(btn_3_sp, btn_3_1_txt), Tab(btn_4_sp, btn_4_1_txt)];

        static (Sprite, Label, SceneObject, Label) Tab(Sprite button, Label name) =>
            (button, name, button.Transform.Find("state_sp")!.Object, button.Transform.Find("state_sp/Label")!.Object.Get<Label>()!);
    }
}
