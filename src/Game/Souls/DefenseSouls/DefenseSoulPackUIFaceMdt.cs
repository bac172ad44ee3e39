namespace Bannerhall.Game;

/// <summary>The bag of souls, and what one hero wears of them.</summary>
[Screen(PanelID.DefenseSoulPack, "DefenseSoulPackUIMdtFace")]
public sealed partial class DefenseSoulPackUIFaceMdt : MediatorBase<DefenseSoulPackUIPanel>
{
    const int Total = 80204, OfSuit = 80245, AnySuit = 80299, HelpText = 80286;
    const int Columns = 6, Cells = 30, Pair = 2, Whole = 4;

    readonly List<DefSoulPutItem> _heroWearPos = [];
    readonly List<DefSoulSuitItem> suitItemList = [];
    Toggle[] filters = [];
    ListRows<DefSoulItem> rows;
    List<DefSoulUnit> shown = [];
    HeroStrip strip;
    HeroUnit? _curHero;

    /// <summary>Whom the player left: before he comes back he may raise others.</summary>
    uint left;

    public override int needPanelNum => 3;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnInit()
    {
        strip = Row<HeroStrip>(view.Panel_heroList_pn.Object);
        strip.Begin(view.TeamUIHeroIcon, view.iconBGPit_go, hero =>
        {
            if (hero != _curHero) Roster.GetHeroUnitSer(hero.id);
        });
        rows = new(view.pack_wrap, view.DefSoulItem, (cell, i) => cell.Init(i < shown.Count ? shown[i] : null));
        for (var i = 1; i <= HeroUnit.Souls; i++)
        {
            var place = i;
            _heroWearPos.Add(AddRow<DefSoulPutItem>(view.DefSoulPutItem, view.defenseSoul_grid.Object));
            _heroWearPos[^1].mTransform!.Object.OnTap(() => ShowPlace(place));
        }
        view.defenseSoul_grid.Reposition();
        foreach (var suit in Data.suitList)
        {
            var row = AddRow<DefSoulSuitItem>(view.DefenseSoulSuitUnit, view.suit_grid.Object);
            row.Begin(suit, () => ShowSuits(false, (uint)suit));
            suitItemList.Add(row);
        }
        view.suit_grid.Reposition();
        filters = [view.all_tog, view.one_tog, view.two_tog, view.three_tog, view.four_tog];
        foreach (var (place, filter) in filters.Index()) filter.OnTap(() => ShowPlace(place));
        view.combine_tog.OnTap(Screens.OpenDefenseSoulComposeUIMdtFace);
        view.quickStar_sp.OnTap(Screens.OpenDefenseSoulQuickStarUIFace);
        view.suitSelect_sp.OnTap(() => ShowSuits(!Data.isSuitShowInPackUI, Data.curPackSelectSuitID));
        view.showAllDefSoul_sp.OnTap(() => ShowSuits(false, 0));
        view.defenseSoul_reloading_sp.OnTap(() => ForHero(Data.WearBest));
        view.defenseSoul_pack_sp.OnTap(() => ForHero(Data.TakeOffAll));
        view.suitBaseHelp_sp.OnTap(() =>
            ForHero(static hero => Screens.OpenHelpFace(Text(Total), DefSoulData.GetAllAttrByWearDefSoul(hero))));
        view.suitSkillHelp_sp.OnTap(() => ForHero(static hero => Screens.OpenDefenseSoulSuitTipUIFace(hero.GetDefSoulSuitID())));
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.RulesTitle), Text(HelpText)));
    }

    public override void OnOpen()
    {
        view.Panel_heroList_pn.Depth = view.pack_pn.Depth = view.suit_pn.Depth = view.depth + 1;
        While(open: HeroData.DetailsTold, Show);
        While(open: [MsgHero.Told, MsgDefSoul.ListTold, MsgDefSoul.Changed, MsgDefSoul.Worn, MsgProp.StockChanged], UpdatePanel);
        While(open: MsgLogin.LevelReached, ShowNewPlaces);
        strip.Refresh();
        filters[Data.CurSeletePackTog].SetQuietly(true);
        ShowSuits(Data.isSuitShowInPackUI, Data.curPackSelectSuitID);
        if (!IsBack) left = Player._curHero?.id ?? Roster.CurSeleteHeroId;
        strip.Choose(left);
    }

    public override void OnClose()
    {
        if (_curHero is { } hero) left = hero.id;
        _curHero = null;
    }

    public override void OnDestroy()
    {
        strip.OnDestroy();
        ItemBase.ClearItemBase(_heroWearPos);
        ItemBase.ClearItemBase(suitItemList);
    }

    /// <summary>The first one may still be on his way.</summary>
    void ForHero(Action<HeroUnit> act)
    {
        if (_curHero is { } hero) act(hero);
    }

    void Show(HeroUnit? hero)
    {
        if (hero == null || !strip.IsWanted(hero)) return;
        _curHero = Player._curHero = hero;
        Roster.CurSeleteHeroId = hero.id;
        strip.Mark(hero.id);
        UpdatePanel();
    }

    void ShowNewPlaces()
    {
        strip.Refresh();
        UpdatePanel();
    }

    void UpdatePanel()
    {
        strip.UpdateHints();
        FillBag(isKept: true);
        if (_curHero is not { } hero) return;
        foreach (var (at, place) in _heroWearPos.Index())
        {
            place.UpdateView(hero, at + 1);
            place.SetMenu(true);
            place.RefreshRedPoint();
        }
        view.Notify_defenseSoul_reloading_point.Object.Active = _heroWearPos.Exists(static place => place.CanExchangeDefSoul());
        view.suitBase_txt.Text = DefSoulData.GetMasterAttrByWearDefSoul(hero);
        (view.suitAttr2_txt.Text, view.suitAttr4_txt.Text) = (SuitText(Pair), SuitText(Whole));
        var skill = CfgMgr.Instance.GetSkillCfg(DefSoulData.GetAwakenSkillByHeroID(hero));
        view.suitSkill_txt.Text = skill?.SkillDes ?? Text(Texts.NoSoulSuit);
        view.suitSkillHelp_sp.Object.Active = skill != null;

        string SuitText(int pieces) =>
            Text(OfSuit, pieces)
                + (DefSoulData.GetSuitTipsByHeroID(hero.id, pieces) is { Length: > 0 } bonus
                ? JSUtil.GetGreenTxt(bonus.Replace("\n", "  ", StringComparison.Ordinal))
                : Text(Texts.None));
    }

    /// <summary>Comes back from the list of suits, too, when the place was chosen already.</summary>
    void ShowPlace(int place)
    {
        Data.CurSeletePackTog = place;
        filters[place].SetQuietly(true);
        ShowSuits(false, Data.curPackSelectSuitID);
    }

    /// <summary>The bag gives way to the list of suits, or comes back with the souls of one.</summary>
    void ShowSuits(bool isOn, uint suit)
    {
        (Data.isSuitShowInPackUI, Data.curPackSelectSuitID) = (isOn, suit);
        view.suit_pn.Object.Active = isOn;
        view.pack_pn.Object.Active = !isOn;
        view.showAllDefSoul_sp.Object.Active = isOn || suit != 0;
        view.suit_txt.Text = CfgMgr.Instance.GetMitamaSuitCfg((int)suit)?.suit_name ?? Text(AnySuit);
        if (isOn) foreach (var row in suitItemList) row.Refresh();
        else FillBag(isKept: false);
    }

    void FillBag(bool isKept)
    {
        shown = Data.GetDefSoulList(Data.CurSeletePackTog, Data.curPackSelectSuitID);
        rows.Show(Math.Max(Cells, (shown.Count / Columns + 1) * Columns), isKept);      // a free cell says that more fit
    }
}

