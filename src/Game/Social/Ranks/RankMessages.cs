namespace Bannerhall.Game;

/// <summary>The ranking of players by power.</summary>
public sealed class Request10851 : Message;

public sealed class Response10851 : Message
{
    public uint rank, power;
    public PlayerRankRecord[] rankList;
}

/// <summary>The ranking of the arena.</summary>
public sealed class Request10853 : Message;

public sealed class Response10853 : Message
{
    public uint rank, power;
    public PlayerRankRecord[] rankList;
}

/// <summary>The ranking of players by level.</summary>
public sealed class Request10855 : Message;

public sealed class Response10855 : Message
{
    public uint rank, level;
    public PlayerRankRecord[] rankList;
}

/// <summary>The ranking of players by stars of the campaign.</summary>
public sealed class Request10857 : Message;

public sealed class Response10857 : Message
{
    public uint rank, star;
    public PlayerRankRecord[] rankList;
}

/// <summary>The ranking of players by floors of the trial grounds.</summary>
public sealed class Request10863 : Message;

public sealed class Response10863 : Message
{
    public uint rank, myMaxLayer;
    public PlayerRankRecord[] rankList;
}

/// <summary>A player in a ranking. What a ranking doesn't tell stays 0.</summary>
public sealed class PlayerRankRecord
{
    public uint roleID, rank;
    public string name;
    public uint lv, power, star, maxLayer;
    public PlacedHeroRecord[] fightingList;
    public uint type;      // 1 for a robot of the arena
    public uint vipLv, titleID;
}

/// <summary>The ranking of alliances.</summary>
public sealed class Request10859 : Message;

public sealed class Response10859 : Message
{
    public uint rank;
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint unionID, rank;
        public string unionName;
        public uint unionLv, unionExp;
        public string banner, masterName;
        public uint titleID;
    }
}

/// <summary>An alliance of the ranking.</summary>
public sealed class Request12255 : Message { public uint unionID; }

public sealed class Response12255 : Message
{
    public string unionName, banner;
    public uint unionLv, unionNum;
    public string announcement;
    public uint masterID;
    public string masterName;
}
