namespace Bannerhall.Game;

/// <summary>A piece of equipment or a treasure.</summary>
public class EquipRecord : Message
{
    public string equipID;
    public uint itemID, strengthenLevel, refineLevel, refineValue, state, heroID, strengthenValue, usedCopper, starLevel;
    public GemRecord[] gem;      // null where the message does not tell
}

public sealed class GemRecord
{
    public uint pos;      // from 1
    public uint gemId;
}

/// <summary>Strengthens a piece of equipment.</summary>
public sealed class Request10007 : Message
{
    public string equipID;
    public uint type;      // 0 one level, 1 as many as possible
}

public sealed class Response10007 : EquipRecord { public uint addCrit; }

/// <summary>Refines a piece of equipment.</summary>
public sealed class Request10009 : Message
{
    public string equipID;
    public uint upLevel;
}

public sealed class Response10009 : EquipRecord;

/// <summary>Strengthens a treasure with others.</summary>
public sealed class Request10011 : Message
{
    public string equipID;
    public string[] costItemList;
}

public sealed class Response10011 : EquipRecord;

/// <summary>Refines a treasure with others.</summary>
public sealed class Request10013 : Message
{
    public string equipID;
    public string[] costItemList;
}

public sealed class Response10013 : EquipRecord;

/// <summary>Pieces of equipment have come or changed.</summary>
public sealed class Push10008 : Message { public EquipRecord[] equips; }

/// <summary>A piece of equipment is gone.</summary>
public sealed class Push10010 : Message { public string equipID; }

/// <summary>A piece of equipment has changed.</summary>
public sealed class Push10012 : EquipRecord;

/// <summary>Puts a piece of equipment on a hero.</summary>
public sealed class Request10015 : Message
{
    public uint heroID;
    public string equipID;
}

public sealed class Response10015 : Message;

/// <summary>Takes a piece of equipment off a hero.</summary>
public sealed class Request10017 : Message
{
    public uint heroID;
    public string equipID;
}

public sealed class Response10017 : Message;

/// <summary>Exchanges a piece of equipment for a better one.</summary>
public sealed class Request10065 : Message
{
    public uint ExchageID;
    public string EquipId;
}

public sealed class Response10065 : Message;

/// <summary>Raises the stars of a piece of equipment with others.</summary>
public sealed class Request14551 : Message
{
    public string equipID;
    public string[] costEquipIDList;
}

public sealed class Response14551 : EquipRecord;

/// <summary>Sets a gem into a piece of equipment.</summary>
public sealed class Request14601 : Message
{
    public string equipID;
    public uint itemID, equipGemPos;
}

public sealed class Response14601 : EquipRecord;

/// <summary>Takes a gem out of a piece of equipment.</summary>
public sealed class Request14603 : Message
{
    public string equipID;
    public uint equipGemPos;
}

public sealed class Response14603 : Message;

/// <summary>Sets the best gems into a piece of equipment.</summary>
public sealed class Request14605 : Message { public string equipID; }
public sealed class Response14605 : EquipRecord;

/// <summary>Composes gems.</summary>
public sealed class Request14607 : Message { public uint itemID, num; }
public sealed class Response14607 : Message;
