using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// The pet that follows the chosen hero.
partial class TeamFaceMdt : IZUpdate
{
    const float BetweenShows = 10, IconScale = 0.75f;

    InstanceIconItem petIconItem = new();
    float petPlayAnimationTime;

    static PetsData Pets => ZORUR.GameDataMgr.petsData;

    PetUnit? PetUt => !IsOwn ? _curHero?.wearPet : _curHero is { wearPetId: not "" and var id } ? Pets.GetPetUnit(id) : null;

    /// <summary>Now and then the pet does something.</summary>
    public void ZUpdate()
    {
        ShowNews();
        petPlayAnimationTime += RunningGame.Current.Clock.Delta;
        if (petPlayAnimationTime < BetweenShows) return;
        petPlayAnimationTime = 0;
        if (PetUt is { } pet) PetModel.Play(pet, AniType.Take001);
    }

    void RefreshPet()
    {
        var pet = PetUt;
        view.Obj_petSlot_redPoint_go.Active = IsOwn && _curHero is { wearPetId: "" } && Pets.IsHaveFreeStatePet();
        view.Fbx_pet_fbx.Object.Active = pet != null;
        if (pet == null)
        {
            petIconItem.Clear();
            return;
        }
        petIconItem.SetIconType((uint)pet.ItemId, (UI_Icon _) =>
        {
            if (PetUt is not { } shown)
            {
                petIconItem.Clear();
                return;
            }
            var icon = petIconItem.PetIcon!;
            icon.AssinUid(shown.UiId);
            icon.SetActiveLevel($"{shown.Level}");
            icon.SetActiveStars((int)shown.StarLv);
            icon.mTransform!.LocalScale = new Vector3(IconScale);
        });
        if (ZORUR.UIMgr.isOpenFace(PanelID.PetUpgrowFace)) return;      // it shows the same model, larger; once it closes this runs again
        Stage.AttachObject(MDT_Pet, pet.ItemId, () => PetModel.Place(pet, pet.OffsetPosTeam, pet.OffsetRatTeam, pet.cfg.scale_team), isHero: true);
    }

    void OnClickWearPetBtn()
    {
        if (!IsOwn || !IsOpen(Function.FollowingPets, isTip: true)) return;
        if (PetUt is { } pet) Screens.OpenPetUpgrowFace(pet.UiId, PetUpgrowFaceMdt.PetToggle.infor, 1);
        else if (Pets.petList.Count == 0) Screens.OpenPetListFace(0);
        else Screens.OpenPetSeleteWearListFace(Pets.GetPetList());
    }
}
