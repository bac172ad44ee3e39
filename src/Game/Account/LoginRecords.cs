namespace Bannerhall.Game;

/// <summary>Signs in to the game server with what the account service gave.</summary>
public sealed class Request10001 : Message
{
    public string token;
    public uint uid;

    /// <summary>1 developer, 2 own account, 3 channel.</summary>
    public uint userType;
    public string checkID;
    public DeviceInfo deviceInfo;
    public uint serverID;

    public sealed class DeviceInfo
    {
        public string deviceid;
        public string idfv;
        public string idfa;
        public string cch_id;
        public string md_id;
    }
}

public sealed class Response10001 : Message
{
    public uint isNew;
    public uint queue;
}

public sealed class Request10003 : Message
{
    public uint uid;
}

public sealed class Response10003 : Message
{
    /// <summary>Seconds since 1970; 0 when the server was never merged.</summary>
    public uint mergeServerTime;
}
