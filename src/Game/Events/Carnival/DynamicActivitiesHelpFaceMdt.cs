/*
 * Shows how far all players have come, counts down to the time of the gift and lets the player
 * claim it. Points, times and steps come from DynamicActivitiesData for its ActityId, while the
 * text and the claim use the id from SetData, so both must name the same carnival. It asks for no
 * progress itself: it draws what is there and redraws on news.
 */
namespace Bannerhall.Game;

/// <summary>The goal of all players, and the gift that everybody gets for it.</summary>
[Screen(PanelID.DynamicActivitiesHelpFace, Field = "dynamicActivitiesHelpMdt")]
public sealed partial class DynamicActivitiesHelpFaceMdt : MediatorBase<DynamicActivitiesHelpFaceView>, IZUpdate
{
    const int Count = 50113, NotNow = 60234, TooFewPoints = 60233;

    uint activityId;

    public override int needPanelNum => 10;

    static DynamicActivitiesData Carnival => ZORUR.GameDataMgr.dynamicActivitiesData;
    static int Left => Math.Max(0, Carnival.daHelpData.rewardTime - (int)ZAD.TimeMgr.serverTime);

    /// <summary>The first step says what is needed at all.</summary>
    static JSCCarnivalAllRewardCfg? First => Carnival.carnivalAllRewardCfgList.FirstOrDefault();
    /// <summary>
    /// Compared as long, since the points are unsigned. Without steps it is false.
    /// </summary>
    static bool IsReached => First is { } first && Carnival.daHelpData.goalPoint >= (long)first.needgoalpoint;
    /// <summary>
    /// The last row counts as the highest, so the table has to list the steps from low to high.
    /// </summary>
    static bool IsAtTop => Carnival.GetLastRewardCfg() is { } last && Carnival.daHelpData.goalPoint >= (long)last.needgoalpoint;

    public void SetData(uint carnival) => activityId = carnival;

    public override void OnInit()
    {
        view.btn_lingQu_sp.OnTap(Claim);
        view.btn_close_sp.OnTap(static () => Screens.CloseDynamicActivitiesHelpFace());
    }

    public override void OnOpen()
    {
        view.neiRong_pn.Depth = view.depth + 1;
        view.conext_txt.Text = CfgMgr.Instance.GetActivityCfg((int)activityId)?.Des ?? "";
        While(open: [MsgDynamicActivities.GoalClaimed, MsgDynamicActivities.ProgressTold], setPanel);
        CloseWith(ActitityType.JNH);
        UpdateWhileOpen(this);
        setPanel();
    }

    public void ZUpdate()
    {
        view.daoJiShi_txt.Text = JSUtil.FormatStrTime_CH_day(Left);
        // The button is checked again here because it depends on the clock too, and the wait can
        // end without any news.
        if (Left == 0) ShowButton();
    }

    /// <summary>While it can't be claimed, a tap tells why.</summary>
    void ShowButton() => JSUtil.SetButtonState(view.btn_lingQu_sp.Object, Carnival.daHelpData.canReward == 0 && Left == 0 && IsReached, isActiveCollider: true);

    void setPanel()
    {
        ShowButton();
        // At least 1, so that the share can be worked out without steps. It is rounded to one
        // decimal: 333 of 1000 gives 33.3.
        var total = Math.Max(1, First?.allgoalpoint ?? 1);
        view.Show(Carnival.daHelpData.goalPoint, total, [.. Carnival.carnivalAllRewardCfgList],
            points => Text(Texts.Percent, MathF.Round(points * 100f / total, 1)),
            Carnival.daHelpData.canReward != 0);
        if (Carnival.GetLastRewardCfg() is not { } last) return;
        view.InsIcon.ShowGoods(last.itemid, last.itemnum);
        view.shuLiang_txt.Text = Text(Count, last.itemnum);
    }

    /// <summary>
    /// The first reason that applies is the one told. With steps at 100 and 500, 300 points bring
    /// up a question first, since the gift can be taken once and could still grow; 500 points send
    /// the claim at once.
    /// </summary>
    void Claim()
    {
        if (Carnival.daHelpData.canReward != 0) Say(Texts.RewardIsClaimed);
        else if (!IsReached) Say(TooFewPoints);
        else if (Left > 0) Say(NotNow);
        else if (IsAtTop) MsgDynamicActivities.Instance.Re12705(activityId);
        else Screens.OpenDialogFace(Text(Texts.AskToClaimEarly), DialogType.Cancel_Sure, [() => MsgDynamicActivities.Instance.Re12705(activityId)]);
    }
}

[Template("UI/Events/DynamicActivitiesHelpFace")]
public partial class DynamicActivitiesHelpUIPanel : CommonGoalPanel;

public sealed class DynamicActivitiesHelpFaceView : DynamicActivitiesHelpUIPanel;
