using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The own requests for chips with the boxes for helping, and the members who ask.</summary>
[Screen(PanelID.UnionHelpFace)]
public sealed partial class UnionHelpFaceMdt : MediatorBase<UnionHelpUIPanel>
{
    public enum UnionHelpTypeEnum { my, other }

    const int FreeLeft = 60321, NoneFree = 60327, HelpTimes = 60331, AllOpened = 60344;
    static readonly uint fullTrack = HelpRules.Needed(HelpRules.Slots - 1);

    readonly List<UnionHelpItem> myUnionHelpDic = [];
    ListRows<UnionHelpItem, OtherHelpUnit>? others;
    UnionHelpTypeEnum curHelpType;

    public override int needPanelNum => 4;

    static UnionHelpData Data => ZORUR.GameDataMgr.unionHelpData;

    public override void OnInit()
    {
        view.box_sp.OnTap(OnBoxClick);
        view.My_tog.OnTap(() => Choose(UnionHelpTypeEnum.my));
        view.other_tog.OnTap(() => Choose(UnionHelpTypeEnum.other));
        myUnionHelpDic.Clear();
        for (var i = 0; i < HelpRules.Slots; i++) myUnionHelpDic.Add(AddRow<UnionHelpItem>(view.UnionHelpItem, view.myHelp_grd.Object));
        view.myHelp_grd.Reposition();
        others = new(view.Grid, view.UnionHelpItem, static (row, request) => row.SetOtherData(request));
    }

    public override void OnOpen()
    {
        While(open: MsgUnionHelp.Told, Redraw);
        While(open: MsgUnionHelp.OthersTold, Redraw);
        view.My_tog.Value = true;
        curHelpType = UnionHelpTypeEnum.my;
        view.other_pn.Depth = view.depth + 5;
        view.myRedPoint_sp.Object.Active = view.otherRedPoint_sp.Object.Active = false;
        While(open: MsgRequestManage.Renewed, Ask);
        if (IsBack) Redraw();
        Ask();
    }

    void Ask()
    {
        MsgUnionHelp.Instance.ReqUnionHelp(0, 0, 0);
        After(1, static () => MsgUnionHelp.Instance.ReqUnionOtherHelp(0, 0));
    }

    public override void OnDestroy()
    {
        foreach (var row in myUnionHelpDic) row.OnDestroy();
        myUnionHelpDic.Clear();
    }

    /// <summary>Others go on asking and helping while the page is open.</summary>
    void Choose(UnionHelpTypeEnum type)
    {
        curHelpType = type;
        Redraw();
        if (type == UnionHelpTypeEnum.my) MsgUnionHelp.Instance.ReqUnionHelp(0, 0, 0);
        else MsgUnionHelp.Instance.ReqUnionOtherHelp(0, 0);
    }

    void Redraw()
    {
        var isMine = curHelpType == UnionHelpTypeEnum.my;
        view.MyHelp.Active = isMine;
        view.OtherHelp.Active = !isMine;
        if (isMine) ShowMine();
        else ShowOthers();
        view.Tip_txt.Object.Active = !isMine && Data.GetOtherHelpUnitList().Count == 0;
        view.myRedPoint_sp.Object.Active = Data.GetCanReceiveState();
        view.otherRedPoint_sp.Object.Active = Data.GetUnionCanHelpState();
        view.box_sp.Alpha = Data.HasBox ? 1 / 255f : 1;      // the glow stands for the box
        view.glow_go.Active = Data.HasBox;
    }

    void ShowMine()
    {
        view.Process_sdr.Value = (float)Data.finishHelpTimes / fullTrack;
        Sprite[] steps = [view.step01_sp, view.step02_sp, view.step03_sp];
        for (var i = 0; i < steps.Length; i++) steps[i].SpriteName = Data.finishHelpTimes < HelpRules.Needed(i) ? "kadian01" : "kadian02";
        view.times_txt.Text = Data.finishHelpTimes.ToString(CultureInfo.InvariantCulture);
        var requests = Data.GetUnionHelpUnitList();
        for (var i = 0; i < myUnionHelpDic.Count && i < requests.Count; i++) myUnionHelpDic[i].SetData(requests[i], i + 1);
    }

    void ShowOthers()
    {
        var isFree = Data.otherFreeHelpTimes > 0;
        view.freeHelp_txt.Text = Text(isFree ? FreeLeft : NoneFree);
        view.freeNum_txt.Text = isFree ? $"{Data.otherFreeHelpTimes}/{HelpRules.FreeHelps}"
            : $"{Data.otherVipHelpTimes}/{CfgMgr.Instance.GetVipCfg((int)Player.VipLevel + 1)?.union_donate}";
        others?.Show(Data.GetOtherHelpUnitList(), isKept: true);
    }

