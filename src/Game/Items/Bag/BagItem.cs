namespace Bannerhall.Game;

/// <summary>One kind of goods, or an empty slot behind the last one. The chosen one can be used right here.</summary>
[Template("UI/Items/EquipFace", "BagItem")]
public partial class BagItem : IconRow
{
    public static readonly GameEvent Chosen = new(PanelEventID.REFRESH_PROP);

    [At("icon")] SceneObject place;
    [At("Label_name")] Label LabName;
    [At("Button_use")] SceneObject BtnUsing;
    [At("Button_use/Label_but")] Label LabButFont;

    protected PropUnit? unit;

    public uint ID => unit?.id ?? 0;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(place, IconType.Icon_goods);
        viewGO.OnTap(Choose);
        BtnUsing.OnTap(ClickEvent);
    }

    public void Init(PropUnit? stack)
    {
        unit = stack;
        place.Active = stack != null;
        Mark((uint)Bag.curPropID);
        if (stack is not { config: { } row }) return;
        JSUtil.SetNameStr(LabName, row.name, row.level);
        LabButFont.Text = Text(stack.jump != 0 ? Texts.GoAndUse : Texts.Use);
        icon.SetIconType(stack.id, (UI_Icon _) => icon.GoodsIcon!.SetGoodNum(JSUtil.NumToString(stack.num, 2)));
    }

    /// <summary>The name of the chosen one stands beside the list: its button takes the place.</summary>
    public void Mark(uint chosen)
    {
        var isChosen = select_sp.Object.Active = ID != 0 && ID == chosen;
        BtnUsing.Active = isChosen && EquipFaceMdt.CanAct(unit!);
        LabName.Object.Active = unit != null && !BtnUsing.Active;
    }

    protected virtual void ClickEvent() => Screens.equipFaceMdt?.Use(unit!, isOnePouch: true);

    void Choose()
    {
        if (ID == 0) return;
        Bag.curPropID = (int)ID;
        ZORUR.GameDataMgr.equipData.curPropID = ID;
        Chosen.Raise();
    }
}

/// <summary>One kind of gems. They are used where equipment is.</summary>
public sealed class OrnamentItem : BagItem
{
    protected override void ClickEvent() => ZORUR.GameDataMgr.faceGotoData.FaceGoto(unit!.jump);
}
