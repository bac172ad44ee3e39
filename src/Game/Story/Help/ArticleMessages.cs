namespace Bannerhall.Game;

/// <summary>How many like an article.</summary>
public sealed class Request14071 : Message { public uint articleID; }

public sealed class Response14071 : Message
{
    public uint likedNum;
    public uint likedState;      // 0 until the player likes it
}

/// <summary>Likes an article.</summary>
public sealed class Request14073 : Message { public uint articleID; }
public sealed class Response14073 : Message;
