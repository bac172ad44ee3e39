namespace Bannerhall.Game;

/// <summary>The fate stones of one hero on three pages, and those in the bag.</summary>
[Screen(PanelID.MingGeFace)]
public sealed partial class MingGeFaceMdt : MediatorBase<MingGeUIPanel>
{
    const int NoStones = 60012, OpensAt = 60011, StoneShop = 4;
    const int Columns = 4, Cells = 20;

    readonly List<RuneIconItem> runeItemList = [];
    (Toggle Tab, SceneObject Page, SceneObject Hint, SceneObject Sky, SceneObject Light)[] pages = [];
    ListRows<MingGeItem> rows;
    List<RuneUnit> free = [];
    HeroStrip strip;
    HeroUnit? curHero;

    /// <summary>Whom the player left, and on which page: he finds them when he comes back from the shop or the prayers.</summary>
    (uint Hero, int Page) left = (0, 1);

    /// <summary>The chosen hero's bonds with the stones that he wears.</summary>
    List<int> bonds = [];

    public override int needPanelNum => 3;

    static MingGeData Data => ZORUR.GameDataMgr.mingGeData;

    // The pages that the arrows lead to.
    static int Left => (Data.dangQianYe + FateStoneRules.Pages - 2) % FateStoneRules.Pages + 1;
    static int Right => Data.dangQianYe % FateStoneRules.Pages + 1;

    public override void OnInit()
    {
        strip = Row<HeroStrip>(view.Panel_heroList_pn.Object);
        strip.Begin(view.TeamUIHeroIcon, view.iconBGPit_go, hero =>
        {
            if (hero != curHero) Roster.GetHeroUnitSer(hero.id);
        }, static () => Screens.OpenTeamFace(0, 0));
        pages =
        [
            (view.mgBUT_1_go, view.mingGe_1_go, view.hongDian_1, view.ren_go, view.ui_mingge_lan_ps),
            (view.mgBUT_2_go, view.mingGe_2_go, view.hongDian_2, view.di_go, view.ui_mingge_zi_ps),
            (view.mgBUT_3_go, view.mingGe_3_go, view.hongDian_3, view.tian_go, view.ui_mingge_huang_ps),
        ];
        foreach (var (at, it) in pages.Index())
        {
            it.Tab.Changed.Add(tab =>
            {
                if (tab.Value) ShowPage(at + 1);
            });
            foreach (var place in it.Page.Transform.Children)
            {
                runeItemList.Add(Row<RuneIconItem>(place.Object));
                runeItemList[^1].SetIndex(runeItemList.Count - 1);
            }
        }
        rows = new(view.Grid_equip_go, view.MingGeItem, (cell, i) => cell.Init(i < free.Count ? free[i] : null, curHero));
        view.left_btn.OnEachTap(() => ShowPage(Left));
        view.right_btn.OnEachTap(() => ShowPage(Right));
        view.YiJieZhuangBei_sp.OnTap(WearBest);
        view.YiJieFenJie_sp.OnTap(Screens.OpenYiJieFengJie);
        view.FuWenDuiHuan_sp.OnTap(static () => Screens.OpenShopFace(StoneShop, wanted: PROP_TYPE.PT_MINGGE));
        view.QiYuan_sp.OnTap(static () => Screens.OpenCardFace(CardFaceMdt.CardToggle.Pray));
        view.ShuXing_sp.OnTap(() =>
        {
            if (curHero is { } hero)
                Screens.OpenShuXingJiaCheng(Data.Totals(hero).Select(static sum => new RuneAddAttribute { key = sum.Key, value = sum.Value }));
        });
    }

