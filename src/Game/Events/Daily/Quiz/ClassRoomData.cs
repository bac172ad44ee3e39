namespace Bannerhall.Game;

public enum ClassRoomState { NOT_OPEN, WAIT, RUNNING, END }

/// <summary>One place of the quiz's rank list.</summary>
public sealed class ClassRoomUnit
{
    public uint rank;
    public string name = "";
    public uint right;
}

/// <summary>The quiz: its phase, its question and who leads.</summary>
public sealed class ClassRoomData : IZUpdate
{
    /// <summary>Options of a question: the first, the second, or none.</summary>
    public const uint First = 0, Second = 1, NoChoice = 9;

    const int BetweenTries = 1;
    const int UntilStart = 80307, UntilEnd = 80308;

    public ClassRoomState curState;

    /// <summary>What the player won last time.</summary>
    public uint lastStageNum;

    /// <summary>When the next phase begins, in server seconds; 0 until known.</summary>
    public uint time;

    public uint rightNum, rewardBoxNum;
    public uint curQuestionID, curQuestionIndex;

    /// <summary>Until when it can be answered.</summary>
    public uint curQuestionLastTime;

    public uint curChoose;
    public uint alreadyDecisionQuestionIndex;

    /// <summary>The player has been praised for a quiz without a mistake.</summary>
    public bool isPlayedAni;

    /// <summary>The next phase has been asked for.</summary>
    public bool isReq;

    /// <summary>When the next phase may be asked for again after a refusal, in the server's seconds.</summary>
    public double nextTry;

    public readonly uint ALL_QUESTION_NUM = (uint)QuizSetting(JSCQuizConfigCfg.Questions), REWARD_ID = (uint)QuizSetting(JSCQuizConfigCfg.Reward);
    public readonly List<ClassRoomUnit> classRoomUnitList = [];

    public ClassRoomData() => AllUpdate.AddUpdate(this);

    public static int QuizSetting(int id) => CfgMgr.Instance.GetQuizConfigCfg(id)?.int_value ?? 0;

    public bool isOpen => curState != ClassRoomState.NOT_OPEN && ZORUR.GameDataMgr.mainUIFunctionData.IsOpeningOfFuntion(Function.Quiz);

    /// <summary>What stands below the quiz's button in the city.</summary>
    public string GetMainUITip => curState switch
    {
        ClassRoomState.WAIT => Text(UntilStart) + Left,
        ClassRoomState.RUNNING => Text(UntilEnd) + Left,
        ClassRoomState.END => Text(Texts.EventIsOver),
        _ => "",
    };

    string Left => JSUtil.GetTime((int)(time - ZAD.TimeMgr.serverTime));

    public void Assin(Response16071 answer)
    {
        (curState, time, lastStageNum) = ((ClassRoomState)answer.state, answer.time, answer.lastGetRewardNum);
        if (curState == ClassRoomState.WAIT) alreadyDecisionQuestionIndex = curQuestionID = 0;      // a new quiz begins at its first question
    }

    public void Assin(Push16072 push)
    {
        (curState, rightNum, rewardBoxNum) = ((ClassRoomState)push.state, push.rightNum, push.rewardBoxNum);
        (curQuestionIndex, curQuestionID) = (push.curQuestionIndex, push.curQuestionID);
        // Who comes in the middle of a question has the rest of its time; where no such time is told, all of it.
        var now = (uint)ZAD.TimeMgr.serverTime;
        var longest = now + (uint)QuizSetting(JSCQuizConfigCfg.SecondsToAnswer);
        curQuestionLastTime = push.curQuestionLastTime > now ? Math.Min(push.curQuestionLastTime, longest) : longest;
        classRoomUnitList.Clear();
        classRoomUnitList.AddRange((push.ranks ?? []).Select(static it => new ClassRoomUnit { rank = it.rank, name = it.name, right = it.rightNum }));
    }

    /// <summary>Asks what comes when a phase is over; after the end the server tells by itself.</summary>
    public void ZUpdate()
    {
        var now = ZAD.TimeMgr.serverTime;
        if (time == 0 || isReq || curState == ClassRoomState.END || now <= Math.Max(time, nextTry)
            || !IsOpen(Function.Quiz)) return;
        (isReq, nextTry) = (true, now + BetweenTries);      // the server's clock may be a little behind
        MsgClassRoom.Instance.Req16071();
        if (curState != ClassRoomState.RUNNING) EDebug.LogError($"{curState}");
    }
}

partial class GameDataMgr
{
    public ClassRoomData classRoomData;
}
