namespace Bannerhall.Game;

/// <summary>One kind of goods or gems, or an empty slot behind the last one.</summary>
[Template("UI/Items/EquipFace", "BagItem")]
public sealed partial class BagItem : ItemBase
{
    [At("icon")]       SceneObject icon;
    [At("select_sp")]  Sprite select_sp;
    [At("Label_name")] Label LabName;

    InstanceIconItem InsIcon;

    public uint ID { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new InstanceIconItem(icon, IconType.Icon_goods);
        viewGO.OnTap(Choose);
    }

    public void Init(PropUnit? unit)
    {
        ID = unit?.id ?? 0;
        Mark((uint)ZORUR.GameDataMgr.propData.curPropID);
        icon.Active = LabName.Object.Active = unit != null;
        if (unit is not { config: { } row }) return;
        JSUtil.SetNameStr(LabName, row.name, row.level);
        InsIcon.SetIconType(unit.id, (UI_Icon _) => InsIcon.GoodsIcon!.SetGoodNum(JSUtil.NumToString(unit.num, 2)));
    }

    public void Mark(uint chosen) => select_sp.Object.Active = ID != 0 && ID == chosen;

    public override void OnDestroy()
    {
        InsIcon.OnDestroy();
        base.OnDestroy();
    }

    void Choose()
    {
        if (ID == 0) return;
        ZORUR.GameDataMgr.propData.curPropID = (int)ID;
        ZORUR.GameDataMgr.equipData.curPropID = ID;
        ZEventCenter.DispatchEvent(new ZEvent(PanelEventID.REFRESH_PROP));
    }
}
