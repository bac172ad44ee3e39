using static Bannerhall.Game.HERO_COUNTRY;

namespace Bannerhall.Game;

/// <summary>
/// All heroes of the player, and those whose chips he collects. What the button of a row does depends on who opened the
/// screen: it grows the hero, places him in the line-up, or asks the alliance for his chips.
/// </summary>
[Screen(PanelID.HeroFace)]
public sealed partial class HeroFaceMdt : MediatorBase<HeroUIPanel>
{
    public static readonly GameEvent PowerHidden = new(PanelEventID.EV_HEROFACE_POWER_HIDE);

    public enum FaceStateEnum { Change, Add, Strengthen, help, Num }

    const int Columns = 2;
    const float BeforeLeaving = 0.5f;

    readonly Dictionary<SceneObject, MToggleItem> toggleDic = [];
    readonly Dictionary<HERO_COUNTRY, NotifyItem> dots = [];
    ListRows<HeroItem> rows = null!;
    List<HeroUnit?> entries = [];
    HERO_COUNTRY curTogType;

    /// <summary>Where the chips begin in the list.</summary>
    int firstHeroChipIndex;

    /// <summary>At whom the tutorial points: he stands where the player looks first, whatever news come.</summary>
    HeroUnit? pointedAt;

    /// <summary>The list has been filled once: only then can the tutorial point at it.</summary>
    bool isUpateWrap;

    /// <summary>False while a change of the line-up waits for the server; the list stays as it is until then.</summary>
    public bool updateState = true;

    /// <summary>Whose place is to be taken. Before the player comes back other screens may have chosen heroes of their own.</summary>
    HeroUnit? leaving;

    public FaceStateEnum Mode { get; private set; } = FaceStateEnum.Strengthen;

    public void SetData(FaceStateEnum mode) => (Mode, leaving) = (mode, Player._curHero);

