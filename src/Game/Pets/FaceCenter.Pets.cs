namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <param name="posType">1 from a hero's place for a pet, 0 from elsewhere.</param>
    public void OpenPetUpgrowFace(string uiId, PetUpgrowFaceMdt.PetToggle toggle, int posType) =>
        Open(ref petUpgrowMdt, mdt => mdt.SetDataPet(uiId, toggle, posType));

    /// <summary>The growth screen goes on with another pet.</summary>
    public void SetPetUpgrowFaceParam(string uiId) => Ready(ref petUpgrowMdt).SetDataPetId(uiId);

    public void OpenPetComposeFace(PetUnit pet) => Open(ref petComposeMdt, mdt => mdt.SetDate(pet));
    public void OpenPetComposeFace(JSCPetsCfg cfg) => Open(ref petComposeMdt, mdt => mdt.SetDate(cfg));
}
