using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

/// <summary>Chooses what goes into the furnace: up to five things to resolve, or one that begins anew.</summary>
[Screen(PanelID.RecoverySelectFace, "RecoverySelectFace")]
public sealed partial class RecoverySelectMdt : MediatorBase<RecoverySelectView>
{
    const int Chosen = 2223, ChosenPets = 5320;

    ListRows<EquipReItem> equipRows;
    ListRows<GodEquipReItem> weaponRows;
    ListRows<PetResolveItem> petRows;
    ListRows<HeroReItem> heroRows;
    ListRows<TreasureReItem> treasureRows;
    ListRows<PetBeRebornItem> grownPetRows;
    List<EquipUnit> pieces = [];
    List<GodEquipReUnit> weapons = [];
    List<PetUnit> pets = [];
    List<HeroUnit> heroes = [];

    public override int needPanelNum => 4;

    static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    public override void OnInit()
    {
        equipRows = new(view.MUI_EquipItem_warp, view.EquipReItem, (row, i) => row.Init(pieces[i]));
        weaponRows = new(view.MUI_GodEquip_warp, view.GodEquipReItem, (row, i) => row.Init(weapons[i]));
        petRows = new(view.MUI_PetResolve_warp, view.PetResolveItem, (row, i) => row.UpdateItem(pets[i]));
        heroRows = new(view.MUI_HeroItem_warp, view.HeroReItem, (row, i) => row.Init(heroes[i]));
        treasureRows = new(view.MUI_TreasureItem_warp, view.TreasureReItem, (row, i) => row.Init(pieces[i]));
        grownPetRows = new(view.MUI_PetBeReborn_warp, view.PetBeRebornItem, (row, i) => row.UpdateItem(pets[i]));
        view.Back_btn.OnTap(Screens.CloseRecoverySelectFace);
        view.Button_sure_btn.OnTap(Screens.CloseRecoverySelectFace);
        view.Button_GetAll_btn.OnTap(OnGetAllClick);
    }

    public override void OnOpen()
    {
        view.Panel_Item_pn.Depth = view.Panel_Equip_pn.Depth = view.depth + 1;
        var isSeveral = Data.recoveryType is RecoveryType.Equip or RecoveryType.GodEquip or RecoveryType.Pet_resolve;
        view.Panel_Equip_pn.Object.Active = view.Obj_Equip_go.Active = isSeveral;
        view.Panel_Item_pn.Object.Active = !isSeveral;
        foreach (var list in view.Panel_Equip_pn.Transform.Children.Concat(view.Panel_Item_pn.Transform.Children)) list.Object.Active = false;
        ShowList(isKept: false);
    }

    public override void OnClose() => Screens.recoveryFaceMdt?.RefreshFace();

    public void RefreshEquipNum()
    {
        var (title, count) = Data.recoveryType switch
        {
            RecoveryType.Pet_resolve => (ChosenPets, Data.GetCurSeleteResolvePetList().Count),
            RecoveryType.Equip => (Chosen, Data.GetCurSeleteEquipUnitList().Count),
            _ => (Chosen, Data.GetCurSeleteGodEquipList().Count),
        };
        view.Obj_seleteNum_txt.Text = $"{Text(title)} {count}/{RecoveryRules.Places}";
    }

    void ShowList(bool isKept)
    {
        switch (Data.recoveryType)
        {
            case RecoveryType.Equip: Show(equipRows, view.MUI_EquipItem_warp, (pieces = GetEquipList()).Count); break;
            case RecoveryType.GodEquip: Show(weaponRows, view.MUI_GodEquip_warp, (weapons = Bag.GetGodEquipSptList()).Count); break;
            case RecoveryType.Pet_resolve: Show(petRows, view.MUI_PetResolve_warp, (pets = ZORUR.GameDataMgr.petsData.GetPetList_resolve()).Count); break;
            case RecoveryType.Hero: Show(heroRows, view.MUI_HeroItem_warp, (heroes = Data.GetHeroList()).Count); break;
            case RecoveryType.Treasure: Show(treasureRows, view.MUI_TreasureItem_warp, (pieces = GetBaowuList()).Count); break;
            case RecoveryType.EquipReborn: Show(treasureRows, view.MUI_TreasureItem_warp, (pieces = GetEquipRebornList()).Count); break;
            case RecoveryType.Pet_beReborn:
                Show(grownPetRows, view.MUI_PetBeReborn_warp, (pets = ZORUR.GameDataMgr.petsData.GetPetList_beReborn()).Count);
                break;
        }
        RefreshEquipNum();

        void Show<T>(ListRows<T> rows, WrapContent list, int count) where T : ItemBase, new()
        {
            list.Object.Active = true;
            rows.Show(count, isKept);
        }
    }

    /// <summary>The first five, instead of what was chosen before.</summary>
    void OnGetAllClick()
    {
        switch (Data.recoveryType)
        {
            case RecoveryType.Equip: Data.CurSeleteEquipList = GetAllGetEquipList(); break;
            case RecoveryType.GodEquip: Data.CurSeleteGodEquipList = Data.GetAllGetGodEquipList(); break;
            case RecoveryType.Pet_resolve:
                Data.Clear(RecoveryType.Pet_resolve);
                Data.GetAllGetResolvePetList().CopyTo(Data.CurSeleteResolvePetList, 0);
                break;
        }
        ShowList(isKept: true);
    }
}