    public override void OnInit()
    {
        toggleDic.Clear();
        foreach (var (tab, country, dot) in new[]
        {
            (view.Button_quanbu_go, HC_ALL, view.Notify_all_tag_ny), (view.Button_wei_go, HC_WEI, view.Notify_wei_tag_ny),
            (view.Button_shu_go, HC_SHU, view.Notify_shu_tag_ny),
            (view.Button_wu_go, HC_WU, view.Notify_wu_tag_ny), (view.Button_qunxiong_go, HC_QUNXIONG, view.Notify_qun_tag_ny),
        })
        {
            toggleDic[tab] = HeroTabs.Make(tab, null, (int)country);
            dots[country] = new NotifyItem(dot);
            tab.OnTap(() => Choose(country));
        }
        rows = new ListRows<HeroItem>(view.Grid_heroList_grd, view.HeroItem, Fill);
        view.Button_buzhen_btn.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.Button_rest_btn.OnTap(Screens.OpenRecoveryFace);
        view.Button_Open_help_go.OnTap(static () => Screens.OpenHeroStarTrainFace(1));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_buzhen_btn.Object, 40, NotifyType.NT_heroSetTeam, 70, 36, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_Open_help_go, 40, [NotifyType.NT_heroStar_active, NotifyType.NT_heroStar_artifice], 70, 36, 0);
    }

    public override void OnOpen()
    {
        While(open: [MsgHero.Told, MsgHero.ListTold, MsgProp.StockChanged], Refresh);
        WhenRefused<Request10303>(GiveUpChange);
        WhenRefused<Request10305>(GiveUpChange);
        if (Mode == FaceStateEnum.Change) Player._curHero = leaving;
        view.Panel_HeroList_pn.Depth = view.depth + 1;
        curTogType = Roster.curHeroPanelTog;
        pointedAt = null;
        ShowTab();
        Refill(isKept: IsBack);
        TakeSlots();
    }

    /// <summary>What the line-up's power has become meanwhile may be told now.</summary>
    public override void OnClose()
    {
        StopWaiting();      // who signs out gets no answer, and the next list must not wait for one
        foreach (var row in rows.Rows) row.LeaveList();
        PowerHidden.Raise();
    }

    public override void OnDestroy()
    {
        rows.Clear();
        foreach (var dot in dots.Values) dot.Clear();
        dots.Clear();
        toggleDic.Clear();
        isUpateWrap = false;
    }

    /// <summary>Asks the alliance. The answer closes the list, but not another one that the player has opened meanwhile.</summary>
    public void AskForChips(uint hero)
    {
        Once(open: MsgUnionHelp.Told, LeaveSoon);
        MsgUnionHelp.Instance.ReqUnionHelp(hero, 0, 0);
    }

    void LeaveSoon() => After(BeforeLeaving, Screens.CloseHeroFace);

    void Choose(HERO_COUNTRY country)
    {
        curTogType = country;
        ShowTab();
        Refill(isKept: false);
    }

    void ShowTab()
    {
        foreach (var tab in toggleDic.Values) tab.UpdateView(tab.ToggleValue == (int)curTogType);
    }

    void Refresh() => Refill(isKept: true);

    void Refill(bool isKept)
    {
        Roster.curHeroPanelTog = curTogType;
        if (!updateState) return;
        entries = GetHeroUnitList(curTogType, isSort: true);
        if (pointedAt != null && entries.IndexOf(pointedAt) is > 0 and var at) (entries[0], entries[at]) = (entries[at], entries[0]);
        rows.Show(entries.Count, isKept);
        view.more_txt.Object.Active = entries.Count <= Columns * 2;
        foreach (var (country, dot) in dots) dot.SetShowState(Mode != FaceStateEnum.help && IsHaveRedPoint(country));
        isUpateWrap = true;
    }

    void Fill(HeroItem row, int index)
    {
        var hero = entries[index];
        row.UpdateView(hero, this);
        if (hero != null) row.SetHeroTypeTipState(index >= firstHeroChipIndex, index == firstHeroChipIndex);
    }

    /// <summary>
    /// The heroes of a country in the order of the list. Those who have joined or could be called stand first; null fills
    /// the last line of each part.
    /// </summary>
    public List<HeroUnit?> GetHeroUnitList(HERO_COUNTRY country, bool isSort)
    {
        List<HeroUnit?> owned = [], chips = [];
        foreach (var hero in Roster.GetHeroList(country, isContainChip: true))
        {
            if (hero.state != HERO_STATE.HS_OPEN) owned.Add(hero);
            else if (Bag.GetPropUnitCount((uint)hero.NextPiece) > 0) chips.Add(hero);
        }
        if (isSort)
        {
            MarkPlaced();
            owned.Sort(static (one, other) => Roster.HeroSortInBattleAndHelp(one!, other!));
            chips.Sort(static (one, other) => Roster.HeroSortChipNum(one!, other!));
        }
        if (owned.Count % Columns != 0) owned.Add(null);
        if (chips.Count % Columns != 0) chips.Add(null);
        firstHeroChipIndex = owned.Count;
        return Mode == FaceStateEnum.help ? owned : [.. owned, .. chips];
    }

    /// <summary>
    /// Whether a country's tab has something to tell. The roster begins with who could be called and with the line-up; who is
    /// free has no say.
    /// </summary>
    public bool IsHaveRedPoint(HERO_COUNTRY country)
    {
        foreach (var hero in Roster.GetHeroList(country, isContainChip: true))
        {
            if (hero.state == HERO_STATE.HS_FREE) return false;
            if (hero.IsOwned ? HeroItem.CanGrow(hero.id) : Roster.CanComposeHero(hero.id)) return true;
        }
        return false;
    }

    /// <summary>A hero whose button does what the screen was opened for.</summary>
    bool IsMeant(HeroUnit? hero) => hero is { IsOwned: true } && (Mode == FaceStateEnum.Strengthen || !hero.IsPlaced);

    const int GivenHero = 8, FirstOwned = 15;

    /// <summary>
    /// Of the fighters who can gain a level, the one who is worth the most books: nobody trains whom he will soon send home.
    /// </summary>
    static uint Mainstay =>
        Roster.GetHeroListFighting().MaxBy(static hero => (Roster.CanShengjiHero(hero.id, true), hero.Intelligence, hero.lv, hero.power))?.id ?? 0;

    public override bool IsGuideDone(int type, string btnPath) => type == FirstOwned && Mode == FaceStateEnum.Add && !Player.IsHaveBattleSlot;

    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        if (!isUpateWrap || type is not (GivenHero or FirstOwned)) return null;
        // The list goes by power, which says little while nobody has been trained.
        if (type == FirstOwned && Mode == FaceStateEnum.Add && Roster.ForEmptyPlace is { } best) (type, itemID) = (GivenHero, best.id);
        if (type == GivenHero && itemID == 0) itemID = Mainstay;
        // The player has looked at one country before.
        if (curTogType != HC_ALL && !entries.Exists(hero => type == FirstOwned ? IsMeant(hero) : hero?.id == itemID)) Choose(HC_ALL);
        var all = rows.Rows.ToList();
        if (type == GivenHero && all[0].curHero?.id != itemID)
        {
            pointedAt = Roster.GetHeroUnit(itemID);
            Refill(isKept: false);
        }
        var found = type == FirstOwned ? all.Find(row => IsMeant(row.curHero)) ?? all[0] : all.Find(row => row.curHero?.id == itemID);
        if (found == null || btnPath == "") return found?.mTransform;
        var button = found.mTransform!.Find(btnPath);
        if (button == null) EDebug.LogError("新手引导--获取英雄的动态按钮路径---即param3错误");
        return button;
    }
}

[Template("UI/Heroes/HeroFace")]
public partial class HeroUIPanel : PanelBase;
