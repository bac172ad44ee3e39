/*
 * Shows the common goal of the opening carnival from KaiFuJiaNianHuaData and sends the claim for
 * it. OnOpen asks for the progress and draws what is known; news of progress or of a claim draws
 * it again. The wait for the gift is a number of seconds that CountDown lowers in the shared data,
 * not a moment in server time as in DynamicActivitiesHelpData.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What all players of the opening carnival have reached together, and the gift that everybody gets for it.</summary>
[Screen(PanelID.JNHMuBiaoJiangLiFace, "JnhMuBiaoJiangLi", Field = "jnhMuBiaoJiangLiMdt")]
public sealed partial class JNHMuBiaoJiangLiFaceMdt : MediatorBase<JNHMuBiaoJiangLiFaceView>
{
    public override int needPanelNum => 1;

    static KaiFuJiaNianHuaData Carnival => ZORUR.GameDataMgr.kaiFuJiaNianHuaData;

    public override void OnInit()
    {
        view.btn_guanBi_sp.OnTap(Screens.CloseJnhMuBiaoJiangLi);
        view.btn_lingQu_sp.OnTap(Claim);
    }

    /// <summary>It can be taken once, and may still grow.</summary>
    static void Claim()
    {
        var (points, steps) = ((long)Carnival.goalPoint, KaiFuJiaNianHuaData.Goals);
        // Asks when one step is reached and another is not: with steps at 100 and 500, 300 points
        // ask, while 500 send the claim directly.
        if (steps.Any(step => points >= step.needgoalpoint) && steps.Any(step => points < step.needgoalpoint))
            Screens.OpenDialogFace(Text(Texts.AskToClaimEarly), DialogType.Cancel_Sure, [Take]);
        else Take();

        static void Take() => MsgDynamicActivities.Instance.Re12705(KaiFuJiaNianHuaData.Activity);
    }

    public override void OnOpen()
    {
        MsgDynamicActivities.Instance.Req12703(KaiFuJiaNianHuaData.Activity);
        view.neiRong_pn.Depth = view.depth + 1;
        EachSecond(CountDown);
        While(open: MsgDynamicActivities.ProgressTold, setPanel);
        While(open: MsgDynamicActivities.GoalClaimed, setPanel);
        CloseWith(ActitityType.JNH);
        setPanel();
    }

    void CountDown()
    {
        // Stops at 0, the exact value that ShowButton looks for.
        if (Carnival.rewardTime > 0) Carnival.rewardTime--;
        ShowTime();
    }

    void ShowTime()
    {
        view.lingQuShiJie_txt.Text = KaiFuJiaNianHuaFaceMdt.TimeLeft(Carnival.rewardTime);
        ShowButton();
    }

    void setPanel()
    {
        // Comes before the check for goals, so time and button are right even without any.
        ShowTime();
        var goals = KaiFuJiaNianHuaData.Goals;
        if (goals is not [.., var last]) return;
        // The share has up to two decimals, with a point in every language: 1 of 3 gives 33.33%.
        view.Show(Carnival.goalPoint, last.allgoalpoint, goals,
            points => ((float)points / last.allgoalpoint * 100).ToString("0.##", CultureInfo.InvariantCulture) + "%", Carnival.canReward != 0);
        view.InsIcon.ShowGoods(last.itemid, last.itemnum);
        view.shuLiang_txt.Text = $"X{last.itemnum}";
    }

    void ShowButton() => JSUtil.SetButtonState(view.btn_lingQu_sp.Object, Carnival is { canReward: 0, rewardTime: 0 });
}

[Template("UI/Events/JNHMuBiaoJiangLiFace")]
public partial class JNHMuBiaoJiangLiUIPanel : CommonGoalPanel;

public sealed class JNHMuBiaoJiangLiFaceView : JNHMuBiaoJiangLiUIPanel;
