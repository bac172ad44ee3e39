using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Shows pets on their stage.</summary>
static class PetModel
{
    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    /// <param name="ready">Called once it stands there.</param>
    public static void Show(PetUnit pet, Vector3 at, AniType animation, Action? ready = null) => Stage.AttachObject(MDT_Pet, pet.ItemId, () =>
    {
        Place(pet, at, pet.OffsetRat, pet.cfg.scale);
        Play(pet, animation);
        ready?.Invoke();
    }, isHero: true);

    public static void Place(PetUnit pet, Vector3 at, Vector3 turn, float scale) =>
        Stage.SetTransform(at.X, at.Y, at.Z, turn.X, turn.Y, turn.Z, MDT_Pet, pet.ItemId, scale);

    public static void Play(PetUnit pet, AniType animation)
    {
        if (Stage.IsThere(MDT_Pet, pet.ItemId)) Stage.PlayAniamtion(MDT_Pet, pet.ItemId, animation);
    }

    /// <summary>Lets the player turn the pet on a picture by dragging.</summary>
    public static void Turn(UIFBXDisplaySprite picture, PetUnit pet) => Stage.RelationSpin(picture, MDT_Pet, pet.ItemId);
}
