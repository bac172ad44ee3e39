using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Ascension: who a hero can become, what he must have reached for it, and what it costs.</summary>
[Screen(PanelID.FeishengFace, "Feisheng")]
public sealed partial class FeiShengFaceMdt : MediatorBase<FeiShengUIPanel>
{
    const int Fulfilled = 1714, Missing = 1715, AskFirst = 1718, RuleTitle = 1720, Rule = 1721;
    const int IconWidth = 162, StripFrame = 60;
    const float IconScale = 0.85f;

    readonly List<TeamUIHeroIcon> heroItemList = [];
    List<GodEquipStrengItem> itemList = [];
    HeroUnit? _curHero;
    HeroUnit.FeishengType curFeishengType = HeroUnit.FeishengType.mo;
    TeamUIHeroIcon? chosen;

    /// <summary>What the chosen one still needs; null when he can ascend.</summary>
    string? lacking;

    public override int needPanelNum => 4;

    public override void OnInit()
    {
        view.toggle_left_sp.OnTap(ToggleRank);
        view.toggle_right_sp.OnTap(ToggleJifen);
        view.btn_feisheng_go.OnTap(OnFeisheng);
        view.guide_btn.OnTap(static () => Screens.OpenHelpFace(Text(RuleTitle), Text(Rule)));
        itemList = ItemBase.Rows<GodEquipStrengItem>(view.tiaojian_list.Object);
        chosen = null;
        heroItemList.Clear();
        var left = IsBack ? _curHero : null;      // who fetches what is missing comes back to whom he fetched it for
        if (IsOpen(Function.AscensionOfDevils, isTip: true)) ShowList(left == null ? HeroUnit.FeishengType.mo : curFeishengType);
        if (heroItemList.Find(icon => icon.CurHero?.id == left?.id) is { } wanted) Choose(wanted);
    }

    public override void OnOpen()
    {
        (view.Panel_heroList_pn.Depth, view.Panel_info_pn.Depth, view.Panel_bjkuang_pn.Depth) = (view.depth + 1, view.depth + 2, view.depth + 3);
        view.Texture_hero_go.Bind(MDT_Heros);
        While(open: MsgHero.Told, Redraw);
        While(open: MsgProp.StockChanged, Redraw);
        Redraw();
    }

    public override void OnClose()
    {
        view.Texture_hero_go.UnBind();
        UIModelDisplayMgr.Instance.ResetCameraParaInNormalFace(MDT_Heros);
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(heroItemList);
        chosen = null;
    }

    void ToggleRank()
    {
        if (IsOpen(Function.AscensionOfDevils, isTip: true) && curFeishengType != HeroUnit.FeishengType.mo) ShowList(HeroUnit.FeishengType.mo);
    }

    void ToggleJifen()
    {
        if (IsOpen(Function.AscensionOfSaints, isTip: true) && curFeishengType != HeroUnit.FeishengType.sheng) ShowList(HeroUnit.FeishengType.sheng);
    }

    void ShowList(HeroUnit.FeishengType list)
    {
        curFeishengType = list;
        var isFirst = list == HeroUnit.FeishengType.mo;
        view.toggle_sp.Transform.LocalScale = new Vector3(1, isFirst ? 1 : -1, 1);
        (view.zi_go.Active, view.cheng_go.Active) = (isFirst, !isFirst);
        var places = ZORUR.GameDataMgr.feishengManager.GetHeroSlotList((int)list);
        while (heroItemList.Count < places.Count) heroItemList.Add(AddRow<TeamUIHeroIcon>(view.TeamUIHeroIcon_go, view.Grid_unFight_grd.Object));
        while (heroItemList.Count > places.Count)
        {
            heroItemList[^1].OnDestroy();
            heroItemList.RemoveAt(heroItemList.Count - 1);
        }
        for (var i = 0; i < places.Count; i++) Fill(heroItemList[i], places[i], i);
        view.Grid_unFight_grd.Reposition();
        view.unFight_sp.Width = places.Count * IconWidth + StripFrame;
        if (heroItemList is [var first, ..]) Choose(first);
    }

