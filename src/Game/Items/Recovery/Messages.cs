namespace Bannerhall.Game;

/// <summary>Resolves equipment.</summary>
public sealed class Request10039 : Message { public string[] equipList; }
public sealed class Response10039 : RecoveredRecord;

/// <summary>Takes a treasure back to its first state.</summary>
public sealed class Request10041 : Message { public string equipID; }
public sealed class Response10041 : RecoveredRecord;

/// <summary>Takes a hero back to its first state.</summary>
public sealed class Request10043 : Message { public uint heroID; }
public sealed class Response10043 : RecoveredRecord;

/// <summary>Takes a piece of equipment back to its first state.</summary>
public sealed class Request10063 : Message { public string equipID; }
public sealed class Response10063 : RecoveredRecord;

public class RecoveredRecord : Message
{
    public uint addCopper;
    public ItemRecord[] itemList;
}

/// <summary>Resolves pieces of divine weapons.</summary>
public sealed class Request10411 : Message
{
    public uint[] heavenIDs;      // one for each piece
}

public sealed class Response10411 : Message { public uint heavenElites; }

/// <summary>Resolves a hero's chips.</summary>
public sealed class Request15862 : Message { public uint chipId, chipNum; }
public sealed class Response15862 : Message { public uint id, num; }