    public override void OnOpen()
    {
        view.Panel_heroList_pn.Depth = view.Panel_equip_pn.Depth = view.depth + 1;
        view.teXiao_pn.Depth = view.depth + 2;
        While(open: HeroData.DetailsTold, Show);
        While(open: UIMgr.OPENED_NEW, strip.Stay);
        While(open: MsgMingGe.WornChanged, UpdatePanel);
        While(open: MsgMingGe.StoneWorn, () =>
        {
            view.ui_mingge_liang_ps.PlayAnew();
            ShowNewBonds();
        });
        While(open: MsgMingGe.AllResolved, () => view.fenJie_ps.PlayAnew());
        While(open: MsgMingGe.StoneResolved, FlySouls);
        While(open: MsgMingGe.PrayersTold, UpdatePanel);
        While(open: MsgProp.StockChanged, UpdatePanel);
        While(open: MsgLogin.LevelReached, ShowNewPlaces);
        strip.Refresh();
        if (!IsBack) left = (0, 1);      // the first of the line-up, whoever was chosen elsewhere
        strip.Choose(left.Hero);
    }

    public override void OnClose()
    {
        if (curHero is { } hero) left = (hero.id, Data.dangQianYe);
        curHero = null;
    }

    public override void OnDestroy()
    {
        strip.OnDestroy();
        ItemBase.ClearItemBase(runeItemList);
    }

    void Show(HeroUnit? hero)
    {
        if (hero == null || !strip.IsWanted(hero)) return;
        var page = hero == curHero ? Data.dangQianYe : left.Page;      // the line-up asks about him, too, before it takes this screen's place
        curHero = hero;
        bonds = BondsOf(hero);
        Roster.CurSeleteHeroId = hero.id;
        strip.Mark(hero.id);
        ShowPage(page);
        left.Page = 1;
    }

    /// <summary>A page is open as soon as its first place is.</summary>
    void ShowPage(int page)
    {
        var first = FateStoneRules.SlotsOf(page).First();
        if (!MingGeData.IsSlotOpen(first))
        {
            FloatTextMgr.Show(MingGeData.LevelOf(first) + Text(OpensAt));
            page = Data.dangQianYe;
        }
        Data.dangQianYe = page;
        foreach (var (at, (tab, content, _, sky, light)) in pages.Index())
        {
            content.Active = sky.Active = light.Active = at + 1 == page;
            tab.SetQuietly(at + 1 == page);
        }
        UpdatePanel();
    }

    static List<int> BondsOf(HeroUnit hero) => Roster.GetFateIds(hero.id, eageType: 3, propId: 0);

    /// <summary>Stones that have just been put on may have made bonds whole.</summary>
    void ShowNewBonds()
    {
        const int OfStone = 20;
        if (curHero is not { } hero) return;
        var before = bonds;
        bonds = BondsOf(hero);
        Screens.OpenHeroActiveFateFace([.. bonds.Except(before)], (int)hero.id, OfStone);
    }

    void ShowNewPlaces()
    {
        strip.Refresh();
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (curHero is not { } hero) return;
        bonds = [.. bonds.Intersect(BondsOf(hero))];
        strip.UpdateHints(Data.RuneRedHint);
        foreach (var (slot, place) in runeItemList.Index()) place.Init(hero, Data.GetRuneUnit(hero.runeList[slot]));
        foreach (var (at, it) in pages.Index()) it.Hint.Active = Data.RuneRedHint(hero, at + 1);
        (view.leftRed_sp.Active, view.rightRed_sp.Active) = (pages[Left - 1].Hint.Active, pages[Right - 1].Hint.Active);
        view.QiYuanRedPoint_go.Active = ZORUR.GameDataMgr.cardData.PrayFreeRedHint();
        free = Data.GetFreeRuneList();
        view.hunShiShuLiangZhi_txt.Text = $"{Bag.GetPropUnitCount(MingGeData.runePropID)}";
        view.mingGeShuLiangZhi_txt.Text = $"{free.Count}/100";
        rows.Show(Math.Max(Cells, (free.Count + Columns - 1) / Columns * Columns), isKept: true);
    }

    void WearBest()
    {
        if (free.Count == 0) Say(NoStones);
        else if (Data.IsRested())
            MsgMingGe.Instance.ReqYiJieZhuangBei(Data.getYiJieZhuangBei().Take(FateStoneRules.SlotsOf(Data.dangQianYe).Count())
                .Select(static stone => stone.runeID));
    }

