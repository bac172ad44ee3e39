using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/WildernessAnswerFace")]
public partial class WildernessAnswerUIPanel : PanelBase;

/// <summary>A question stops the battle. Its answer, or none, reaches whoever fights in it.</summary>
[Screen(PanelID.WildernessAnswerFace)]
public sealed partial class WildernessAnswerFaceMdt : MediatorBase<WildernessAnswerUIPanel>, IZUpdate
{
    public static readonly GameEvent<int, int> Answered = new(EventNameMgr.EV_WILDERNESS_QUESTION);

    const int SecondsLeft = 40603, NoAnswer = -1;
    const float Patience = 20, VerdictSeconds = 2;

    int id, AIID;
    JSCWildernessQuestionCfg? config;

    /// <summary>Seconds left for the answer, and after the verdict seconds since then.</summary>
    float time;
    int shownSeconds, isTrue;
    bool isEnd;

    /// <param name="question">0 for any.</param>
    /// <param name="ai">Who asks.</param>
    public void SetData(int question, int ai) => (id, AIID) = (question, ai);

    public override void OnInit()
    {
        foreach (var (button, answer) in new[] { (view.OptionA_sp, 1), (view.OptionB_sp, 2), (view.OptionC_sp, 3), (view.OptionD_sp, 4) })
            button.OnTap(() => CheckAnswer(answer));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        HoldClock(true);
        (time, shownSeconds, isTrue, isEnd) = (Patience, -1, 0, false);
        view.Result_sp.Get<TweenScale>()!.ResetToBeginning();
        var questions = CfgMgr.Instance.GetWildernessQuestionCfgDic();
        if (id == 0 && questions.Count > 0) id = questions.Keys.ElementAt(RunningGame.Current.Random.Range(0, questions.Count));
        config = CfgMgr.Instance.GetWildernessQuestionCfg(id);
        if (config is not { } row)
        {
            CloseFace();      // nothing to ask must not hold up the battle
            return;
        }
        (view.Tips_txt.Text, view.Question_txt.Text) = (row.question_title, row.question);
        (view.OptionA_txt.Text, view.OptionB_txt.Text, view.OptionC_txt.Text, view.OptionD_txt.Text) = (row.answer_A, row.answer_B, row.answer_C, row.answer_D);
    }

    public void ZUpdate()
    {
        var passed = RunningGame.Current.Clock.Delta;
        time += isEnd ? passed : -passed;
        if (isEnd)
        {
            if (time > VerdictSeconds) CloseFace();
            return;
        }
        var seconds = Math.Max(0, (int)time);
        if (seconds != shownSeconds) view.Time_txt.Text = Text(SecondsLeft, (shownSeconds = seconds).ToString(CultureInfo.InvariantCulture));
        if (time <= 0) CheckAnswer(NoAnswer);
    }

    /// <summary>Another tap while the verdict shows counts instead.</summary>
    void CheckAnswer(int answer)
    {
        if (config == null) return;
        isTrue = answer == config.right_answer ? 1 : 0;
        view.Result_sp.SpriteName = answer == NoAnswer ? "shijiandao" : isTrue == 1 ? "huidazhengque" : "huidacuowu";
        view.Result_sp.SizeToPicture();
        view.Result_sp.Get<TweenScale>()!.Restart();
        (time, isEnd) = (0, true);
    }

    public override void OnClose() => HoldClock(false);

    static void HoldClock(bool isHeld)
    {
        if (GameMgr.instance.Alive() is { } battle) battle.IsAsking = isHeld;
    }

    void CloseFace()
    {
        GameMgr.instance.Alive()?.UnLockNpcBehaviour();
        Screens.CloseWildernessAnswerFace();
        Answered.Raise(isTrue, AIID);
    }
}

/// <summary>Brings questions from a battle to the player.</summary>
public sealed class WildernessAdventureMgr
{
    public static readonly GameEvent<int, int> Met = new(EventNameMgr.EV_WILDERNESS_ADVENTURE);

    public WildernessAdventureMgr() => ZEventCenter.AddEventListener(Met, OnAnswer);

    static void OnAnswer(int question, int ai) => Screens.OpenWildernessAnswerFace(question, ai);
}

partial class ZORUR
{
    WildernessAdventureMgr wildernessAdventureMgr;
    public static WildernessAdventureMgr WildernessAdventureMgr => zad.wildernessAdventureMgr;
}