    /// <summary>Shows the last box that can be opened, or else the next one that waits for more helps.</summary>
    void OnBoxClick()
    {
        var boxes = Data.GetHelpBoxReward();
        var ready = Enumerable.Range(0, boxes.Count).LastOrDefault(Data.IsWaiting, -1);
        var next = boxes.FindIndex(static box => box.time == 0);
        var shown = ready >= 0 ? ready : next >= 0 ? next : HelpRules.Slots - 1;
        var config = CfgMgr.Instance.GetUnionConfigCfg(1)!;
        int[] ids = [config.donateboxID_1, config.donateboxID_2, config.donateboxID_3];
        var caption = boxes.Count > 0 && next < 0 ? Text(AllOpened) : Text(HelpTimes, HelpRules.Needed(shown));
        Screens.OpenBoxRewardsFace((uint)ids[shown], caption, 0, 0, ready >= 0);
    }
}

/// <summary>A request for chips: one of the player's own, or another member's.</summary>
[Template("UI/Union/UnionHelpFace", "UnionHelpItem")]
public sealed partial class UnionHelpItem : ItemBase
{
    const int Running = 60319, Finished = 60320, Slot = 60318, Ask = 60322, Collect = 27, Chips = 2005, WaitingText = 60325, Help = 60326;
    const double BetweenHelps = 2;
    const float IconSize = 0.9f;

    UnionHelpUnit? unit;
    OtherHelpUnit? otherUnit;
    InstanceIconItem? icon;
    double clickTime;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(help_inicon, IconType.Icon_hero);
        help_btn.OnTap(OnButton);
        none_sp.OnTap(ChooseHero);
    }

    public void SetData(UnionHelpUnit request, int slot)
    {
        (unit, otherUnit) = (request, null);
        gold_sp.Object.Active = false;
        location_txt.Text = JSUtil.GetYellowE1Txt(Text(Slot) + slot);
        var isEmpty = request.state == UnionHelpUnit.Empty;
        none_sp.Object.Active = isEmpty;
        slider_sdr.Object.Active = !isEmpty;
        if (isEmpty)
        {
            state_txt.Text = name_txt.Text = "";
            ShowButton(Ask);
            icon!.Clear();
            return;
        }
        var hero = CfgMgr.Instance.GetHerosCfg((int)request.heroID);
        var needed = hero?.union_donate_piece ?? 0;
        var isRunning = request.state == UnionHelpUnit.Running && request.receivedNum < needed;
        state_txt.Text = isRunning ? Text(Running) : JSUtil.GetDarkGreenColorTxt(Text(Finished));
        ShowButton(Collect, isRunning && request.Waiting != 0);
        ShowProgress(request.helpedChip, needed);
        name_txt.Text = hero?.name + Text(Chips) + (request.Waiting == 0 ? "" : JSUtil.GetDarkGreenColorTxt(Text(WaitingText, request.Waiting)));
        ShowHero(request.heroID);
    }

    public void SetOtherData(OtherHelpUnit request)
    {
        if (otherUnit?.accountID != request.accountID || otherUnit.heroID != request.heroID) clickTime = 0;
        (unit, otherUnit) = (null, request);
        location_txt.Text = $"[5A442BFF]{request.name}[-]";
        state_txt.Text = "";
        none_sp.Object.Active = false;
        var hero = CfgMgr.Instance.GetHerosCfg((int)request.heroID);
        ShowProgress(request.receivedNum, hero?.union_donate_piece ?? 0);
        name_txt.Text = hero?.name ?? "";
        var isFree = ZORUR.GameDataMgr.unionHelpData.otherFreeHelpTimes > 0;
        ShowButton(Help);
        gold_sp.Object.Active = !isFree;
        if (!isFree) (help_txt.Text, gold_txt.Text) = ("", $"{HelpRules.Price}");
        ShowHero(request.heroID);
    }

    public override void OnDestroy()
    {
        icon?.OnDestroy();
        base.OnDestroy();
    }

    void ShowButton(int caption, bool isShown = true)
    {
        help_btn.Object.Active = isShown;
        help_txt.Text = Text(caption);
    }

    void ShowProgress(uint chips, int needed) => (process_txt.Text, slider_sdr.Value) = ($"{chips}/{needed}", needed == 0 ? 0 : (float)chips / needed);

    void ShowHero(uint hero) => icon!.SetIconType(hero, shown => shown.mTransform!.LocalScale = new Vector3(IconSize));

    void OnButton()
    {
        if (otherUnit is { } asking)
        {
            var now = ZAD.TimeMgr.serverTime;
            if (clickTime != 0 && Math.Abs(now - clickTime) <= BetweenHelps) return;
            clickTime = now;
            MsgUnionHelp.Instance.HelpIfPriceIsKnown(asking.accountID, asking.heroID);
        }
        else if (unit is { Waiting: > 0 and var waiting }) MsgUnionHelp.Instance.ReqUnionHelp(unit.heroID, waiting, 0);
        else ChooseHero();
    }

    void ChooseHero()
    {
        if (unit is { state: UnionHelpUnit.Empty }) Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.help);
    }
}

[Template("UI/Union/UnionHelpFace")]
public partial class UnionHelpUIPanel : PanelBase
{
    [At("MyHelp/LeftPart/UIEffect/q_ui_lianmengyuanzhu_guang")] public SceneObject glow_go;
}
