namespace Bannerhall.Game;

/// <summary>One thing that was won: it pops in with a sparkle.</summary>
[Template(NAME)]
public sealed partial class RewardItem : ItemBase
{
    public const string NAME = "UI/RewardPopupUI/RewardItem";
    const float TW_DURATION = 0.1f;
    const float BeforePop = 0.09f;
    const int TitleIds = 6000000;

    [At("UIEffect/wupinhuode/gongxihuode")] SceneObject particle;
    [At(".")] TweenScale tweenScale;

    InstanceIconItem? InsIcon;
    uint popID, delayID, shownNum;

    public uint ID { get; private set; }
    public PropUnit? propUnit { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new InstanceIconItem(icon, IconType.Icon_goods);
    }

    public void Fill(PropUnit reward)
    {
        (ID, propUnit, shownNum) = (reward.id, reward, reward.num);
        var isTitle = reward.config?.type == (int)PROP_TYPE.PT_TITLE && ZORUR.UIMgr.isOpenFace(PanelID.EquipFace);
        title_sp.Object.Active = isTitle;
        Label_num.Object.Active = Label_name.Object.Active = !isTitle;
        if (isTitle)
        {
            title_sp.SpriteName = CfgMgr.Instance.GetTitleCfg((int)(ID % TitleIds))?.title_Icon ?? "";
            return;
        }
        var received = Prizes.Received(reward);
        if (received.config is { } row) JSUtil.SetNameStr(Label_name, row.name, row.level);
        Label_num.Text = JSUtil.NumToString(received.num, 2);
        InsIcon!.SetIconType(received.id, (UI_Icon _) => InsIcon.GoodsIcon!.SetNumberState(false));      // the row has a larger label of its own
    }

    /// <summary>More of it may have come.</summary>
    public void Refresh()
    {
        if (propUnit is { } reward && reward.num != shownNum) Fill(reward);
    }

    public void Hide() => mTransform!.Object.Active = false;

    public void PopIn() => popID = BehaviourUtil.DelayCall(BeforePop, () =>
    {
        if (mTransform.Alive() is not { } row) return;
        row.Object.Active = true;
        (tweenScale.From, tweenScale.To, tweenScale.Duration) = (Vector3.Zero, Vector3.One, TW_DURATION);
        tweenScale.Restart();
        delayID = BehaviourUtil.DelayCall(TW_DURATION, () => particle.Burst());
    });

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(popID);
        BehaviourUtil.StopRoutine(delayID);
        InsIcon?.OnDestroy();
        InsIcon = null;
        base.OnDestroy();
    }
}
