namespace Bannerhall.Game;

/// <summary>The hero chips of the bag; a tap asks how many of them go into the furnace.</summary>
[Screen(PanelID.RecoveryChipFace, "RecoveryChipFace")]
public sealed partial class RecoveryChipMdt : MediatorBase<RecoveryChipView>
{
    const int Columns = 5, Slots = 20;

    ListRows<RecoveryChipItem> rows;
    List<PropUnit> chipUnitList = [];

    public override int needPanelNum => 4;

    public override void OnInit()
    {
        rows = new(view.MUI_Chip_warp, view.RecoveryChipItem, (row, i) => row.UpdateView(i < chipUnitList.Count ? chipUnitList[i] : null));
        view.Close_btn.OnTap(Screens.CloseRecoveryChipFace);
    }

    public override void OnOpen()
    {
        view.Panel_Chip_pn.Depth = view.depth + 1;
        While(open: MsgProp.StockChanged, () => ShowChips(isKept: true));
        ShowChips(isKept: false);
    }

    /// <summary>Those that the line-up still grows with stand at the end.</summary>
    void ShowChips(bool isKept)
    {
        chipUnitList = [.. Bag.GetHeroChipList().OrderBy(static chip => TeamNeeds.SpareChips(chip) == 0)];
        rows.Show(Math.Max(Slots, (chipUnitList.Count + Columns - 1) / Columns * Columns), isKept);
    }

    public override void OnClose() => Screens.recoveryFaceMdt?.RefreshFace();
}

/// <summary>Chips of one hero, or an empty slot behind the last ones.</summary>
[Template("UI/Items/RecoveryChipFace", "RecoveryChipItem")]
public sealed partial class RecoveryChipItem : IconRow
{
    const string Fights = "jiaobiao_sz", Reserve = "jiaobiao_yj";

    [At] SceneObject propIcon;

    PropUnit? chip;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(propIcon, IconType.Icon_goods);
        viewGO.OnTap(OnOpenUseFace);
    }

    public void UpdateView(PropUnit? unit)
    {
        chip = unit;
        propIcon.Active = unit != null;
        var mark = unit == null ? "" : Roster.CheckHeroInFightOrResceu((uint)unit.HeroId, SlotState.InFight)
            ? Fights
            : Roster.CheckHeroInFightOrResceu((uint)unit.HeroId, SlotState.Resceu) ? Reserve : "";
        (state_sp.Object.Active, state_sp.SpriteName) = (mark != "", mark);
        if (unit != null) icon.SetIconType(unit.id, (UI_Icon _) => icon.GoodsIcon!.SetGoodNum(unit.num));
    }

    void OnOpenUseFace()
    {
        if (chip == null) return;
        (Bag.usingPropFaceType, Bag.curPropID) = (UsingPropFaceType.Resolve, (int)chip.id);
        Screens.OpenUsingpropFace();
    }
}

[Template("UI/Items/RecoveryChipFace")]
public partial class RecoveryChipUIPanel : PanelBase;

public sealed class RecoveryChipView : RecoveryChipUIPanel;
