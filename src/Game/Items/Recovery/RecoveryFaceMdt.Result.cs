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
            view.ui_huishou_baowu_ps.PlayAnew();
            delayID = BehaviourUtil.DelayCall(Burning, PlayReward);
            return;
        }
        view.huishou_yici_ps.PlayAnew();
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
        Prizes.Show(Data.RewardList.Select(static it => (it.id, it.num)));
        Data.RewardList.Clear();
    }

    void StopEffects() => view.Box_go.Active = view.huishou_yici_ps.Active = view.ui_huishou_baowu_ps.Active = false;
}

[Template("UI/Items/RecoveryFace")]
public partial class RecoveryUIPanel : PanelBase
{
    [At] public SceneObject Button_EquipRe_btn, Button_addAuto_btn;
    [At("Obj_Recovery_go/UIEffect/q_ui_huishou_xuanwo_dianji")] public SceneObject huishou_yici_ps;
    [At] public SceneObject Button_help_btn, ShopBtn_btn, Equip_redHint_ny, AddAuto_redHint_ny;
    [At] public SceneObject Button_petResolve_btn;
    [At] public SceneObject Button_petBeReborn_btn;
    [At] public SceneObject DefSoul_Resolve_btn;
    [At] public SceneObject Button_DefSoulReborn_btn, Button_EquipReborn_btn;
    [At] public SceneObject Button_TreasureRe_btn;
    [At] public SceneObject Button_HeroRe_btn, Button_GodEquipRe_btn;
    [At] public SceneObject Button_Chip_btn;
}

public sealed class RecoveryFaceView : RecoveryUIPanel;
