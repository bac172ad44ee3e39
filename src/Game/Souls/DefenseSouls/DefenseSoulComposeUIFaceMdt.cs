using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Makes one soul that the player chooses out of any three with as many stars.</summary>
[Screen(PanelID.DefenseSoulCompose, "DefenseSoulComposeUIMdtFace")]
public sealed partial class DefenseSoulComposeUIFaceMdt : MediatorBase<DefenseSoulComposeUIPanel>
{
    const int Needed = 3;

    readonly List<DefSoulComposeItem> defSoulComposeItemList = [];
    readonly List<DefSoulSelectSuitItem> selectSuitItemList = [];
    InstanceIconItem[] material_inicons = [];
    InstanceIconItem aim_inicon;
    uint curStarLv;
    uint shownAim;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;
    static uint Aim => Data.curComposeSelectSuitID * 1000 + Data.curComposeSelectPosID;
    JSCMitamaComposeCfg? Price => CfgMgr.Instance.GetMitamaComposeCfg((int)curStarLv + 1);

    public override void OnInit()
    {
        aim_inicon = new InstanceIconItem(view.compose_uw, IconType.Icon_defSoul);
        material_inicons =
            [.. new[] { view.partLeft_uw, view.partCenter_uw, view.partRight_uw }.Select(static place => new InstanceIconItem(place, IconType.Icon_defSoul))];
        foreach (var place in new[] { view.partLeft_sp, view.partCenter_sp, view.partRight_sp })
            place.OnTap(() => Screens.OpenDefenseSoulSelectUIMdtFace(DefSoulPackSelectType.Compose, curStarLv));
        for (var i = 0; i < HeroUnit.Souls; i++) defSoulComposeItemList.Add(AddRow<DefSoulComposeItem>(view.DefSoulCompose_go, view.starDefSoul_grid.Object));
        view.starDefSoul_grid.Reposition();
        foreach (var suit in Data.suitList)
        {
            var row = AddRow<DefSoulSelectSuitItem>(view.SelectSuitItem_go, view.suit_grid.Object);
            row.Init(suit);
            selectSuitItemList.Add(row);
        }
        view.suit_grid.Reposition();
        for (var stars = 0; stars <= DefSoulData.maxDefSoulStarsMax; stars++) view.select_pop.AddItem($"{stars}");
        view.select_pop.Changed.Add(chosen => ChooseStars(uint.Parse(chosen, CultureInfo.InvariantCulture)));
        view.defenseSoul_tog.OnTap(Screens.OpenDefenseSoulPackUIMdtFace);
        view.defenseSoul_add_sp.OnTap(AddAutomatically);
        view.defenseSoul_compose_sp.OnTap(Compose);
        view.quickStar_sp.OnTap(Screens.OpenDefenseSoulQuickStarUIFace);
    }

    public override void OnOpen()
    {
        view.suit_pn.Depth = view.depth + 1;
        While(open: DefSoulComposeItem.MaterialChanged, UpdatePanel);
        While(open: MsgDefSoul.Composed, UpdatePanel);
        While(open: MsgDefSoul.QuickStarsRaised, UpdatePanel);
        ChooseStars(IsBack ? curStarLv : 0);
    }

