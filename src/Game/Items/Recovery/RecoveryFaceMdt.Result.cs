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
    [At("LeftObj/tog_pn/Toggle/Toggle_Equip_tog")]    public Toggle Toggle_Equip_tog;
    [At]                                              public SceneObject Obj_EquipRe_go;
    [At]                                              public SceneObject Obj_EquipReItem_go;
    [At]                                              public SceneObject Button_EquipRe_btn;
    [At]                                              public SceneObject Button_addAuto_btn;
    [At("LeftObj/tog_pn/Toggle/Toggle_Hero_tog")]     public Toggle Toggle_Hero_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_GodEquip_tog")] public Toggle Toggle_GodEquip_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_Chip_tog")]     public Toggle Toggle_Chip_tog;
    [At("Obj_Recovery_go/UIEffect/q_ui_huishou_xuanwo_dianji")] public SceneObject huishou_yici_ps;
    [At("Obj_Recovery_go/UIEffect/ui_huishou_baowu_ps")] public SceneObject ui_huishou_baowu_ps;
    [At("RightObj/Info/Lable_Recovery_txt")]          public Label Lable_Recovery_txt;
    [At("RightObj/Info/Button_help_btn")]             public SceneObject Button_help_btn;
    [At("RightObj/ShopBtn_btn")]                      public SceneObject ShopBtn_btn;
    [At]                                              public SceneObject Equip_redHint_ny;
    [At]                                              public SceneObject AddAuto_redHint_ny;
    [At]                                              public Label Label_renownNum_txt;
    [At("LeftObj/tog_pn/Toggle/Toggle_petResolve_tog")]  public Toggle Toggle_petResolve_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_petBeReborn_tog")] public Toggle Toggle_petBeReborn_tog;
    [At]                                              public SceneObject Obj_PetResolve_go;
    [At]                                              public SceneObject Obj_petResolvePar_go;
    [At]                                              public SceneObject Button_petResolve_btn;
    [At]                                              public SceneObject Button_petResolevAddAuto_btn;
    [At]                                              public Label Label_petResolveNum_txt;
    [At]                                              public SceneObject Obj_PetBeReborn_go;
    [At]                                              public SceneObject Obj_petBeRebornItem_go;
    [At]                                              public SceneObject Button_petBeReborn_btn;
    [At("LeftObj/tog_pn/Toggle/Toggle_DefSoulResolve_tog")] public Toggle Toggle_DefSoulResolve_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_DefSoulReborn_tog")]  public Toggle Toggle_DefSoulReborn_tog;
    [At]                                              public SceneObject Obj_DefSoulResolve_go;
    [At]                                              public SceneObject Obj_DefSoulResolveItem_go;
    [At]                                              public SceneObject DefSoul_Resolve_btn;
    [At]                                              public SceneObject DefSoul_addAuto_btn;
    [At]                                              public Label DefSoul_renown_txt;
    [At]                                              public SceneObject Obj_DefSoulReborn_go;
    [At]                                              public SceneObject DefSoulReborn_RecoveryItem;
    [At]                                              public SceneObject Button_DefSoulReborn_btn;
    [At("LeftObj/tog_pn/Toggle/Toggle_EquipReborn_tog")] public Toggle Toggle_EquipReborn_tog;
    [At]                                              public SceneObject Obj_EquipReborn_go;
    [At]                                              public SceneObject EquipReborn_RecoveryItem;
    [At]                                              public SceneObject Button_EquipReborn_btn;
    [At("LeftObj/tog_pn/Toggle/Toggle_Treasure_tog")] public Toggle Toggle_Treasure_tog;
    [At]                                              public SceneObject Obj_TreasureRe_go;
    [At]                                              public SceneObject Treasure_RecoveryItem;
    [At]                                              public SceneObject Button_TreasureRe_btn;
    [At]                                              public SceneObject Obj_HeroRe_go;
    [At]                                              public SceneObject Hero_RecoveryItem;
    [At]                                              public SceneObject Button_HeroRe_btn;
    [At]                                              public SceneObject Obj_GodEquipRe_go;
    [At]                                              public SceneObject Obj_GodEquipReItem_go;
    [At]                                              public SceneObject Button_GodEquipRe_btn;
    [At]                                              public SceneObject Button_GodaddAuto_btn;
    [At]                                              public Label Label_GodrenownNum_txt;
    [At]                                              public SceneObject Obj_Chip_go;
    [At]                                              public SceneObject Chip_RecoveryItem;
    [At]                                              public SceneObject Button_Chip_btn;
    [At("Box_go")]                                    public SceneObject Box_go;
    [At]                                              public SceneObject RecoverySlot;
}

public sealed class RecoveryFaceView : RecoveryUIPanel;
