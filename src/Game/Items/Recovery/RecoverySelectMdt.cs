using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>Chooses the hero, or up to five divine weapons, that go into the furnace.</summary>
public sealed class RecoverySelectMdt : MediatorBase<RecoverySelectView>
{
    const int Chosen = 2223;

    ListRows<HeroReItem> heroRows;
    ListRows<GodEquipReItem> weaponRows;
    List<HeroUnit> heroes = [];
    List<GodEquipReUnit> weapons = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.RecoverySelectFace);

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    public override void OnInit()
    {
        heroRows = new(view.MUI_HeroItem_warp, view.HeroReItem, (row, i) => row.Init(heroes[i]));
        weaponRows = new(view.MUI_GodEquip_warp, view.GodEquipReItem, (row, i) => row.Init(weapons[i], RefreshEquipNum));
        view.Back_btn.OnTap(ZORUR.FaceCenter.CloseRecoverySelectFace);
        view.Button_sure_btn.OnTap(ZORUR.FaceCenter.CloseRecoverySelectFace);
        view.Button_getAll_btn.OnTap(() =>
        {
            Data.CurSeleteGodEquipList = Data.GetAllGetGodEquipList();
            weaponRows.Show(weapons.Count, isKept: true);
            RefreshEquipNum();
        });
    }

    public override void OnOpen()
    {
        view.Panel_Item_pn.Depth = view.Panel_Equip_pn.Depth = view.depth + 1;
        var isHero = Data.recoveryType == RecoveryType.Hero;
        view.Panel_Item_pn.Object.Active = isHero;
        view.Panel_Equip_pn.Object.Active = view.Obj_Equip_go.Active = !isHero;
        if (isHero) heroRows.Show((heroes = Data.GetHeroList()).Count);
        else weaponRows.Show((weapons = ZORUR.GameDataMgr.propData.GetGodEquipSptList()).Count);
        RefreshEquipNum();
    }

    public override void OnClose() => ZORUR.FaceCenter.recoveryFaceMdt?.RefreshFace();

    public override void OnDestroy()
    {
        heroRows.Clear();
        weaponRows.Clear();
    }

    public void RefreshEquipNum() => view.Obj_seleteNum_txt.Text = $"{JSUtil.FormatUIString(Chosen)} {Data.GetCurSeleteGodEquipList().Count}/{Places}";
}

/// <summary>A hero who can begin anew.</summary>
[Template("UI/Items/RecoverySelectFace", "HeroReItem")]
public sealed partial class HeroReItem : IconRow
{
    const int LevelText = 2222;

    [At("Icon")]          SceneObject Icon;
    [At("Label_Name")]    Label Label_Name;
    [At("Label_Lv")]      Label Label_Lv;
    [At("Label_Type")]    Label Label_Type;
    [At("Button_Select")] SceneObject Button_Select;

    uint id;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_hero);
        Button_Select.OnTap(() =>
        {
            MsgHero.Instance.ReqHeroInfo(id);      // the preview needs to know everything about him
            ZORUR.GameDataMgr.recoveryData.CurSeleteHeroID = id;
            ZORUR.FaceCenter.CloseRecoverySelectFace();
        });
    }

    public void Init(HeroUnit hero)
    {
        id = hero.id;
        icon.SetIconType(id);
        Label_Name.Text = hero.NameQty;
        Label_Lv.Text = JSUtil.FormatUIString(LevelText, hero.lv);
        Label_Type.Text = hero.HeroTypeStr;
    }
}

/// <summary>A single divine weapon, ticked when it is chosen.</summary>
[Template("UI/Items/RecoverySelectFace", "GodEquipReItem")]
public sealed partial class GodEquipReItem : IconRow
{
    const int AllTaken = 40100;

    [At("Icon")]                         SceneObject Icon;
    [At("Label_Name")]                   Label Label_Name;
    [At("Label_Info")]                   Label Label_Info;
    [At("Sprite_gouxuan/Sprite_check")]  SceneObject Sprite_check;

    GodEquipReUnit piece;
    Action changed;

    static GodEquipReUnit[] Chosen => ZORUR.GameDataMgr.recoveryData.CurSeleteGodEquipList;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_goods);
        viewGO.OnTap(OnCheck);
    }

    public void Init(GodEquipReUnit weapon, Action changed)
    {
        (piece, this.changed) = (weapon, changed);
        var item = ZORUR.GameDataMgr.propData.GetPropUnitInCfg(weapon.id, 0);
        icon.SetIconType(weapon.id);
        JSUtil.SetNameStr(Label_Name, item.config?.name ?? "", item.Quatily);
        Label_Info.Text = item.Describe;
        Sprite_check.Active = Array.Exists(Chosen, piece.Is);
    }

    /// <summary>Takes the next free place from the one the player tapped on.</summary>
    void OnCheck()
    {
        var at = Array.FindIndex(Chosen, piece.Is);
        if (at >= 0) Chosen[at] = new GodEquipReUnit();
        else
        {
            var first = ZORUR.GameDataMgr.recoveryData.index;
            at = Enumerable.Range(first, Places).Select(static place => place % Places).FirstOrDefault(static place => Chosen[place].id == 0, -1);
            if (at >= 0) Chosen[at] = piece;
            else FloatTextMgr.Show(JSUtil.FormatUIString(AllTaken));
        }
        Sprite_check.Active = Array.Exists(Chosen, piece.Is);
        changed();
    }
}

[Template("UI/Items/RecoverySelectFace")]
public partial class RecoverySelectUIPanel : PanelBase
{
    [At]                   public SceneObject Back_btn;
    [At("Panel_Item_pn")]  public Panel Panel_Item_pn;
    [At("Panel_Item_pn/MUI_HeroItem_warp")] public WrapContent MUI_HeroItem_warp;
    [At("Panel_Equip_pn")] public Panel Panel_Equip_pn;
    [At("Panel_Equip_pn/MUI_GodEquip_warp")] public WrapContent MUI_GodEquip_warp;
    [At("Obj_Equip_go")]   public SceneObject Obj_Equip_go;
    [At("Obj_Equip_go/Obj_seleteNum_txt")] public Label Obj_seleteNum_txt;
    [At("Obj_Equip_go/Button_sure_btn")]   public SceneObject Button_sure_btn;
    [At("Obj_Equip_go/Button_getAll_btn")] public SceneObject Button_getAll_btn;
    [At]                   public SceneObject HeroReItem;
    [At]                   public SceneObject GodEquipReItem;
}

public sealed class RecoverySelectView : RecoverySelectUIPanel;

partial class FaceCenter
{
    public RecoverySelectMdt? recoverySelectMdt;
    public void OpenRecoverySelectFace() => Open(ref recoverySelectMdt);
    public void CloseRecoverySelectFace() => Close(recoverySelectMdt);
}
