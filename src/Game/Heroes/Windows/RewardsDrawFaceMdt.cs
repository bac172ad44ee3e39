namespace Bannerhall.Game;

/// <summary>What the soul box has given, one after another. A hero among it shows himself at once.</summary>
[Screen(PanelID.RewardsDrawFace)]
public sealed partial class RewardsDrawFaceMdt : MediatorBase<RewardsDrawUIPanel>, IZUpdate
{
    const float spacetime = 0.1f;
    const int DrawSound = 236;
    const int Columns = 5, RowsShown = 2, RowHeight = 230;
    static readonly Vector3 gridPlace = new(-560, 8, 0);

    readonly List<RewardItem> rewardItemList = [];
    float spacetimer;

    /// <summary>Rewards shown so far.</summary>
    int showIndex;

    public override void OnInit()
    {
        view.Ensure_go.OnTap(OnEnsurButton);
        view.Reward_grd.HidesInactive = false;      // a reward has its place before it shows
    }

    public override void OnOpen()
    {
        view.Rewards_pn.Depth = view.depth + 1;
        ZAD.SoundMgr.PlaySound(DrawSound);
        Begin();
        UpdateWhileOpen(this);
    }

    public override void OnClose() => Forget();
    public override void OnDestroy() => Forget();

    void Forget()
    {
        showIndex = 0;
        ItemBase.ClearItemBase(rewardItemList);
    }

    public void ZUpdate()
    {
        if (showIndex >= rewardItemList.Count || HeroComposeFaceMdt.Covers(PanelID.RewardsDrawFace)) return;
        spacetimer += RunningGame.Current.Clock.Delta;
        if (spacetimer < spacetime) return;
        spacetimer = 0;
        var row = rewardItemList[showIndex++];
        row.PopIn();
        var above = showIndex <= Columns * RowsShown ? 0 : (showIndex - Columns) / Columns;
        view.Reward_grd.Transform.LocalPosition = gridPlace with { Y = gridPlace.Y + above * RowHeight };
        if (row.propUnit is { config.type: (int)PROP_TYPE.PT_HERO } hero) Screens.OpenHeroComposeFace((uint)hero.HeroId);
        view.Ensure_go.Active = showIndex >= rewardItemList.Count;
    }

    void Begin()
    {
        (spacetimer, view.Ensure_go.Active) = (0, Bag.GetRewardsList().Count == 0);
        view.UIEffect_go.Active = false;
        view.UIEffect_go.Active = true;
        foreach (var tween in view.BG_go.GetAll<TweenWidth>()) tween.Restart();
        ItemBase.ClearItemBase(rewardItemList);
        foreach (var reward in Bag.GetRewardsList())
        {
            var row = AddRow<RewardItem>(view.Reward_grd.Object);
            row.Hide();
            row.Fill(reward);
            rewardItemList.Add(row);
        }
        view.Reward_grd.Transform.LocalPosition = gridPlace;
        view.Reward_grd.Reposition();
    }

    void OnEnsurButton()
    {
        Roster.ClearBeforHeroList();
        Bag.ClearRewardsList();
        ZORUR.GameDataMgr.taskData.isRwarding = false;
        Screens.CloseRewardsDrawFace();
    }
}

[Template("UI/Heroes/RewardsDrawFace")]
public partial class RewardsDrawUIPanel : PanelBase;