    void Fill(TeamUIHeroIcon icon, PlayerData.FightingPos place, int number)
    {
        var o = icon.mTransform!.Object;
        o.Name = $"TeamUIHeroIcon_{number}_ID_{place.heroID}";
        o.Transform.LocalScale = new Vector3(IconScale, IconScale, 1);
        icon.Init(0, TeamUIHeroIcon.LineupFamily);
        icon.Tapped = Choose;
        icon.UnLockSlot();
        var hero = new HeroUnit((uint)place.heroID) { quatily = 1, lv = 1 };
        hero.starLevel = StarsOf(hero);
        icon.UpdateView(hero, isforceUpdate: true, isFeisheng: true);
        JSUtil.SetButtonState(o, hero.isOpenFeisheng, isActiveCollider: true);
    }

    /// <summary>Those that he has, or those that he would begin with.</summary>
    static uint StarsOf(HeroUnit hero) => Roster.GetHeroUnit(hero.id) is { IsOwned: true } own ? own.starLevel
        : Math.Max((uint)hero.feishengChangeStar, Roster.GetHeroUnit((uint)hero.feishengHeroId) is { IsOwned: true } source ? source.starLevel : 0);

    void Choose(TeamUIHeroIcon icon)
    {
        if (icon.CurHero is not { } hero) return;
        if (!hero.isOpenFeisheng)
        {
            Say(Texts.ComesLater);
            return;
        }
        (chosen, _curHero) = (icon, hero);
        Roster.CurSeleteHeroId = hero.id;
        foreach (var other in heroItemList) other.mTransform!.Object.Find("select_sp")!.Active = other == icon;
        view.Show(hero, hero.IntelligenceTip, () => (isOpen || isOpening) && _curHero == hero);
        for (var i = 0; i < view.Grid_star_list.Count; i++) view.Grid_star_list[i].Object.Active = i < StarsOf(hero);
        view.Grid_star_list[0].Object.GetAbove<Grid>()?.Reposition();
        ShowConditions(hero);
    }

    void ShowConditions(HeroUnit hero)
    {
        lacking = null;
        Fill(itemList, hero.feishengItemList, (row, cost) =>
        {
            row.Init(cost.id, (int)cost.num);
            if (Bag.GetPropUnitCount(cost.id) < cost.num) lacking ??= Text(Texts.HeroNeedsMore, CfgMgr.Instance.GetItemCfg((int)cost.id)?.name);
        });
        view.tiaojian_list.Reposition();
        var source = Roster.GetHeroUnit((uint)hero.feishengHeroId);
        var isReady = source is { IsOwned: true } && source.starLevel >= hero.feishengHeroStar;
        view.tiaojian_txt.Text = Text(isReady ? Fulfilled : Missing, source?.name, hero.feishengHeroStar);
        if (!isReady) lacking = view.tiaojian_txt.Text;
        var isOwned = Roster.IsHaveHero(hero.id);
        (view.btn_feisheng_go.Active, view.have_txt.Object.Active) = (!isOwned, isOwned);
        JSUtil.SetButtonState(view.btn_feisheng_go, lacking == null, isActiveCollider: true);
    }

    void Redraw()
    {
        foreach (var icon in heroItemList)
            if (icon.CurHero is { } hero) icon.UpdateView(hero, isforceUpdate: true, isFeisheng: true);
        if (chosen != null) Choose(chosen);
    }

    void OnFeisheng()
    {
        if (lacking != null)
        {
            FloatTextMgr.Show(lacking);
            return;
        }
        Screens.OpenDialogFace(Text(AskFirst), DialogType.None, [() =>
        {
            if (_curHero != null) MsgHero.Instance.ReqFeisheng(_curHero.id);
        }], [Text(Texts.Sure), Text(Texts.Cancel)]);
    }
}

[Template("UI/Growth/FeishengFace")]
public partial class FeiShengUIPanel : HeroShowPanel
{
    protected override (int Width, int Height) ModelSize => (1000, 760);

    [At] public List<Sprite> Grid_star_list;
}