    public override void OnClose() => Data.curSelectComposeCostList.Clear();

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(defSoulComposeItemList);
        ItemBase.ClearItemBase(selectSuitItemList);
    }

    void ChooseStars(uint stars)
    {
        curStarLv = stars;
        view.select_txt.Text = $"{stars}";
        Data.curSelectComposeCostList.Clear();
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (shownAim != Aim) Data.curSelectComposeCostList.RemoveAll(static id => Data.GetDefSoulUnit(id)?.id == Aim);      // put in for another
        shownAim = Aim;
        var souls = DefSoulData.GetTableDefSoulSuitListOnSameStar(Data.curComposeSelectSuitID, curStarLv);
        foreach (var (row, soul) in defSoulComposeItemList.Zip(souls)) row.Init(soul);
        foreach (var row in selectSuitItemList) row.Refresh();
        if (souls.Find(static soul => soul.DefSoulType == Data.curComposeSelectPosID) is { } aim)
            aim_inicon.SetIconType(() => aim_inicon.DefSoulIcon?.Initialize(aim));
        foreach (var (at, icon) in material_inicons.Index())
            if (Data.GetDefSoulUnit(Data.curSelectComposeCostList.ElementAtOrDefault(at)) is { } soul)
                icon.SetIconType(() => icon.DefSoulIcon?.Initialize(soul));
            else icon.Hide();
        if (Price is { } price) (view.cost_sp.SpriteName, view.cost_txt.Text) = (CfgMgr.Instance.GetItemCfg(price.coin)?.largeIcon ?? "", $"{price.coin_cost}");
    }

    void AddAutomatically()
    {
        var chosen = Data.curSelectComposeCostList;
        var all = Data.GetDefSoulInWithoutDevelopList(curStarLv).FindAll(soul => soul.id != Aim);      // three would become one that was there
        List<DefSoulUnit> free = [.. all.Except(TeamNeeds.Missed(all))];
        if (chosen.Count == Needed || free.Count == 0)
        {
            if (chosen.Count == Needed) Say(Texts.AllChosen);
            else TeamNeeds.SayNothing(all.Count > 0, Texts.TooFewSouls);
            return;
        }
        chosen.Clear();
        chosen.AddRange(free.Take(Needed).Select(static soul => soul.defSoulID));
        UpdatePanel();
    }

    void Compose()
    {
        if (!Player.IsCopperFulfil((uint)(Price?.coin_cost ?? 0))) Say(Texts.TooLittleCopper);
        else if (Data.curSelectComposeCostList.Count < Needed) Say(Texts.TooFewSouls);
        else TeamNeeds.AskFirst(TeamNeeds.Missed(Data.Units(Data.curSelectComposeCostList)).Select(static soul => soul.Name), () =>
             MsgDefSoul.Instance.Req16065(Aim, curStarLv, Data.curSelectComposeCostList));
    }
}

/// <summary>A soul of the chosen suit that could be made.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulCompose", "DefSoulCompose_go")]
public sealed partial class DefSoulComposeItem : IconRow
{
    public static readonly GameEvent MaterialChanged = new(PanelEventID.DEFSOUL_COMPOSE_UPDATE);

    const int Worn = 80222;

    [At] SceneObject select_tog;

    DefSoulUnit defSoul;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(icon_uw, IconType.Icon_defSoul);
        viewGO.OnTap(() =>
        {
            Data.curComposeSelectPosID = (uint)defSoul.DefSoulType;
            MaterialChanged.Raise();
        });
    }

    public void Init(DefSoulUnit soul)
    {
        defSoul = soul;
        icon.SetIconType(() => icon.DefSoulIcon?.Initialize(defSoul));
        var worn = Data.GetWornNum(soul.id, soul.starsLv);
        name_txt.Text = soul.config?.name ?? "";
        num_txt.Text = $"{Text(Texts.Owned)}{Data.GetDefSoulNumWithItemIDandStar(soul.id, soul.starsLv)}{(worn > 0 ? Text(Worn, worn) : "")}";
        select_tog.Active = Data.curComposeSelectPosID == soul.DefSoulType;
    }
}

/// <summary>A suit to choose from.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulCompose", "SelectSuitItem_go")]
public sealed partial class DefSoulSelectSuitItem : IconRow
{
    [At] SceneObject select_tog;

    int suitID;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(suit_uw, IconType.Icon_defSoul);
        viewGO.OnTap(() =>
        {
            Data.curComposeSelectSuitID = (uint)suitID;
            DefSoulComposeItem.MaterialChanged.Raise();
        });
    }

    public void Init(int suit)
    {
        suitID = suit;
        icon.SetIconType((uint)suit * 1000 + 1, (UI_Icon _) => icon.DefSoulIcon!.SetQuatilyState(false));
        name_txt.Text = CfgMgr.Instance.GetMitamaSuitCfg(suit)?.suit_name ?? "";
        Refresh();
    }

    public void Refresh() => select_tog.Active = suitID == Data.curComposeSelectSuitID;
}

[Template("UI/DefenseSoulUI/DefenseSoulCompose")]
public partial class DefenseSoulComposeUIPanel : PanelBase;
