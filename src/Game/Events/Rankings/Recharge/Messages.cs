namespace Bannerhall.Game;

/// <summary>Who has recharged most on this server.</summary>
public sealed class Request15844 : Message;

public sealed class Response15844 : Message
{
    public uint rank;
    public string name;
    public uint goldNum;
    public Rank[] rankList;

    public sealed class Rank
    {
        public uint rank;
        public string name;
        public uint goldNum;
    }
}

/// <summary>Who has recharged most on all servers.</summary>
public sealed class Request15845 : Message;

public sealed class Response15845 : Message
{
    public uint rank;
    public string name;
    public uint goldNum;
    public Rank[] rankList;

    public sealed class Rank
    {
        public uint rank;
        public string name, serverName;
        public uint goldNum;
    }
}
