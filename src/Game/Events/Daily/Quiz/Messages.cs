namespace Bannerhall.Game;

/// <summary>The quiz and its next phase.</summary>
public sealed class Request16071 : Message;
public sealed class Response16071 : Message { public uint state, time, lastGetRewardNum; }

/// <summary>The quiz's next question, and who leads.</summary>
public sealed class Push16072 : Message
{
    public uint state, rightNum, rewardBoxNum, curQuestionID, curQuestionIndex, curQuestionLastTime;
    public Rank[] ranks;

    public sealed class Rank
    {
        public string name;
        public uint rank, rightNum;
    }
}

/// <summary>Answers a question of the quiz.</summary>
public sealed class Request16073 : Message
{
    public uint curQuestionID;
    public uint choose;      // 0 or 1, 9 for none
}

public sealed class Response16073 : Message;

/// <summary>Never sent.</summary>
public sealed class Request16075 : Message;
public sealed class Response16075 : Message;
