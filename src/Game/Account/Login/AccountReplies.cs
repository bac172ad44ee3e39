namespace Bannerhall.Game;

// What the account service answers. A code of 0 is success.

/// <summary>To signing in and registering.</summary>
public sealed class HTTPData
{
    public int code;
    public SDKData.LoginData? data;
}

public static class SDKData
{
    /// <summary>The account that has signed in, and where it may play.</summary>
    public sealed class LoginData
    {
        public int uid;

        /// <summary>Opens the game server's door.</summary>
        public string token = "";
        public string cchOpenID = "", tclient = "";
        public ServerData[]? servers;
        public string openid = "", notice = "";

        /// <summary>1 when the account has just been made.</summary>
        public int isNew;
    }
}

public sealed class ServerData
{
    public int server_id;
    public string name = "", showname = "", host = "";
    public int[]? ports;
    public int isNew, isRecommend, state, isLast, isHas;
    public string startTime = "", clientVersion = "";
}

/// <summary>How many players are ahead.</summary>
public sealed class HTTPQUEUEData
{
    public int code;
    public QueueLoginData? data;

    public sealed class QueueLoginData { public int queue; }
}

public sealed class HTTPChangePassWordData { public uint code; }

/// <summary>An account made for a guest. Its password is scrambled as in requests.</summary>
public sealed class HTTPFastLoginData
{
    public uint code;
    public FastLoginData? data;

    public sealed class FastLoginData { public string username = "", password = ""; }
}

/// <summary>The servers alone.</summary>
public sealed class ResponseServerList
{
    public uint code;
    public Data? data;

    public sealed class Data
    {
        public uint uid;
        public string token = "", cchOpenID = "";
        public Server[]? servers;
    }

    public sealed class Server
    {
        public uint server_id;
        public string name = "", showname = "", host = "";
        public uint[]? ports;
    }
}
