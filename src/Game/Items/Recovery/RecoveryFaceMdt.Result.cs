using static Bannerhall.Game.RecoveryData;

namespace Bannerhall.Game;

// What is seen between the server's answer and the rewards. A tap skips it.
partial class RecoveryFaceMdt
{
    const float Gathering = 0.6f, Flash = 0.9f, Burning = 3;

    uint delayID;

    void Finish(RecoveryType kind)
    {
        view.Box_go.Active = true;
        SetTouchable(false);
        if (kind != Data.recoveryType) Choose(kind);      // the player looked around while he waited
        var (group, slots) = (Shown.Group, Shown.Slots);
        if (slots.Count == 1)
        {
            Data.Clear(kind);
            RefreshFace();
            Play(view.ui_huishou_baowu_ps);
            delayID = BehaviourUtil.DelayCall(Burning, PlayReward);
            return;
        }
        Play(view.huishou_yici_ps);
        group.Get<TweenRotation>()!.Restart();
        foreach (var slot in slots) slot.Gather(Gathering);
        delayID = BehaviourUtil.DelayCall(Gathering, PalyEffect);
    }

    /// <summary>What was chosen is in the fire.</summary>
    void PalyEffect()
    {
        Data.Clear(Data.recoveryType);
        Shown.Group.Active = false;
        delayID = BehaviourUtil.DelayCall(Flash, PlayEffectEnd);
    }

    void PlayEffectEnd()
    {
        Shown.Group.Active = true;
        if (Shown.Group.Get<TweenRotation>() is { } turn) (turn.Enabled, Shown.Group.Transform.LocalEuler) = (false, Vector3.Zero);
        foreach (var slot in Shown.Slots) slot.GoHome();
        RefreshFace();
        PlayReward();
    }

    void OnClickBox()
    {
        BehaviourUtil.StopRoutine(delayID);
        Data.Clear(Data.recoveryType);
        PlayEffectEnd();
    }

    void PlayReward()
    {
        StopEffects();
        SetTouchable(true);
        foreach (var reward in Data.RewardList) ZORUR.GameDataMgr.propData.AddRewardsList(reward);
        Data.RewardList.Clear();
        ZORUR.FaceCenter.OpenRewardsFace([]);
    }

    void StopEffects() => view.Box_go.Active = view.huishou_yici_ps.Active = view.ui_huishou_baowu_ps.Active = false;

    static void Play(SceneObject effect)
    {
        effect.Active = true;
        foreach (var tween in effect.GetAllBelow<Tween>()) tween.Restart();
    }
}

[Template("UI/Items/RecoveryFace")]
public partial class RecoveryUIPanel : PanelBase
{
    [At] public Toggle Toggle_Equip_tog, Toggle_Hero_tog, Toggle_GodEquip_tog, Toggle_Chip_tog;
    [At] public SceneObject Obj_EquipRe_go, Obj_EquipReItem_go, Button_EquipRe_btn, Button_addAuto_btn;
    [At("Obj_Recovery_go/UIEffect/q_ui_huishou_xuanwo_dianji")] public SceneObject huishou_yici_ps;
    [At] public SceneObject ui_huishou_baowu_ps, Button_help_btn, ShopBtn_btn, Equip_redHint_ny, AddAuto_redHint_ny, Obj_PetResolve_go;
    [At] public SceneObject Obj_petResolvePar_go, Button_petResolve_btn, Button_petResolevAddAuto_btn, Obj_PetBeReborn_go;
    [At] public SceneObject Obj_petBeRebornItem_go, Button_petBeReborn_btn, Obj_DefSoulResolve_go, Obj_DefSoulResolveItem_go;
    [At] public SceneObject DefSoul_Resolve_btn, DefSoul_addAuto_btn, Obj_DefSoulReborn_go, DefSoulReborn_RecoveryItem;
    [At] public SceneObject Button_DefSoulReborn_btn, Obj_EquipReborn_go, EquipReborn_RecoveryItem, Button_EquipReborn_btn;
    [At] public SceneObject Obj_TreasureRe_go, Treasure_RecoveryItem, Button_TreasureRe_btn, Obj_HeroRe_go, Hero_RecoveryItem;
    [At] public SceneObject Button_HeroRe_btn, Obj_GodEquipRe_go, Obj_GodEquipReItem_go, Button_GodEquipRe_btn, Button_GodaddAuto_btn;
    [At] public SceneObject Obj_Chip_go, Chip_RecoveryItem, Button_Chip_btn, Box_go, RecoverySlot;
    [At] public Label Lable_Recovery_txt, Label_renownNum_txt, Label_petResolveNum_txt, DefSoul_renown_txt, Label_GodrenownNum_txt;
    [At] public Toggle Toggle_petResolve_tog, Toggle_petBeReborn_tog, Toggle_DefSoulResolve_tog, Toggle_DefSoulReborn_tog;
    [At] public Toggle Toggle_EquipReborn_tog, Toggle_Treasure_tog;
}

public sealed class RecoveryFaceView : RecoveryUIPanel;