/// <summary>A hero who can begin anew.</summary>
[Template("UI/Items/RecoverySelectFace", "HeroReItem")]
public sealed partial class HeroReItem : IconRow
{
    const int LevelText = 2222;

    uint id;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_hero);
        Button_Select.OnTap(() =>
        {
            MsgHero.Instance.ReqHeroInfo(id);      // the preview needs to know everything about him
            if (Roster.GetHeroUnit(id)?.godEquipUnit is { awakenLv: > 0 }) MsgGodEquip.Instance.ReqRefineInfo(id);
            ZORUR.GameDataMgr.recoveryData.CurSeleteHeroID = id;
            Screens.CloseRecoverySelectFace();
        });
    }

    public void Init(HeroUnit hero)
    {
        id = hero.id;
        icon.SetIconType(id);
        Label_Name.Text = hero.NameQty;
        Label_Lv.Text = Text(LevelText, hero.lv);
        Label_Type.Text = hero.HeroTypeStr;
    }
}

/// <summary>A piece of equipment or a treasure that can begin anew.</summary>
[Template("UI/Items/RecoverySelectFace", "TreasureReItem")]
public sealed partial class TreasureReItem : IconRow
{
    string equipId = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_equip);
        Button_Select.OnTap(OnCheck);
    }

    public void Init(EquipUnit piece)
    {
        equipId = piece.equipId;
        icon.ShowPiece(piece);
        JSUtil.SetNameStr(Label_Name, piece.config!.name, piece.Quatily);
        var lines = piece.attSumList;
        Label_AttKey.Text = string.Join('\n', lines.Select(static line => line.key));
        Label_AttValue.Text = string.Join('\n', lines.Select(static line => line.value));
    }

    void OnCheck()
    {
        var data = ZORUR.GameDataMgr.recoveryData;
        if (data.recoveryType == RecoveryType.Treasure) data.CurSeleteTreasureID = equipId;
        else data.CurSeleteEquipRebornID = equipId;
        Screens.CloseRecoverySelectFace();
    }
}

/// <summary>One of up to five things that are resolved together, ticked when it is chosen.</summary>
public abstract partial class TickedRow : IconRow
{
    [At] protected SceneObject Icon;
    [At] protected Label Label_Name, Label_Info;
    [At] SceneObject Sprite_check;

    protected static RecoveryData Data => ZORUR.GameDataMgr.recoveryData;

    /// <summary>The place it was put into; -1 for none.</summary>
    protected abstract int Place { get; }
    protected abstract bool IsFree(int place);
    protected abstract void Put(int place);
    protected abstract void Take(int place);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(OnCheck);
    }

    protected void ShowCheck() => Sprite_check.Active = Place >= 0;

    /// <summary>Takes the next free place from the one the player tapped on.</summary>
    void OnCheck()
    {
        if (Place is >= 0 and var taken) Take(taken);
        else if (Enumerable.Range(Data.index, RecoveryRules.Places).Select(static place => place % RecoveryRules.Places)
            .FirstOrDefault(IsFree, -1) is >= 0 and var free) Put(free);
        else Say(Texts.FiveAtMost);
        ShowCheck();
        Screens.recoverySelectMdt?.RefreshEquipNum();
    }
}

/// <summary>A single divine weapon.</summary>
[Template("UI/Items/RecoverySelectFace", "GodEquipReItem")]
public sealed class GodEquipReItem : TickedRow
{
    GodEquipReUnit piece = new();

    protected override int Place => Array.FindIndex(Data.CurSeleteGodEquipList, piece.Is);
    protected override bool IsFree(int place) => Data.CurSeleteGodEquipList[place].id == 0;
    protected override void Put(int place) => Data.CurSeleteGodEquipList[place] = piece;
    protected override void Take(int place) => Data.CurSeleteGodEquipList[place] = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_goods);
    }

    public void Init(GodEquipReUnit weapon)
    {
        piece = weapon;
        var item = Bag.GetPropUnitInCfg(weapon.id, 0);
        icon.SetIconType(weapon.id);
        JSUtil.SetNameStr(Label_Name, item.config?.name ?? "", item.Quatily);
        Label_Info.Text = item.Describe;
        ShowCheck();
    }
}

/// <summary>A piece of equipment.</summary>
[Template("UI/Items/RecoverySelectFace", "EquipReItem")]
public sealed class EquipReItem : TickedRow
{
    string equipId = "";

    protected override int Place => Array.IndexOf(Data.CurSeleteEquipList, equipId);
    protected override bool IsFree(int place) => Data.CurSeleteEquipList[place] == "";
    protected override void Put(int place) => Data.CurSeleteEquipList[place] = equipId;
    protected override void Take(int place) => Data.CurSeleteEquipList[place] = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_equip);
    }

    public void Init(EquipUnit piece)
    {
        equipId = piece.equipId;
        icon.ShowPiece(piece);
        JSUtil.SetNameStr(Label_Name, piece.config!.name, piece.Quatily);
        Label_Info.Text = string.Join("  ", piece.attSumList.Select(static line => $"{line.key} {line.value}"));
        ShowCheck();
    }
}

[Template("UI/Items/RecoverySelectFace")]
public partial class RecoverySelectView : PanelBase;
