namespace Bannerhall.Game;

/// <summary>Chooses the pet that follows a hero: free ones first, below them those that follow somebody else.</summary>
[Screen(PanelID.PetSeleteWearListFace, Field = "petSeleteWearListMdt")]
public sealed partial class PetSeleteWearListFaceMdt : MediatorBase<PetsSeleteWearListUIPanel>
{
    const int Columns = 2;

    List<PetUnit> petList = [];
    List<PetUnit?> shown = [];
    ListRows<PetWearItem> rows;

    /// <summary>Pets that follow a hero are left out. It stays as the player has chosen it.</summary>
    bool isHideWearPet;

    /// <summary>Where those begin.</summary>
    int firstFightIndex;

    public override int needPanelNum => 2;

    public void SetData(List<PetUnit> pets)
    {
        petList = pets;
        petList.Sort(static (a, b) => (b.PetState, b.Power, b.cfg.intel, a.ItemId).CompareTo((a.PetState, a.Power, a.cfg.intel, b.ItemId)));
    }

    /// <summary>The free pets fill whole lines, with an empty place at the end when need be.</summary>
    public List<PetUnit?> GetPetList()
    {
        List<PetUnit?> list = [.. petList.Where(static pet => pet.PetState == PET_STATE.PS_FREE)];
        if (list.Count % Columns != 0) list.Add(null);
        firstFightIndex = list.Count;
        if (!isHideWearPet) list.AddRange(petList.Where(static pet => pet.PetState == PET_STATE.PS_FIGHTING));
        return list;
    }

    public override void OnInit()
    {
        rows = new(view.Wrap_list_warp, view.PetItem_go, (row, i) =>
        {
            row.UpdateItem(shown[i]);
            if (shown[i] is { } pet) row.SetHeroTypeTipState(pet.PetState, i == 0 || i == firstFightIndex, firstFightIndex != 0);
        });
        view.Button_Close_go.OnTap(Screens.ClosePetSeleteWearListFace);
        view.Button_selete_go.OnTap(() =>
        {
            isHideWearPet = !isHideWearPet;
            UpdatePanel();
        });
    }

    public override void OnOpen()
    {
        (view.Panel_bj_pn.Depth, view.Panel_list_pn.Depth) = (view.depth + 2, view.depth + 1);
        UpdatePanel();
    }

    public override void OnDestroy() => rows.Clear();

    void UpdatePanel()
    {
        view.Spreti_selete_sp.Object.Active = isHideWearPet;
        rows.Show((shown = GetPetList()).Count);
    }
}

/// <summary>A pet that could follow the hero.</summary>
[Template("UI/PetsUI/PetSeleteWearListFace", "PetItem_go")]
public sealed partial class PetWearItem : PetItemBase
{
    const int Wear = 5310, FreeOnes = 5313, FollowingOnes = 5314;
    const int PowerHeight = -390, HeaderHeight = 170, Place = -80, LowerPlace = -150;

    [At("Obj_offse/Obj_wear")] SceneObject objWearTip;
    [At("Obj_offse/Obj_wear/Label_tip")] Label labelWearTip;
    [At("Obj_offse/Button_operation")] SceneObject buttonWear;
    [At("Obj_offse/Button_operation/Label")] Label labelButtonName;
    [At("Obj_offse/Label_followHero")] Label labelFollowHero;

    readonly OneAnswer worn = new(), power = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        buttonWear.OnTap(OnClickWearBtn);
    }

    public override void UpdateItem(PetUnit? pet)
    {
        base.UpdateItem(pet);
        if (pet == null) return;
        var follows = pet.PetState == PET_STATE.PS_FIGHTING;
        labelButtonName.Text = Text(follows ? Texts.Exchange : Wear);
        labelFollowHero.Text = follows ? Roster.GetHeroUnit(pet.FollowHeroId)?.name ?? "" : "";
        follow_sp.Object.Active = follows;
        buttonWear.Active = !follows || pet.FollowHeroId != Roster.CurSeleteHeroId;
    }

    /// <param name="isFirst">Begins its group, and bears the group's title.</param>
    public void SetHeroTypeTipState(PET_STATE state, bool isFirst, bool ishaveFreePet)
    {
        var follows = state == PET_STATE.PS_FIGHTING;
        objWearTip.Active = isFirst;
        objWearTip.Transform.LocalPosition = new Vector3(0, HeaderHeight, 0);
        objOffset.Transform.LocalPosition = new Vector3(0, follows && ishaveFreePet ? LowerPlace : Place, 0);
        labelWearTip.Text = Text(follows ? FollowingOnes : FreeOnes);
    }

    public override void OnDestroy()
    {
        worn.Forget();
        power.Forget();
        base.OnDestroy();
    }

    void OnClickWearBtn()
    {
        var before = Player.Power;
        worn.WaitFor(MsgPet.Told, about: petUt!.UiId, Screens.ClosePetSeleteWearListFace);
        power.WaitFor(MsgLogin.PlayerChanged, () =>
        {
            if (before < Player.Power) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, PowerHeight, [before, Player.Power]);
        });
        Screens.SetPetUpgrowFaceParam(petUt.UiId);
        MsgPet.Instance.ReqWear(petUt.UiId, Roster.CurSeleteHeroId);
    }
}

[Template("UI/PetsUI/PetSeleteWearListFace")]
public partial class PetsSeleteWearListUIPanel : PanelBase;