    /// <summary>What a stone has turned into flies to the purse.</summary>
    void FlySouls()
    {
        view.UIEffect_go.Active = true;
        view.UIEffect_go.Get<TweenPosition>()!.Finished.Set(() =>
        {
            view.UIEffect_go.Active = false;
            view.ui_mingge_fenjie_hunshi_ps.PlayAnew();
        });
        view.UIEffect_go.Get<TweenPosition>()!.Restart();
    }
}

/// <summary>One of a hero's places: locked, empty or with its stone.</summary>
[Template("UI/MingGe/MingGeFace", "ZhongYangMianBan/mingGe_1_go/fuWen_1_sp")]
public sealed partial class RuneIconItem : IconRow
{
    const int OpensAt = 60011;

    [At("Icon")] SceneObject iconPlace;
    [At] SceneObject ui_greend01;
    [At] SceneObject suo;
    [At] SceneObject ui_mingge_yuan;
    [At] EffectPlace ui_mingge_zhuangtai;

    int index;
    RuneUnit? runeUnit;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_goods);
        viewGO.OnTap(() =>
        {
            if (runeUnit is { } stone) Screens.OpenMingGeShuXinFace(stone, RuneAction.TakeOff, RuneAction.Raise, index + 1);
        });
    }

    public void SetIndex(int index) => this.index = index;

    public void Init(HeroUnit hero, RuneUnit? stone)
    {
        runeUnit = stone;
        suo.Active = stone == null && !MingGeData.IsSlotOpen(index);
        ui_greend01.Active = stone != null && MingGeData.CanRise(stone);
        ui_mingge_yuan.Active = stone?.Suits(hero.id) ?? false;
        ui_mingge_zhuangtai.Show(stone?.cfg is { } kind ? $"q_ui/mingge_{kind.level}" : "");
        if (stone?.cfg is not { } item)
        {
            icon.Hide();
            shuXing.Text = suo.Active ? MingGeData.LevelOf(index) + Text(OpensAt) : "";
            return;
        }
        icon.SetIconType(stone.itemID, static shown => shown.mTransform!.Object.Active = true);
        JSUtil.SetNameStr(shuXing, $"{item.name} {Text(Texts.Lv, stone.level)}", item.level);
    }
}

/// <summary>A stone in the bag.</summary>
[Template("UI/MingGe/MingGeFace", "MingGeItem")]
public sealed partial class MingGeItem : IconRow
{
    [At("Icon")] SceneObject iconPlace;
    [At] SceneObject yuanFen_sp;

    RuneUnit? unit;
    HeroUnit? hero;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_goods);
        viewGO.OnTap(beiBaoClick);
    }

    /// <param name="stone">Null for an empty cell.</param>
    public void Init(RuneUnit? stone, HeroUnit? wearer)
    {
        (unit, hero) = (stone, wearer);
        dengJi.Text = stone == null ? "" : Text(Texts.Lv, stone.level);
        yuanFen_sp.Active = stone != null && wearer != null && stone.Suits(wearer.id);
        if (stone == null) icon.Hide();
        else icon.SetIconType(stone.itemID, static shown => shown.mTransform!.Object.Active = true);
    }

    void beiBaoClick()
    {
        if (unit is not { } stone || hero is not { } wearer) return;
        var (place, isExchange) = ZORUR.GameDataMgr.mingGeData.PlaceFor(stone, wearer);
        Screens.OpenMingGeShuXinFace(stone, RuneAction.Resolve, isExchange ? RuneAction.Exchange : RuneAction.Wear, place);
    }
}

[Template("UI/MingGe/MingGeFace")]
public partial class MingGeUIPanel : PanelBase
{
    // The pages of places.
    [At("MingGeBUT_go/mgBUT_1_go/hongDian")] public SceneObject hongDian_1;
    [At("MingGeBUT_go/mgBUT_2_go/hongDian")] public SceneObject hongDian_2;
    [At("MingGeBUT_go/mgBUT_3_go/hongDian")] public SceneObject hongDian_3;
    [At("left_btn/red_sp")]  public SceneObject leftRed_sp;
    [At("right_btn/red_sp")] public SceneObject rightRed_sp;
}
