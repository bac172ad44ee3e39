namespace Bannerhall.Game;

/// <summary>The titles, or wears one or takes it off.</summary>
public sealed class Request15802 : Message
{
    public uint titleType;      // 0 only asks, 1 wears, 2 takes off
    public uint titleId;
}

public sealed class Response15802 : Message
{
    public Title[] titleList;
    public uint myTitleId;

    public sealed class Title { public uint id, haveType, useType, endTime; }
}
