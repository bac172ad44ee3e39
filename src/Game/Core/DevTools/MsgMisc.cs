namespace Bannerhall.Game;

/// <summary>Sends developer commands to the game server, which interprets them.</summary>
public sealed class MsgMisc : Handler<MsgMisc>
{
    /// <summary>Nothing listens: a refusal is shown as every other one.</summary>
    public void Init() { }

    public void ReqGM(string commands) => Send(new Request11101 { commands = commands });
}

public sealed class Request11101 : Message
{
    public string commands;
}

public sealed class Response11101 : Message;
