/*
 * Shows the opening carnival day by day and tab by tab, drawing from the shared
 * KaiFuJiaNianHuaData. OnOpen asks the server for fresh progress and tasks, subscribes to the
 * events that report them, and ends in Choose, which stores the day and tab. Every change of
 * selection or data then runs through upDataScrollView, which sorts, redraws days and tabs, and
 * fills either the task rows or the shop. JiaNianHuaItem draws one task row and sends its claim,
 * while KaiFuJiaNianHuaFaceView collects the scene objects in child order, so their position is
 * the index used throughout.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The carnival of a server's first days: a theme a day, its tasks and its half-price offer.</summary>
[Screen(PanelID.KaiFuJiaNianHuaFace, "KaiFuJiaNianHua", Field = "kaiFuJiaNianHuaMdt")]
public sealed partial class KaiFuJiaNianHuaFaceMdt : MediatorBase<KaiFuJiaNianHuaFaceView>
{
    const int LockedDay = 60155;

    /// <summary>The day and the tab that are shown, from 0.</summary>
    int huoDongID, YeQianID;

    /// <summary>
    /// Created in OnInit; its callback reads Entries at the moment a row is filled, so the rows
    /// follow the current day and tab.
    /// </summary>
    ListRows<JiaNianHuaItem>? rows;
    /// <summary>
    /// The offer last looked up by UpateShop, null when the day has none; OnBuyClick does nothing
    /// then.
    /// </summary>
    JSCCarnivalGoodsCfg? goods;

    public override int needPanelNum => 2;

    static KaiFuJiaNianHuaData Carnival => ZORUR.GameDataMgr.kaiFuJiaNianHuaData;
    HuoDongShuJu Day => Carnival.huoDongShuJuList[huoDongID];
    List<HuoDong> Entries => Day.YeQianJiHe[YeQianID];

    public override void OnInit()
    {
        // Indexes the day list, so KaiFuJiaNianHuaData.init must have filled it before this screen
        // is set up.
        Carnival.moNi();
        view.btn_guanBi_sp.OnTap(Screens.CloseKaiFuJiaNianHua);
        view.Btn_qmbjl_sp.OnTap(Screens.OpenJnhMuBiaoJiangLi);
        view.Buy_btn.Object.OnTap(OnBuyClick);
        for (var i = 0; i < KaiFuJiaNianHuaData.Days; i++)
        {
            // A copy for each pass: the handlers run after the loop, when a captured i would
            // already stand at Days.
            var day = i;
            view.Days[i].Open.OnTap(() => Choose(day, 0));
            view.Days[i].Locked.OnTap(() => Say(LockedDay, day + 1));
        }
        for (var i = 0; i < KaiFuJiaNianHuaData.Tabs; i++)
        {
            var tab = i;
            // Only the tab is fixed here; huoDongID is read on the tap, so the tab opens within
            // the day shown then.
            view.TabButtons[i].Button.OnTap(() => Choose(huoDongID, tab));
        }
        rows = new(view.Grid_equip_go, (row, i) => row.setPanel(Entries[i]));
    }

    public override void OnOpen()
    {
        // The answers arrive later through ProgressTold and Changed; until then Choose below draws
        // what the data already holds.
        MsgDynamicActivities.Instance.Req12703(KaiFuJiaNianHuaData.Activity);
        MsgDynamicActivities.Instance.Req12701(0, KaiFuJiaNianHuaData.Activity);
        view.Panel_equip_pn.Depth = view.depth + 1;
        While(open: MsgTask.Pushed, upDataScrollView);
        While(open: KaiFuJiaNianHuaData.Changed, upDataScrollView);
        While(open: MsgDynamicActivities.ProgressTold, upDataScrollView);
        While(open: MsgDynamicActivities.Bought, upDataScrollView);
        While(open: MsgTask.Rewarded, upDataScrollView);
        CloseWith(ActitityType.JNH);
        EachSecond(CountDown);
        // Opens on the newest open day. The clamp keeps the index in range: days 0 gives index 0,
        // 3 gives 2, and 9 gives 4.
        Choose((int)Math.Clamp(Carnival.days, 1, KaiFuJiaNianHuaData.Days) - 1, 0);
    }

    void CountDown()
    {
        // Counts down the shared value itself, which the next progress message overwrites. It is
        // unsigned, so without the check 0 would wrap to a huge number.
        if (Carnival.startTime > 0) Carnival.startTime--;
        ShowTime();
    }

    void ShowTime() => view.daoJiShi_txt.Text = TimeLeft(Carnival.startTime);

    /// <summary>
    /// Each unit is the remainder of the one above it. With a day of 86400 seconds, 93784 gives
    /// 1天2时3分4秒.
    /// </summary>
    public static string TimeLeft(uint seconds) => $"{seconds / GameDay.Length}天{seconds % GameDay.Length / 3600}时{seconds % 3600 / 60}分{seconds % 60}秒";

    void Choose(int day, int tab)
    {
        (huoDongID, YeQianID) = (day, tab);
        view.Days[day].Open.Get<Toggle>()!.SetQuietly(true);
        view.TabButtons[tab].Button.Get<Toggle>()!.SetQuietly(true);
        upDataScrollView();
    }

    void upDataScrollView()
    {
        // Entries read their state live from the task unit, so a task event can change the order
        // without any carnival message; sort before the rows are drawn.
        Carnival.paiXu();
        ShowTime();
        ShowDays();
        ShowTabs();
        // shopToggle counts from 1 and YeQianID from 0: a shopToggle of 4 matches index 3, and 0
        // matches no tab.
        var isShop = Day.shopToggle == YeQianID + 1;
        (view.Obj_equip_go.Active, view.Obj_Shop_go.Active) = (!isShop, isShop);
        if (isShop) UpateShop();
        else rows?.Show(Entries.Count);
        // Goals is sorted by needgoalpoint, so last is the highest step; with no steps the pattern
        // fails and the object stays hidden.
        view.AllGoal_go.Active = Carnival.canReward == 0 && KaiFuJiaNianHuaData.Goals is [.., var last] && Carnival.goalPoint >= last.allgoalpoint;
    }

    void ShowDays()
    {
        // Runs over the view's days but indexes the data's list, while OnInit runs over the
        // constant, so the scene must hold exactly Days children.
        for (var i = 0; i < view.Days.Length; i++)
        {
            var (open, locked, names, dot) = view.Days[i];
            (open.Active, locked.Active) = (i < Carnival.days, i >= Carnival.days);
            foreach (var name in names) name.Text = Carnival.huoDongShuJuList[i].dayname;
            dot.Active = Carnival.JianNianHuaDayRedHint(i);
        }
    }

    void ShowTabs()
    {
        var names = Day.TabNames;
        for (var i = 0; i < names.Length; i++)
        {
            var (button, labels, dot) = view.TabButtons[i];
            // A tab gets its name only when one of its task rows arrives, so a tab without rows
            // stays hidden.
            button.Active = names[i] != "";
            foreach (var label in labels) label.Text = names[i];
            dot.Active = Carnival.JianNianHuaToggleRedHint(huoDongID, i);
        }
    }

    void UpateShop()
    {
        // The table's date counts from 1, so index 0 looks for date 1.
        goods = CfgMgr.Instance.GetCarnivalGoodsCfgDic().Values.FirstOrDefault(row => row.aid == KaiFuJiaNianHuaData.Activity && row.date == huoDongID + 1);
        if (goods == null || CfgMgr.Instance.GetItemCfg(goods.Item1_ID) is not { } item) return;
        view.ShopName_txt.Text = item.name;
        (view.OldPrice_txt.Text, view.NewPrice_txt.Text) = ($"[s]{goods.originalprice}[/s]", goods.presentprice.ToString(CultureInfo.InvariantCulture));
        view.Shop_Icon_Inicon.ShowGoods(goods.Item1_ID, goods.Item1_Num);
        // The first entry of the shop tab carries the purchase state; an empty tab counts as not
        // bought.
        var isBought = Entries is [{ zhuangTai: KaiFuJiaNianHuaData.Done }, ..];
        (view.DisBuy_sp.Object.Active, view.Buy_btn.Object.Active) = (isBought, !isBought);
    }

    void OnBuyClick()
    {
        // The local copy keeps price, item and request on the same offer, even if UpateShop
        // replaces goods before the callback runs.
        if (goods is not { } offer) return;
        Offers.Buy(offer.presentprice, () => MsgDynamicActivities.Instance.Req12707((uint)offer.id, KaiFuJiaNianHuaData.Activity, 0),
            (offer.Item1_ID, offer.Item1_Num));
    }
}

/// <summary>A task of the opening carnival.</summary>
[Template(NAME)]
public sealed partial class JiaNianHuaItem : ItemBase
{
    public const string NAME = "UI/KaiFuJiaNianHuaUI/JiaNianHuaItem";
    /// <summary>
    /// Values of the task row's mtype that change how setPanel counts progress; other types use the
    /// unit's count against paramater1.
    /// </summary>
    const int PassesStage = 1, ReachesLevel = 2;

    InstanceIconItem[] jiangLiList = [];
    TaskUnit? unit;
    int ID;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        jiangLiList = [.. jiangLi.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        btn_qianWang_sp.OnTap(() => ZORUR.GameDataMgr.faceGotoData.FaceGoto(unit?.JumpID ?? 0));
        btn_lingQu_sp.OnTap(() =>
        {
            // ID and unit are read on the tap, so a row refilled by setPanel claims the task it
            // shows now. Nothing is sent unless that task is completed.
            if (unit is { state: MissionRecord.Completed }) MsgTask.Instance.ReqTaskReward((uint)ID, unit.king);
        });
    }

    public void setPanel(HuoDong entry)
    {
        (ID, unit) = (entry.taskID, entry.taskUnit);
        if (CfgMgr.Instance.GetActivitytaskCfg(ID) is not { } row) return;
        // Either source is enough: the carnival's own state or the task record.
        var isClaimed = entry.zhuangTai == KaiFuJiaNianHuaData.Done || entry.state == MissionRecord.Claimed;
        var target = row.mtype == PassesStage ? 1 : row.paramater1;
        // A claimed task shows a full count. A level task with paramater1 30 shows 27/30 at level
        // 27, and 45/30 at level 45 while unclaimed, as the count isn't capped.
        var count = isClaimed ? target : row.mtype == ReachesLevel ? (int)Player.Level : (int)(unit?.count ?? 0);
        (yaoQiu_txt.Text, wanChengDu_txt.Text) = (row.content, $"{count}/{target}");
        // Claimed wins over completed, so exactly one of the three buttons is active.
        var isWaiting = !isClaimed && entry.state == MissionRecord.Completed;
        (btn_yiLingQu_sp.Object.Active, btn_lingQu_sp.Object.Active, btn_qianWang_sp.Object.Active) = (isClaimed, isWaiting, !isClaimed && !isWaiting);
        Fill(jiangLiList, entry.Rewardlist, static (slot, reward) => slot.ShowGoods((int)reward.id, reward.num));
    }
}

[Template("UI/Events/KaiFuJiaNianHuaFace")]
public partial class KaiFuJiaNianHuaUIPanel : PanelBase;

public sealed class KaiFuJiaNianHuaFaceView : KaiFuJiaNianHuaUIPanel
{
    public InstanceIconItem Shop_Icon_Inicon;

    /// <summary>Each day as it looks when it is open, and before; its name stands on both.</summary>
    public (SceneObject Open, SceneObject Locked, Label[] Names, SceneObject Dot)[] Days = [];
    public (SceneObject Button, Label[] Names, SceneObject Dot)[] TabButtons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Shop_Icon_Inicon = new(ShopIcon_go, IconType.Icon_goods);
        // Child order decides the day number, and each child needs the three named objects.
        Days = [.. daYeQian_go.Transform.Children.Select(static day =>
            (day.Object.Find("kai_sp")!, day.Object.Find("feng_sp")!, Names(day.Object), day.Object.Find("Toggle_go")!))];
        TabButtons = [.. xiaoYeQian_go.Transform.Children.Select(static tab => (tab.Object, Names(tab.Object), tab.Object.Find("Toggle_go")!))];

        // Inactive labels are included because ShowDays hides one of the two looks, and both must
        // carry the name.
        static Label[] Names(SceneObject button) => [.. button.GetAllBelow<Label>(includeInactive: true)];
    }
}
