using static Bannerhall.Game.ClassRoomState;

namespace Bannerhall.Game;

[Template("UI/Quiz/ClassRoom")]
public partial class ClassRoomUIPanel : PanelBase
{
    [At("right_go/question_go/title_txt")] public Label title_txt;
    [At("right_go/question_go/score_go")] public TweenScale score_ts;
}

public sealed class ClassRoomUIFaceView : ClassRoomUIPanel;

/// <summary>A place of the rank list.</summary>
[Template("UI/Quiz/ClassRoom", "rankItem")]
public sealed partial class ClassRoomItem : ItemBase
{
    public ClassRoomUnit? curUnit;

    public void Show(ClassRoomUnit unit)
    {
        curUnit = unit;
        (rank_txt.Text, name_txt.Text, score_txt.Text) = ($"{unit.rank}", unit.name, $"{unit.right}/{ZORUR.GameDataMgr.classRoomData.ALL_QUESTION_NUM}");
    }
}

/// <summary>The quiz: a question with two options, against the clock and everybody else.</summary>
[Screen(PanelID.ClassRoom)]
public sealed partial class ClassRoomUIFaceMdt : MediatorBase<ClassRoomUIFaceView>, IZUpdate
{
    const int Help = 80304;
    const int RightAnswers = 80320, NotBegun = 80294, UntilStart = 80295, LastTime = 80296, UntilEnd = 80297, Number = 80298, ToAnswer = 80300,
        Right = 80301, Wrong = 80302, Over = 80305;

    /// <summary>The question's time is up and its result has been shown.</summary>
    bool isReq;

    ClassRoomState curState = WAIT;
    ListRows<ClassRoomItem, ClassRoomUnit>? ranks;

