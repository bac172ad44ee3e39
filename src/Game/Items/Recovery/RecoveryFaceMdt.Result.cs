namespace Bannerhall.Game;

// What is seen between the server's answer and the rewards. A tap skips it.
partial class RecoveryFaceMdt
{
    const float Gathering = 0.6f, Flash = 0.9f, Burning = 1.6f;

    uint delayID;

    /// <summary>The chosen weapons fly into the furnace first.</summary>
    void GatherAndBurn()
    {
        Cover();
        foreach (var slot in weaponSlots)
            if (slot.IsFilled) slot.Gather(Gathering);
        Later(Gathering, () => Flare(Flash));
    }

    void Burn()
    {
        Cover();
        Flare(Burning);
    }

    void Cover()
    {
        view.Box_go.Active = true;
        SetLocked(true);
    }

    void Flare(float seconds)
    {
        Data.Clear();
        foreach (var slot in weaponSlots) slot.GoHome();
        RefreshFace();
        view.UIEffect.Active = true;
        foreach (var tween in view.UIEffect.GetAllBelow<Tween>()) tween.Restart();
        Later(seconds, PlayReward);
    }

    void Skip()
    {
        BehaviourUtil.StopRoutine(delayID);
        Data.Clear();
        foreach (var slot in weaponSlots) slot.GoHome();
        RefreshFace();
        PlayReward();
    }

    void PlayReward()
    {
        view.Box_go.Active = view.UIEffect.Active = false;
        SetLocked(false);
        foreach (var reward in Data.RewardList) ZORUR.GameDataMgr.propData.AddRewardsList(reward);
        Data.RewardList.Clear();
        ZORUR.FaceCenter.OpenRewardsFace([]);
    }

    void Later(float seconds, Action call) => delayID = BehaviourUtil.DelayCall(seconds, call);
}

[Template("UI/Items/RecoveryFace")]
public partial class RecoveryUIPanel : PanelBase
{
    [At("LeftObj/tog_pn/Toggle/Toggle_Hero_tog")]     public Toggle Toggle_Hero_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_GodEquip_tog")] public Toggle Toggle_GodEquip_tog;
    [At("LeftObj/tog_pn/Toggle/Toggle_Chip_tog")]     public Toggle Toggle_Chip_tog;
    [At("Obj_Recovery_go/UIEffect")]                  public SceneObject UIEffect;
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
