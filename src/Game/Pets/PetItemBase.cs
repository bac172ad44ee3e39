namespace Bannerhall.Game;

/// <summary>A row that shows a pet: icon with stars, name, level and power. The rows of all lists of pets are made from it.</summary>
public abstract partial class PetItemBase : ItemBase
{
    const int LevelText = 5305;

    [At("Obj_offse")]                              protected SceneObject objOffset;
    [At("Obj_offse/Obj_iconPos")]                  SceneObject iconPlace;
    [At("Obj_offse/Label_name")]                   protected Label labelName;
    [At("Obj_offse/Label_level_tile/Label_level")] protected Label labelLv;
    [At("Obj_offse/Label_power_tile/Label_power")] protected Label labelPower;
    [At("Obj_offse/SpriteBG")]                     protected SceneObject button;

    protected PetUnit? petUt;
    InstanceIconItem iconItem = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        iconItem = new InstanceIconItem(iconPlace, IconType.Icon_pet);
        button.OnTap(() => OnClickGotoBtn(button));
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        iconItem.OnDestroy();
    }

    /// <param name="pet">None leaves the place empty.</param>
    public virtual void UpdateItem(PetUnit? pet)
    {
        objOffset.Active = pet != null;
        if (pet == null) return;
        petUt = pet;
        iconItem.SetIconType((uint)pet.ItemId, (UI_Icon _) => iconItem.PetIcon!.SetActiveStars((int)petUt.StarLv));
        PetsData.SetPetName(labelName, pet.cfg.name, pet.cfg.quatily, (int)pet.TrainLv);
        labelLv.Text = Text(LevelText, pet.Level);
        labelPower.Text = $"{pet.Power}";
    }

    public virtual void OnClickGotoBtn(SceneObject tapped) { }
}