    static ClassRoomData Data => ZORUR.GameDataMgr.classRoomData;
    static string Left(uint until) => JSUtil.GetGreenTxt(JSUtil.GetTime((int)(until - ZAD.TimeMgr.serverTime)));

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseClassRoomUIFace);
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.RulesTitle), Text(Help)));
        view.left_tog.OnTap(() => Choose(ClassRoomData.First));
        view.right_tog.OnTap(() => Choose(ClassRoomData.Second));
        view.ui_mask.OnTap(() => view.UIEffect_go.Object.Active = false);
        ranks = new(view.rank_wrap, view.rankItem, static (row, place) => row.Show(place));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgClassRoom.StateTold, UpdatePanel);
        While(open: MsgClassRoom.RankingTold, UpdatePanel);
        MsgClassRoom.Instance.Req16071();
        view.rank_pn.Depth = view.depth + 1;
        view.UIEffect_go.Depth = view.depth + 2;
        view.score_ts.Transform.LocalScale = view.score_ts.From;      // hidden until a result is there
        UpdatePanel();
    }

    void UpdatePanel()
    {
        curState = Data.curState;
        foreach (var label in new[] { view.lastTips_txt, view.startTime_txt }) label.Object.Active = curState == WAIT;
        foreach (var label in new[] { view.questionNum_txt, view.curLastTime_txt, view.endTime_txt }) label.Object.Active = curState == RUNNING;
        view.question_go.Active = curState == RUNNING;
        view.state_txt.Object.Active = curState is WAIT or END;
        view.mial_txt.Object.Active = curState == END;
        view.rank_pn.Object.Active = curState is RUNNING or END;

        if (CfgMgr.Instance.GetQuizConfigCfg(JSCQuizConfigCfg.Pool)?.string_value
            .Split(',', StringSplitOptions.RemoveEmptyEntries) is [var item, var count, ..])
            (view.rewardIcon_sp.SpriteName, view.rewardNum_txt.Text) =
                (CfgMgr.Instance.GetItemCfg(int.Parse(item, System.Globalization.CultureInfo.InvariantCulture))?.largeIcon ?? "", count);
        switch (curState)
        {
            case WAIT:
                view.rightRatio_txt.Text = Text(RightAnswers) + ":[00ff00]-[-]";
                view.reward_txt.Text = Text(Texts.Rewards) + ":[00ff00]-[-]";
                (view.state_txt.Text, view.lastTips_txt.Text) = (Text(NotBegun), Text(LastTime, Data.lastStageNum));
                break;
            case RUNNING:
                ShowCounts();
                view.questionNum_txt.Text = Text(Number, Data.curQuestionIndex, Data.ALL_QUESTION_NUM);
                UpdateQuestion();
                break;
            case END:
                ShowCounts();
                view.state_txt.Text = Text(Over);
                Praise();
                break;
        }
        ranks?.Show(Data.classRoomUnitList, isKept: true);
        if (Data.alreadyDecisionQuestionIndex != Data.curQuestionIndex) ReCoveryState();
        else KeepAnswer();
    }

    void ShowCounts()
    {
        view.rightRatio_txt.Text = Text(RightAnswers) + ":" + JSUtil.GetGreenTxt($"{Data.rightNum}/{Data.ALL_QUESTION_NUM}");
        view.reward_txt.Text = Text(Texts.Rewards) + ":" + JSUtil.GetGreenTxt($"{CfgMgr.Instance.GetItemCfg((int)Data.REWARD_ID)?.name}x{Data.rewardBoxNum}");
    }

    void UpdateQuestion()
    {
        if (CfgMgr.Instance.GetQuizQuestionBankCfg((int)Data.curQuestionID) is not { } row) return;
        view.title_txt.Text = row.question;
        if (row.option.Split(';', StringSplitOptions.RemoveEmptyEntries) is [var first, var second, ..])
            (view.left_txt.Text, view.right_txt.Text) = ("A." + first, "B." + second);
    }

    /// <summary>Once, for a quiz without a mistake.</summary>
    void Praise()
    {
        if (Data.isPlayedAni || Data.rightNum != Data.ALL_QUESTION_NUM) return;
        view.UIEffect_go.Object.Active = Data.isPlayedAni = true;
    }

    /// <summary>Makes the next question ready to be answered.</summary>
    void ReCoveryState()
    {
        Unlock(true);
        foreach (var option in new[] { view.left_tog, view.right_tog }) option.SetQuietly(false);
        Data.curChoose = ClassRoomData.NoChoice;
        view.score_ts.Transform.LocalScale = view.score_ts.From;
        isReq = false;
    }

    /// <summary>Who comes back finds what he has chosen.</summary>
    void KeepAnswer()
    {
        Unlock(false);
        view.left_tog.SetQuietly(Data.curChoose == ClassRoomData.First);
        view.right_tog.SetQuietly(Data.curChoose == ClassRoomData.Second);
    }

    public void ZUpdate()
    {
        if (curState == WAIT) view.startTime_txt.Text = Text(UntilStart) + Left(Data.time);
        if (curState != RUNNING) return;
        view.curLastTime_txt.Text = Text(ToAnswer) + Left(Data.curQuestionLastTime);
        view.endTime_txt.Text = Text(UntilEnd) + Left(Data.time);
        // A question that ended while the window was minimised is long over: news of the next one comes in this frame.
        const double longestResult = 3;
        if (isReq || Data.curQuestionID == 0 || ZAD.TimeMgr.serverTime - Data.curQuestionLastTime is <= 0 or > longestResult) return;
        if (Data.curChoose == ClassRoomData.NoChoice) Send(ClassRoomData.NoChoice);
        PlayResultAni();
        isReq = true;
    }

    void Choose(uint choice)
    {
        Send(choice);
        Data.curChoose = choice;
    }

    void Send(uint choice)
    {
        Unlock(false);
        MsgClassRoom.Instance.Req16073(Data.curQuestionID, choice);
        Data.alreadyDecisionQuestionIndex = Data.curQuestionIndex;
    }

    void PlayResultAni()
    {
        var isRight = CfgMgr.Instance.GetQuizQuestionBankCfg((int)Data.curQuestionID) is { } row && row.answer == Data.curChoose;
        view.score_txt.Text = isRight ? JSUtil.GetGreenTxt(Text(Right)) : JSUtil.GetRedTxt(Text(Wrong));
        ZAD.SoundMgr.PlaySound(isRight ? 245 : 247);
        view.score_ts.Restart();
    }

    void Unlock(bool isOn)
    {
        foreach (var option in new[] { view.left_tog, view.right_tog })
            if (option.Get<BoxCollider>() is { } box) box.Enabled = isOn;
    }
}
