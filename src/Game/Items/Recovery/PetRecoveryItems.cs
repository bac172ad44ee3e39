namespace Bannerhall.Game;

/// <summary>A pet that could be resolved, ticked when it is chosen.</summary>
[Template("UI/Items/RecoverySelectFace", "PetResolveItem")]
public sealed partial class PetResolveItem : PetItemBase
{
    [At("Obj_offse/Button_operation")]               SceneObject buttonSelete;
    [At("Obj_offse/Button_operation/Sprite_selete")] Sprite spriteSelete;

    public bool IsSelete { get; set; }

    static string[] Chosen => ZORUR.GameDataMgr.recoveryData.CurSeleteResolvePetList;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        buttonSelete.OnTap(OnClickSeleteBtn);
    }

    public override void UpdateItem(PetUnit? pet)
    {
        base.UpdateItem(pet);
        UpdateSeleteState(pet != null && Chosen.Contains(pet.UiId));
    }

    void UpdateSeleteState(bool isOn)
    {
        spriteSelete.Object.Active = IsSelete = isOn;
        Screens.recoverySelectMdt?.RefreshEquipNum();
    }

    /// <summary>Takes the first free place, if there is one.</summary>
    void OnClickSeleteBtn()
    {
        var place = Array.IndexOf(Chosen, IsSelete ? petUt!.UiId : "");
        if (place < 0)
        {
            Say(Texts.FiveAtMost);
            return;
        }
        Chosen[place] = IsSelete ? "" : petUt!.UiId;
        UpdateSeleteState(!IsSelete);
    }
}

/// <summary>A pet that could begin anew.</summary>
[Template("UI/Items/RecoverySelectFace", "PetBeRebornItem")]
public sealed partial class PetBeRebornItem : PetItemBase
{
    [At("Obj_offse/Button_operation")] SceneObject buttonSelete;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        buttonSelete.OnTap(() =>
        {
            ZORUR.GameDataMgr.recoveryData.CurSeleteBeRebornPetId = petUt!.UiId;
            Screens.CloseRecoverySelectFace();
        });
    }
}
