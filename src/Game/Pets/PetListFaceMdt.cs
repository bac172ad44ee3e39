using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>The player's pets, and the chips of all kinds that new ones are composed from.</summary>
[Screen(PanelID.PetsFace, Field = "petListMdt")]
public sealed partial class PetListFaceMdt : MediatorBase<PetsUIPanel>
{
    const int PetTab = 0, ChipTab = 1;
    const int Page = 8;      // pets that show without scrolling

    int curTog;
    bool isFresh;
    ListRows<PetItem, PetUnit> pets;
    ListRows<PetChipItem> chips;

    public override int needPanelNum => 2;

    static PetsData Pets => ZORUR.GameDataMgr.petsData;

    /// <param name="tog">0 the pets, 1 their chips.</param>
    public void SetData(int tog) => curTog = tog;

    public override void OnInit()
    {
        pets = new(view.Wrap_petList_warp, view.PetItem_go, static (row, pet) => row.UpdateItem(pet));
        chips = new(view.Wrap_chipList_warp, view.PetIChiptem_go, static (row, i) => row.UpdateItem(Pets.petChipList[i]));
        view.Button_pet_go.OnTap(() => Choose(PetTab));
        view.Button_chip_go.OnTap(() => Choose(ChipTab));
        view.Button_gain_go.OnTap(static () => Screens.OpenCardFace(CardFaceMdt.CardToggle.PetGain));
        new NotifyItem(view.chip_dot.Object, NT_Pet_compose).Play();
        var growth = new NotifyItem(view.pet_dot.Object, NT_Pet_upLv);
        growth.AddCondition(NT_Pet_upStar);
        growth.AddCondition(NT_Pet_upTrian);
        growth.Play();
    }

    public override void OnOpen()
    {
        view.Panel_petList_pn.Depth = view.Panel_chipList_pn.Depth = view.depth + 1;
        While(open: MsgPet.Told, UpdatePanel);
        While(open: MsgProp.StockChanged, UpdatePanel);
        isFresh = !IsBack;      // who comes back from a screen above finds the lists as he left them
        UpdatePanel();
    }

    public override void OnDestroy() => chips.Clear();

    void Choose(int tab)
    {
        (curTog, isFresh) = (tab, true);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        var isPets = curTog == PetTab;
        view.Panel_petList_pn.Object.Active = isPets;
        view.Panel_chipList_pn.Object.Active = !isPets;
        view.Pet_SelectBtnBg_sp.Object.Active = isPets;
        view.PetChip_SelectBtnBg_sp.Object.Active = !isPets;
        view.places_go.Active = isPets && Pets.petList.Count <= Page;
        view.empty_txt.Object.Active = isPets && Pets.petList.Count == 0;
        view.Drag_dragScroll_drag.Target = (isPets ? view.Panel_petList_pn : view.Panel_chipList_pn).Get<ScrollView>();
        if (isPets) pets.Show(Pets.GetPetList(), isKept: !isFresh);
        else chips.Show(Pets.GetPetChipList().Count, isKept: !isFresh);
        isFresh = false;
    }
}

/// <summary>A pet of the player: a tap shows it, the button raises it.</summary>
[Template("UI/PetsUI/PetsFace", "PetItem_go")]
public sealed partial class PetItem : PetItemBase
{
    [At("Obj_offse/Obj_iconPos/Sprite_redPointTip")] SceneObject redPoint;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Advance_btn.OnTap(() => Open(PetUpgrowFaceMdt.PetToggle.upLv));
    }

    public override void UpdateItem(PetUnit? pet)
    {
        base.UpdateItem(pet);
        if (pet == null) return;
        var follows = pet.FollowHeroId != 0;
        redPoint.Active = follows && ZORUR.GameDataMgr.petsData.CanGrow(pet);
        AttachName_lb.Object.Active = follows;
        AttachName_lb.Text = follows ? Roster.GetHeroUnit(pet.FollowHeroId)?.name ?? "" : "";
    }

    public override void OnClickGotoBtn(SceneObject tapped) => Open(PetUpgrowFaceMdt.PetToggle.infor);

    void Open(PetUpgrowFaceMdt.PetToggle tab) => Screens.OpenPetUpgrowFace(petUt!.UiId, tab, 0);
}

/// <summary>A kind of pets and the chips that the player has of it.</summary>
[Template("UI/PetsUI/PetsFace", "PetIChiptem_go")]
public sealed partial class PetChipItem : IconRow
{
    const int Compose = 5304;

    [At("Obj_offse/Obj_iconPos")] SceneObject iconPlace;
    [At("Obj_offse/Obj_iconPos/Sprite_redPointTip")] SceneObject redPoint;
    [At("Obj_offse/Label_name")] Label labelName;
    [At("Obj_offse/Sprite_numBg/Label_num")] Label labelChipNum;
    [At("Obj_offse/Sprite_numBg/Sprite_num_foreground")] Sprite spriteChipNum;
    [At("Obj_offse/Button_operation")] SceneObject button;
    [At("Obj_offse/Button_operation/Label")] Label labelBtnname;

    JSCPetsCfg petCfg;
    bool isCompose;
    int composed;      // the kind that was asked for: the row may show another one by now
    PetUnit[] old = [];      // who was there before: a refused request brings nobody

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_pet);
        button.OnTap(OnClickBtn);
        SpriteBG.OnTap(() => Screens.OpenPetLookInfoFace(petCfg, 0));
    }

    public void UpdateItem(JSCPetsCfg cfg)
    {
        petCfg = cfg;
        icon.SetIconType((uint)cfg.id);
        PetsData.SetPetName(labelName, cfg.name, cfg.quatily, cfg.train_level);
        var held = PetsData.Held(cfg.compose_chipId);
        labelChipNum.Text = $"{held}/{cfg.compose_chip_num}";
        spriteChipNum.FillAmount = held / (float)cfg.compose_chip_num;
        isCompose = ZORUR.GameDataMgr.petsData.CanCompose(cfg);
        labelBtnname.Text = Text(isCompose ? Compose : Texts.Sources);
        redPoint.Active = isCompose;
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(MsgPet.Told, ResCompose);
        base.OnDestroy();
    }

    void OnClickBtn()
    {
        if (!isCompose)
        {
            Screens.OpenPropGetwayFace(petCfg.compose_chipId, petCfg.compose_chip_num);
            return;
        }
        (composed, old) = (petCfg.id, [.. ZORUR.GameDataMgr.petsData.petList]);
        ZEventCenter.AddEventListener(MsgPet.Told, ResCompose);
        MsgPet.Instance.ReqComposePet((uint)petCfg.id);
    }

    /// <summary>The pet that has just come; news of others are not for this row.</summary>
    void ResCompose(string id)
    {
        if (ZORUR.GameDataMgr.petsData.GetPetUnit(id) is not { } pet) return;
        if (pet.ItemId != composed || old.Contains(pet)) return;
        ZEventCenter.RemoveEventListener(MsgPet.Told, ResCompose);
        Screens.OpenPetComposeFace(pet);
    }
}

[Template("UI/PetsUI/PetsFace")]
public partial class PetsUIPanel : PanelBase
{
    [At("GridTag/Button_pet_go/bg_sp")] public Sprite Pet_SelectBtnBg_sp;
    [At("GridTag/Button_chip_go/bg_sp")] public Sprite PetChip_SelectBtnBg_sp;
    [At] public DragScroll Drag_dragScroll_drag;
}
