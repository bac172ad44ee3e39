namespace Bannerhall.Game;

/// <summary>The defense souls.</summary>
public sealed class Push16050 : Message
{
    public OwnDefSoulRecord[] defSouls;

    // What recasting offers for one of them, and waits to be kept; nothing from servers that don't tell.
    public string recast;
    public uint[] recastPosIDs, recastIDs;
}

/// <summary>A defense soul has come or changed.</summary>
public sealed class Push16052 : OwnDefSoulRecord;

public class OwnDefSoulRecord : Message
{
    public string defSoulID;
    public uint itemID, strengthenLv, strengthenExp, starLv, awakenLv, heroID;
    public uint[] recastAttrs;
}

/// <summary>A defense soul is gone.</summary>
public sealed class Push16054 : Message { public string isDelID; }

/// <summary>Puts a defense soul on a hero.</summary>
public sealed class Request16051 : Message
{
    public uint heroID;
    public string defSoulID;
}

public sealed class Response16051 : Message;

/// <summary>Takes a defense soul off a hero.</summary>
public sealed class Request16053 : Message
{
    public uint heroID;
    public string defSoulID;
}

public sealed class Response16053 : Message;

/// <summary>Strengthens a defense soul.</summary>
public sealed class Request16055 : Message
{
    public string defSoulID;
    public uint times;
}

public sealed class Response16055 : Message;

/// <summary>Raises a defense soul's stars with others.</summary>
public sealed class Request16057 : Message
{
    public string[] costDefSoulIDs;
    public string defSoulID;
    public uint isQuick;
}

public sealed class Response16057 : Message;

/// <summary>Recasts attributes of a defense soul; the new ones wait to be kept.</summary>
public sealed class Request16059 : Message
{
    public uint[] recastPosIDs;
    public string defSoulID;
}

public sealed class Response16059 : Message
{
    public string defSoulID;
    public uint[] recastIDs;
}

/// <summary>Keeps recast attributes of a defense soul.</summary>
public sealed class Request16063 : Message
{
    public uint[] recastPosIDs, recastIDs;
    public string defSoulID;
}

public sealed class Response16063 : Message;

/// <summary>Awakens a defense soul.</summary>
public sealed class Request16061 : Message { public string defSoulID; }
public sealed class Response16061 : Message;

/// <summary>Composes a defense soul from others.</summary>
public sealed class Request16065 : Message
{
    public string[] costDefSoulIDs;
    public uint targetStarLv, targetId;
}

public sealed class Response16065 : Message { public string defSoulID; }

/// <summary>Resolves defense souls.</summary>
public sealed class Request16067 : Message { public string[] defSoulIDList; }
public sealed class Response16067 : Message { public ItemRecord[] itemList; }

/// <summary>Takes a defense soul back to its first state.</summary>
public sealed class Request16069 : Message { public string defSoulID; }
public sealed class Response16069 : Message { public ItemRecord[] itemList; }
