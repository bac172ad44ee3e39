namespace Bannerhall.Game;

[Template("UI/ShakeBoxes/ShakeRewardShowFace")]
public partial class ShakeRewarShowUIPanel : PanelBase;

/// <summary>What the chosen box held, once or twice.</summary>
[Screen(PanelID.ShakeRewardShowFace)]
public sealed partial class ShakeRewardShowFaceMdt : MediatorBase<ShakeRewarShowUIPanel>
{
    const float Suspense = 1.5f;
    const int Sound = 246;
    const int Doubled = 4602, DoubledTip = 4603, Plain = 4604, PlainTip = 4605, Count = 4607;

    uint doubleReward, itemId, itemNum;
    InstanceIconItem? rewardInsIcon;
    List<Tween> tweenArr = [];

    public void SetData(uint doubled, uint item, uint count) => (doubleReward, itemId, itemNum) = (doubled, item, count);

    public override void OnInit()
    {
        rewardInsIcon = new InstanceIconItem(view.InIcon_reward_go, IconType.Icon_goods);
        tweenArr = view.Obj_targe_go.GetAllBelow<Tween>(includeInactive: true);
        view.Button_ok_go.OnTap(Screens.CloseShakeRewardShowFace);
        view.Sprite_double_sp.Object.Active = false;
    }

    public override void OnOpen()
    {
        foreach (var tween in tweenArr) tween.ResetToBeginning();
        Redraw();
        view.ui_baicaishen_ps.Burst();
        After(Suspense, () =>
        {
            ZAD.SoundMgr.PlaySound(Sound);
            foreach (var tween in tweenArr) tween.PlayForward();
        });
    }

    void Redraw()
    {
        var isDouble = doubleReward != 0;
        view.Sprite_tile_sp.SpriteName = isDouble ? "txt_shaungbeishengji" : "txt_huodejiangli";
        view.Sprite_tile_sp.SizeToPicture();
        rewardInsIcon!.SetIconType(itemId, _ => rewardInsIcon.GoodsIcon!.SetNumberState(false));      // the screen has a larger label of its own
        view.Label_reward_num_txt.Text = Text(Count, itemNum);
        view.Label_tip01_txt.Text = Text(isDouble ? Doubled : Plain, CfgMgr.Instance.GetItemCfg((int)itemId)?.name ?? "");
        view.Label_tip02_txt.Text = Text(isDouble ? DoubledTip : PlainTip);
    }
}
