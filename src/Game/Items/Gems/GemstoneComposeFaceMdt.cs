namespace Bannerhall.Game;

/// <summary>Several gems of a kind become one of the next level. All gems stand at the right; the chosen one's recipe is drawn around what it brings.</summary>
[Screen(PanelID.GemstoneComposeoFace)]
public sealed partial class GemstoneComposeFaceMdt : MediatorBase<GemstoneComposeFaceView>, IZUpdate
{
    const float buttonCD = 1.2f, Burst = 0.5f;      // seconds
    const int Columns = 3, LeastCells = 15;
    const int CanMake = 40839, NoGem = 40841, TooFewGems = 40842, NoMaterial = 40877;

    ListRows<GemstoneItem> cells;
    List<PropUnit> held = [];
    InstanceIconItem mainIcon = new();
    (SceneObject Place, InstanceIconItem Icon, SceneObject Effect)[] recipe = [];

    /// <summary>The chosen gem; null while there is none.</summary>
    GemstoneUnit? unit;
    uint extraNum;
    int composeMinNum;
    bool isButtonCD;
    float CDtime;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnInit()
    {
        cells = new(view.Wrap_Gemstone_go, (cell, i) => cell.Init(i < held.Count ? (int)held[i].id : 0, EQUIP_GEMSTONE_TYPE.COMPOSE));
        mainIcon = new InstanceIconItem(view.MainIcon_go, IconType.Icon_goods);
        recipe = [.. view.IconOthers_go.Transform.Children.Select(static place =>
            (place.Object, new InstanceIconItem(place.Object, IconType.Icon_goods), place.Object.Find("ComposeEffect")!))];
        view.Compose_btn.OnTap(() => Compose(isAll: false));
        view.OneKeyCompose_btn.OnTap(() => Compose(isAll: true));
        view.Close_sp.OnTap(Screens.CloseGemstoneComposeFace);
        view.GemstoneInfo_go.OnTap(static () => Say(Texts.AboutGemMaster));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        SetButtonNormal();
        view.GemstoneBag_pn.Depth = view.depth + 1;
        foreach (var (_, _, effect) in recipe) effect.Active = false;
        UpdateFace(isKept: false);
        While(open: GemstoneItem.Chosen, () => UpdateFace(isKept: true));
        While(open: MsgEquip.GemComposed, PlayEffect);
        While(open: MsgProp.StockChanged, () =>
        {
            if (unit == null || Data.CurSeleteGemstoneID != 0) UpdateFace(isKept: true);      // else it is being composed, and melts first
        });
    }

    public override void OnDestroy() => (recipe, unit) = ([], null);

    /// <summary>A moment after a request the buttons can be used again.</summary>
    public void ZUpdate()
    {
        if (!isButtonCD) return;
        CDtime += RunningGame.Current.Clock.Delta;
        if (CDtime >= buttonCD) SetButtonNormal();
    }

    /// <param name="isKept">Leaves the list where the player has scrolled it to.</param>
    void UpdateFace(bool isKept)
    {
        ShowGems(isKept);
        view.ComposeEffectBao_go.Active = false;
        unit = Data.CurSeleteGemstoneID == 0 ? null : Bag.GetPropUnitInCfg((uint)Data.CurSeleteGemstoneID, 0) as GemstoneUnit;
        composeMinNum = 0;
        view.MainIcon_go.Active = view.AttAdd_txt.Object.Active = unit != null;
        view.no_gem_txt.Object.Active = unit == null;
        if (unit is { gemCfg: { } row }) ShowRecipe(unit, row);
        else foreach (var (place, _, _) in recipe) place.Active = false;
        view.OneKeyCompose_txt.Object.Active = composeMinNum > 0;
    }

    void ShowGems(bool isKept)
    {
        held = Bag.GetGemstoneList(null);
        cells.Show(GemstoneItem.Cells(held.Count, Columns, LeastCells), isKept);
    }

    void ShowRecipe(GemstoneUnit gem, JSCEquipGemCfg row)
    {
        mainIcon.SetIconType((uint)row.next_level_id, (UI_Icon _) => mainIcon.GoodsIcon!.SetName(true));
        var hasExtra = row.extra_items > 0;
        extraNum = hasExtra ? Bag.GetPropUnitCount((uint)row.extra_items) : 0;
        var count = row.levelup_cost + (hasExtra ? 1 : 0);
        var turn = count switch { 4 => MathF.PI / 4, 6 => MathF.PI / 6, _ => 0 };
        for (var i = 0; i < recipe.Length; i++)
        {
            var (place, icon, _) = recipe[i];
            place.Active = i < count;
            if (i >= count) continue;
            place.Transform.LocalPosition = GemstoneIconItem.OnCircle(i, count, turn);
            var isExtra = hasExtra && i == 0;
            var isThere = isExtra ? extraNum >= row.extra_items_count : i - (hasExtra ? 1 : 0) < gem.num;
            icon.SetIconType(isExtra ? (uint)row.extra_items : gem.id, (UI_Icon _) =>
            {
                icon.GoodsIcon!.SetName(true);
                icon.GoodsIcon.SetColor(isThere);
                icon.GoodsIcon.SetGoodNum(isExtra ? $"{row.extra_items_count}" : "");
            });
        }
        composeMinNum = (int)gem.num / Math.Max(1, row.levelup_cost);
        if (hasExtra) composeMinNum = Math.Min(composeMinNum, (int)extraNum / Math.Max(1, row.extra_items_count));
        view.OneKeyCompose_txt.Text = Text(CanMake, composeMinNum, Bag.GetPropUnitInCfg((uint)row.next_level_id, 0).Name);
        view.AttAdd_txt.Text = gem.GetGamstoneAttAddStr();
    }

    void Compose(bool isAll)
    {
        var row = unit?.gemCfg;
        var missing = row == null ? NoGem : row.levelup_cost >= 0 && unit!.num < row.levelup_cost
            ? TooFewGems
            : row.extra_items > 0 && extraNum < row.extra_items_count ? NoMaterial : 0;
        if (missing != 0)
        {
            PropData.TellMissing(missing, missing == NoMaterial ? row!.extra_items : (int)(unit?.id ?? 0));
            return;
        }
        MsgEquip.Instance.ReqEquipGemstoneCompose(unit!.id, isAll ? (uint)composeMinNum : 1);
        Data.CurSeleteGemstoneID = 0;
        SetButtonDisabled();
    }

    /// <summary>The gems melt, then the new ones are shown.</summary>
    void PlayEffect()
    {
        foreach (var (_, _, effect) in recipe) effect.Active = true;
        After(MsgEquip.Melting, () =>
        {
            foreach (var (_, _, effect) in recipe) effect.Active = false;
            view.ComposeEffectBao_go.Active = true;
            After(Burst, () => UpdateFace(isKept: false));
        });
    }

    void SetButtonDisabled() => SetButtons(isEnable: false);
    void SetButtonNormal() => SetButtons(isEnable: true);

    void SetButtons(bool isEnable)
    {
        (isButtonCD, CDtime) = (!isEnable, 0);
        JSUtil.SetButtonState(view.Compose_btn.Object, isEnable);
        JSUtil.SetButtonState(view.OneKeyCompose_btn.Object, isEnable);
    }
}

[Template("UI/EquipUI/GemstoneComposeFace")]
public partial class GemstoneComposeUIPanel : PanelBase;

public sealed class GemstoneComposeFaceView : GemstoneComposeUIPanel;
