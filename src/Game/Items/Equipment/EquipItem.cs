namespace Bannerhall.Game;

/// <summary>
/// A piece or a treasure in a list. In the bag it leads to the workshop; where something is chosen for a hero it can be
/// put on, or found when the player doesn't have it yet.
/// </summary>
[Template("UI/EquipUI/EquipItem")]
public sealed partial class EquipItem : IconRow
{
    public enum OpenTheway { main_equip, wear_equip, baowu_equip }

    [At] Transform Mian_tr;
    [At("Mian_tr/Label_Name")] Label _labName;
    [At("Mian_tr/Label_attribute_key")] Label _labAttribute_key;
    [At("Mian_tr/Label_attribute_value")] Label _labAttribute_value;
    [At("Mian_tr/Label_state")] Label _labState;
    [At("Mian_tr/Button_go_btn")] SceneObject _button_go;
    [At("Mian_tr/Button_wear_btn")] SceneObject _button_wear;

    EquipUnit unit;
    OpenTheway theway;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    /// <summary>The piece is shown as something to look for: the player has none.</summary>
    bool IsWanted => unit.equipId == "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_equip);
        Icon.OnTap(ShowInfo);
        _button_go.OnTap(onClickOpendBtn);
        _button_wear.OnTap(() =>
        {
            if (IsWanted) Find();
            else Wear();
        });
    }

    /// <summary>A cell of the list that something is chosen from, with the headings that stand around it.</summary>
    public void Init(EquipPutUnit cell)
    {
        const float Step = 80, Above = 134, Below = -134;
        Mian_tr.Object.Active = !cell.isHide;
        if (cell.isHide) return;
        Init(cell.piece!, OpenTheway.wear_equip);
        Mian_tr.LocalPosition = new Vector3(0, -Step * cell.moveTimes, 0);
        Head(Tips03_tr, cell.isUpRecommend, isBelow: false, Below);
        Head(Tips02_tr, cell.isUpNoPut, cell.isDownNoPut, Below);
        Head(Tips_tr, cell.isUpHavePut, cell.isDownHavePut, cell.isDownNoPut ? Below - Step : Below);

        static void Head(SceneObject heading, bool isAbove, bool isBelow, float below)
        {
            heading.Active = isAbove || isBelow;
            heading.Transform.LocalPosition = heading.Transform.LocalPosition with { Y = isAbove ? Above : below };
        }
    }

    public void Init(EquipUnit piece, OpenTheway way)
    {
        const int Exchange = 60005, Bond = 40639, WornBy = 40011;
        (unit, theway) = (piece, way);
        icon.SetIconType(() =>
        {
            if (icon.EquipIcon is not { } shown) return;
            if (IsWanted) shown.Initialize(piece.id);
            else shown.Initialize(piece.equipId);
            shown.SetLevelState(!IsWanted, IsWanted ? 0 : -1);
            shown.SetRefineLevelState(!IsWanted, IsWanted ? 0 : -1);
        });
        JSUtil.SetNameStr(_labName, piece.config!.name, piece.Quatily);
        var isFood = piece.EquipType == EQUIP_TYPE.ET_ROBEXP;
        var lines = piece.attSumList;
        _labAttribute_key.Text = string.Join('\n', lines.Select(static line => line.key));
        _labAttribute_value.Text = string.Join('\n', lines.Select(static line => line.value));
        Detail_txt.Text = isFood ? piece.Describe : "";
        better_txt.Text = way == OpenTheway.wear_equip ? Compare(piece) : "";
        var wearer = Roster.GetHeroUnit(piece.heroId);
        _labState.Text = wearer != null ? Text(WornBy, wearer.name) : "";
        _button_go.Active = way == OpenTheway.main_equip && !isFood;
        _button_wear.Active = way == OpenTheway.wear_equip;
        Label_wear_txt.Text = Text(IsWanted ? Texts.FindMore : wearer != null ? Exchange : Texts.Wear);
        Label_refine.Text = way == OpenTheway.wear_equip && Roster.GetHeroUnit(Roster.CurSeleteHeroId) is { IsPlaced: true } hero
            && EquipData.BondItems(hero).Contains(piece.id)
            ? Text(Bond) : "";
    }

    /// <summary>What wearing it would change in the power of the line-up.</summary>
    static string Compare(EquipUnit piece)
    {
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero || piece.EquipType is < EQUIP_TYPE.ET_WEAPON or > EQUIP_TYPE.ET_RIGHT) return "";
        var change = (int)EquipData.PowerOfAllGained(hero, piece);
        return change > 0 ? JSUtil.GetGreenTxt(Text(Texts.ListedPower, $"+{change}")) : change < 0 ? JSUtil.GetRedTxt(Text(Texts.ListedPower, change)) : "";
    }

    NextEquipType ListInBag => unit.IsEquipment ? NextEquipType.NT_BagEquip : NextEquipType.NT_BagBaowu;

    void ShowInfo()
    {
        if (theway == OpenTheway.main_equip && unit.EquipType != EQUIP_TYPE.ET_ROBEXP)
            Screens.OpenEquipInfoFace(unit.equipId, ListInBag);
    }

    void onClickOpendBtn()
    {
        Data.NextType = ListInBag;
        EquipStrengthenFaceMdt.curOpenType = EquipStrengthenFaceMdt.ShowType.ST_streng;
        Data.CurSeleteEquipId = unit.equipId;
        Screens.OpenEquipStrengFace();
    }

    /// <summary>Two heroes exchange what they wear. Who gets nothing back isn't stripped without a question.</summary>
    void Wear()
    {
        const int leavesNothing = 60437;
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero) return;
        if (Roster.GetHeroUnit(unit.heroId) is { } wearer && string.IsNullOrEmpty(hero.wearEquip[(int)unit.EquipType]))
            Screens.OpenDialogFace(Text(leavesNothing, wearer.name), DialogType.Cancel_Sure, [() => Wear(hero)]);
        else Wear(hero);
    }

    void Wear(HeroUnit hero)
    {
        Data.ExpectChange(hero, unit);
        MsgEquip.Instance.ReqEquipPut(hero.id, unit.equipId);
        Screens.CloseEquipSeleteFace();
        Screens.CloseEquipInfoFace();
    }

    void Find()
    {
        if (unit.IsTreasure)
        {
            if (IsOpen(Function.Snatching, isTip: true)) Screens.OpenRobFace();
            return;
        }
        ZORUR.GameDataMgr.getwayData.id = unit.id;
        ZORUR.GameDataMgr.getwayData.AssinGotoData(EPropGetwayType.PGT_Equip, Data.CurSeleteEquipType);
        Screens.OpenPropGetwayFace();
    }
}
