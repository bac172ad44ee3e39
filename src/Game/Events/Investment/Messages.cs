namespace Bannerhall.Game;

/// <summary>Takes the day's share of the investment plan.</summary>
public sealed class Request14501 : Message { public uint activityID; }
public sealed class Response14501 : Message;

/// <summary>The investment plan has changed.</summary>
public sealed class Push14502 : Message
{
    public uint activityID;
    public InvestmentRecord data;
}

/// <summary>The investment plan.</summary>
public sealed class Request14503 : Message { public uint activityID; }
public sealed class Response14503 : InvestmentRecord;

public class InvestmentRecord : Message
{
    /// <summary>How long the plan pays.</summary>
    public const int Days = 30;

    public uint day;
    public uint getDay;      // days taken
    public uint reward;      // 1 when today's is taken
    public uint inDay;       // 1 while it runs
    public uint stage;
}