/// <summary>A soul in the bag, with a menu of what can be done with it.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulPack", "DefSoulItem")]
public sealed partial class DefSoulItem : IconRow
{
    public static readonly GameEvent MaterialChanged = new(PanelEventID.DEFSOUL_QUICK_STAR_SELECT);

    [At("icon")] SceneObject iconPlace;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_defSoul);
    }

    /// <param name="soul">Null for an empty cell.</param>
    public void Init(DefSoulUnit? soul) => Show(soul, static shown => shown.SetDefSoulInfoPop(true));

    /// <summary>A tap makes the soul the one that gets a star.</summary>
    public void InitQuickStar(DefSoulUnit? soul) => Show(soul, shown => shown.SetIconClick(() =>
    {
        ZORUR.GameDataMgr.defSoulData._curDefSoulUnit = soul;
        MaterialChanged.Raise();
    }));

    void Show(DefSoulUnit? soul, Action<UI_Icon_defSoul> prepare)
    {
        if (soul == null)
        {
            icon.Hide();
            return;
        }
        icon.SetIconType(() =>
        {
            if (icon.DefSoulIcon is not { } shown) return;
            shown.Initialize(soul);
            prepare(shown);
        });
    }
}

/// <summary>A suit: its skill, and how many of its souls are free.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulPack", "DefenseSoulSuitUnit")]
public sealed partial class DefSoulSuitItem : IconRow
{
    int suitID;

    public void Begin(int suit, Action chosen)
    {
        suitID = suit;
        mTransform!.Object.OnTap(chosen);
        help_sp.OnTap(() => Screens.OpenDefenseSoulSuitTipUIFace(suit));
        icon = new InstanceIconItem(defSoul_inicon, IconType.Icon_defSoul);
        icon.SetIconType((uint)suit * 1000 + 1, (UI_Icon _) => icon.DefSoulIcon!.SetQuatilyState(false));
        if (CfgMgr.Instance.GetMitamaSuitCfg(suit) is not { } row || CfgMgr.Instance.GetSkillCfg(row.skill) is not { } skill) return;
        (suitName_txt.Text, suitTip_txt.Text) = ($"{row.suit_name} · {skill.name}", $"{row.des}\n{skill.SkillDes}");
    }

    public void Refresh() => suitNum_txt.Text = $"{Text(Texts.Owned)}{ZORUR.GameDataMgr.defSoulData.GetHaveNumBySuitID(suitID)}";
}

[Template("UI/DefenseSoulUI/DefenseSoulPack")]
public partial class DefenseSoulPackUIPanel : PanelBase;
