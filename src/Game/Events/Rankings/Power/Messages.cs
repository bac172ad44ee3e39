namespace Bannerhall.Game;

/// <summary>The ranking by power.</summary>
public sealed class Request10861 : Message;

public sealed class Response10861 : Message
{
    public uint rank, power;
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID, rank;
        public string name;
        public uint lv, power;
        public string icon;
        public uint vipLv;
    }
}

/// <summary>The reward for the player's rank by power.</summary>
public sealed class Request12851 : Message;
public sealed class Response12851 : Message { public uint prizeID, myRank, highestPower; }

/// <summary>The reward for the player's power.</summary>
public sealed class Request12853 : Message;
public sealed class Response12853 : Message { public uint prizeID, highestPower; }
