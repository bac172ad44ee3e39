namespace Bannerhall.Game;

/// <summary>
/// Base of all records exchanged with the game server. Their public fields are the members of the JSON body; the
/// number in their name is the route they travel on.
/// </summary>
public class Message;

public enum ServerMsgType { MSG_RESPONSE = 0, MSG_PUSH = 1 }

/// <summary>A response or push as a route's listener gets it.</summary>
public sealed class ServerMessage
{
    /// <summary>No further call of the same listener is waiting behind this one.</summary>
    public bool isLast;
    public ServerMsgType type;

    /// <summary>The server's result code of a response; 0 means success.</summary>
    public uint code;
    public bool hasMsgbody = true;

    /// <summary>Read it with <see cref="Body{T}"/>. A refused answer has none, so whoever acts on refusals too looks at <see cref="code"/>.</summary>
    public Message? msgBody;

    /// <summary>The request that a response answers.</summary>
    public Message? self;

    public ServerMessage() { }
    public ServerMessage(ServerMsgType type) => this.type = type;

    /// <summary>The body of a successful message, null when it was refused or brought none.</summary>
    public T? Body<T>() where T : Message => code == 0 ? msgBody as T : null;
}

public sealed class Request : Message
{
    public uint level;
}

public sealed class Response : Message
{
    public uint roleID;
    public string name;
    public string icon;
    public uint nation;
    public uint power;
    public uint officeType;
    public uint difficulty;
}
