namespace Bannerhall.Game;

partial class FaceCenter
{
    public PetListFaceMdt? petListMdt;

    /// <param name="tog">0 the pets, 1 their chips.</param>
    public void OpenPetListFace(int tog) => Open(ref petListMdt, mdt => mdt.SetData(tog));
    public void ClosePetListFace() => Close(petListMdt);

    public PetSeleteWearListFaceMdt? petSeleteWearListMdt;
    public void OpenPetSeleteWearListFace(List<PetUnit> pets) => Open(ref petSeleteWearListMdt, mdt => mdt.SetData(pets));
    public void ClosePetSeleteWearListFace() => Close(petSeleteWearListMdt);

    public PetLookInfoFaceMdt? petLookInfoMdt;

    /// <param name="tog">0 about the kind, 1 where its chips come from.</param>
    public void OpenPetLookInfoFace(JSCPetsCfg cfg, int tog) => Open(ref petLookInfoMdt, mdt => mdt.SetData(cfg, tog));
    public void ClosePetLookInofFace() => Close(petLookInfoMdt);

    public PetUpgrowFaceMdt? petUpgrowMdt;

    /// <param name="posType">1 from a hero's place for a pet, 0 from elsewhere.</param>
    public void OpenPetUpgrowFace(string uiId, PetUpgrowFaceMdt.PetToggle toggle, int posType) => Open(ref petUpgrowMdt, mdt => mdt.SetDataPet(uiId, toggle, posType));

    /// <summary>The growth screen goes on with another pet.</summary>
    public void SetPetUpgrowFaceParam(string uiId) => Ready(ref petUpgrowMdt).SetDataPetId(uiId);
    public void ClosePetUpgrowFace() => Close(petUpgrowMdt);

    public PetUpStarWindow? petUpstarWindowMdt;
    public void OpenPetUpstarWindowFace(PetUnit pet) => Open(ref petUpstarWindowMdt, mdt => mdt.SetData(pet));
    public void ClosePetUpstarWindowFace() => Close(petUpstarWindowMdt);

    public PetComposeFaceMdt? petComposeMdt;
    public void OpenPetComposeFace(PetUnit pet) => Open(ref petComposeMdt, mdt => mdt.SetDate(pet));
    public void OpenPetComposeFace(JSCPetsCfg cfg) => Open(ref petComposeMdt, mdt => mdt.SetDate(cfg));
    public void ClosePetComposeFace() => Close(petComposeMdt);

    public PetPreviewFaceMdt? petPreviewMdt;
    public void OpenPetPreviewFace() => Open(ref petPreviewMdt);
    public void ClosePetPreviewFace() => Close(petPreviewMdt);
}
