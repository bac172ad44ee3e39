namespace Bannerhall.Game;

/// <summary>One kind of goods or gems, or an empty slot behind the last one.</summary>
[Template("UI/Items/EquipFace", "BagItem")]
public sealed partial class BagItem : IconRow
{
    [At("icon")]       SceneObject place;
    [At("select_sp")]  Sprite select_sp;
    [At("Label_name")] Label LabName;

    public uint ID { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(place, IconType.Icon_goods);
        viewGO.OnTap(Choose);
    }

    public void Init(PropUnit? unit)
    {
        ID = unit?.id ?? 0;
        Mark((uint)ZORUR.GameDataMgr.propData.curPropID);
        place.Active = LabName.Object.Active = unit != null;
        if (unit is not { config: { } row }) return;
        JSUtil.SetNameStr(LabName, row.name, row.level);
        icon.SetIconType(unit.id, (UI_Icon _) => icon.GoodsIcon!.SetGoodNum(JSUtil.NumToString(unit.num, 2)));
    }

    public void Mark(uint chosen) => select_sp.Object.Active = ID != 0 && ID == chosen;

    void Choose()
    {
        if (ID == 0) return;
        ZORUR.GameDataMgr.propData.curPropID = (int)ID;
        ZORUR.GameDataMgr.equipData.curPropID = ID;
        ZEventCenter.DispatchEvent(new ZEvent(PanelEventID.REFRESH_PROP));
    }
}
