namespace Bannerhall.Game;

[Template("UI/Share/RewardsBaoXiangFace")]
public partial class RewardsBaoXiangUIPanel : PanelBase
{
    [At] public Widget BG_go;
}

public sealed class RewardsBaoXiangFaceView : RewardsBaoXiangUIPanel;

/// <summary>
/// What was just won, five things at a time: the bag's reward list, which <see cref="Prizes"/> fills. A hero among them is
/// shown on a screen of its own before the others go on.
/// </summary>
[Screen(PanelID.RewardsBaoXiangFace, "RewardsFace")]
public sealed partial class RewardsBaoXiangFaceMdt : MediatorBase<RewardsBaoXiangFaceView>
{
    const float SHOW_TIME = 0.15f;
    const int MAX_SHOW_PROP_NUM = 5;
    const int WonSound = 236;

    readonly List<RewardItem> rewardItemList = [];
    readonly List<uint> delayIDs = [];

    /// <summary>Rewards that have their row. Others may come while it is open.</summary>
    readonly HashSet<PropUnit> listed = new(ReferenceEqualityComparer.Instance);
    List<TweenWidth> rewardPanelTween = [];
    Action? OnOpenBack, OnCloseBack;
    int showIndex;
    float width;

    /// <param name="closed">Happens once when the last page is confirmed.</param>
    /// <param name="opened">Happens once when it opens.</param>
    public void SetData(Action? closed = null, Action? opened = null)
    {
        OnOpenBack = opened ?? OnOpenBack;
        OnCloseBack += closed;      // others may wait already
        if (!isOpen || rewardItemList.Count == 0) return;
        ListNews();
        if (!view.Ensure_go.Active) PlacePage();
    }

    public override void OnInit()
    {
        JSUtil.SetAnchor(view.BG_go, 220, -220, 300, -300, view.mTransform!.Object, 2);
        view.Ensure_go.OnTap(Confirm);
        rewardPanelTween = view.BG_go.Object.GetAllBelow<TweenWidth>(includeInactive: true);
        width = view.Reward_grd.CellWidth;
    }

    public override void OnOpen()
    {
        UiCamera.Current.Alive()?.Focus(null);      // Enter and Escape aren't meant for the field below in which a code was written
        ZAD.SoundMgr.PlaySound(WonSound);
        StartAnew();
    }

    public override void OnClose()
    {
        foreach (var id in delayIDs) BehaviourUtil.StopRoutine(id);
        delayIDs.Clear();
        if (ZORUR.UIMgr.isOpenFace(PanelID.MainFace) && !ZORUR.GuideMgr.IsGuide && !Levels.IsComingBack)
            UIMgr.ScreenShown.Raise(PanelID.MainFace);
        Forget();
        if (closeType != CloseType.none) return;
        OnCloseBack = null;      // the scene has gone, and with it whoever waited
        LeaveNothing();
    }

    public override void OnDestroy() => Forget();

    void StartAnew()
    {
        view.Ensure_go.Active = false;
        view.UIEffect_go.Active = false;
        view.UIEffect_go.Active = true;
        foreach (var tween in rewardPanelTween) tween.Restart();
        var opened = OnOpenBack;
        OnOpenBack = null;
        opened?.Invoke();

        var grows = view.BG_go.Get<TweenScale>();
        grows?.Restart();
        ListNews();
        PlacePage();
        Later(grows?.Duration ?? 0);
    }

    /// <summary>The player has gone on from the page with this reward.</summary>
    public bool IsPast(PropUnit reward) => listed.Contains(reward) && !rewardItemList.Exists(row => row.propUnit == reward);

    void ListNews()
    {
        foreach (var row in rewardItemList) row.Refresh();
        foreach (var reward in Bag.GetRewardsList().Where(listed.Add))
        {
            var row = AddRow<RewardItem>(view.Reward_grd.Object);
            row.Hide();
            row.Fill(reward);
            rewardItemList.Add(row);
        }
    }

    /// <summary>Centres the next rewards.</summary>
    void PlacePage()
    {
        var count = Math.Min(MAX_SHOW_PROP_NUM, rewardItemList.Count);
        for (var i = 0; i < count; i++) rewardItemList[i].mTransform!.LocalPosition = new Vector3(i * width, 0, 0);
        view.Reward_grd.Transform.LocalPosition = new Vector3(-(count - 1) * width * 0.5f, -50, 0);
    }

    void Later(float seconds) => delayIDs.Add(BehaviourUtil.DelayCall(seconds, ShowNext));

    void ShowNext()
    {
        if (HeroComposeFaceMdt.Covers(PanelID.RewardsBaoXiangFace))
        {
            Later(SHOW_TIME);
            return;
        }
        if (showIndex >= rewardItemList.Count || showIndex == MAX_SHOW_PROP_NUM)
        {
            view.Ensure_go.Active = true;
            return;
        }
        var row = rewardItemList[showIndex++];
        row.PopIn();
        if (row.propUnit is { config.type: (int)PROP_TYPE.PT_HERO } won) Screens.OpenHeroComposeFace((uint)won.HeroId);
        Later(SHOW_TIME);
    }

    void Confirm()
    {
        if (showIndex < rewardItemList.Count)
        {
            view.Ensure_go.Active = false;
            for (var i = 0; i < showIndex; i++) rewardItemList[i].OnDestroy();
            rewardItemList.RemoveRange(0, showIndex);
            PlacePage();
            showIndex = 0;
            ShowNext();
            return;
        }
        Forget();
        var closed = OnCloseBack;
        OnCloseBack = null;
        closed?.Invoke();
        LeaveNothing();
        Screens.CloseRewardsFace();
    }

    static void LeaveNothing()
    {
        Roster.ClearBeforHeroList();
        Bag.ClearRewardsList();
        ZORUR.GameDataMgr.taskData.isRwarding = false;
    }

    void Forget()
    {
        showIndex = 0;
        listed.Clear();
        ItemBase.ClearItemBase(rewardItemList);
    }
}
