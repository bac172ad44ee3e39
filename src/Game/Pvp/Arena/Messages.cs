namespace Bannerhall.Game;

/// <summary>The arena, with opponents near the player's rank.</summary>
public sealed class Request10801 : Message
{
    public uint type;      // 1 draws new opponents
}

public sealed class Response10801 : Message
{
    public uint rank, maxRank, power, battleTimes, energy;
    public RankInfo[] rankList;
    public uint scores;
    public dayRankInfo dayRankRes;

    public sealed class RankInfo
    {
        public uint roleID, rank;
        public string name;
        public uint lv, power;
        public PlacedHeroRecord[] fightingList;
        public uint type;      // 1 a robot, 0 a player
        public uint titleID;
        public string icon;
    }

    public sealed class dayRankInfo { public uint addGold, addHonor, dayRank; }
}

/// <summary>Gold for a new best rank in the arena.</summary>
public sealed class Push10802 : Message { public uint addGold; }

/// <summary>Starts a fight in the arena; the server says who wins.</summary>
public sealed class Request10803 : Message { public uint rivalID, rivalRank, myRank; }
public sealed class Response10803 : Message { public uint winID; }

/// <summary>The day's points in the arena.</summary>
public sealed class Push10804 : Message { public uint scores; }

/// <summary>Reports the end of a fight in the arena.</summary>
public sealed class Request10805 : Message
{
    public uint winID;
    public string videoID;
}

public sealed class Response10805 : Message
{
    public uint addCopper, addExp, addHonor, addScores;
    public uint rank;      // the player's now; 0 from servers that don't tell
}

/// <summary>Fights in the arena that others started.</summary>
public sealed class Push10806 : Message { public FightLogRecord[] logList; }

public class FightLogRecord
{
    public string logID;
    public uint roleID, type, rivalID;
    public string rivalName;
    public uint rivalPower;
    public string rivalIcon;
    public uint changeRank, battleTime, rivalLv;
    public string videoID;      // empty where nothing was recorded
}

/// <summary>Opens the box after a won fight in the arena.</summary>
public sealed class Request10807 : Message;
public sealed class Response10807 : Message { public ItemRecord[] itemList; }

/// <summary>Claims the arena's reward for so many points.</summary>
public sealed class Request10809 : Message { public uint integralID; }

public sealed class Response10809 : Message
{
    public uint addCopper, addHonor;
    public ItemRecord[] itemList;
}

/// <summary>The arena's points rewards that were claimed.</summary>
public sealed class Request10811 : Message;
public sealed class Response10811 : Message { public uint[] integralList; }

/// <summary>The log of fights in the arena.</summary>
public sealed class Request10813 : Message;

public sealed class Response10813 : Message
{
    public Log[] logList;

    public sealed class Log
    {
        public uint roleID, type, rivalID;
        public string rivalName;
        public uint rivalPower;
        public string rivalIcon;
        public uint changeRank, timespan, rivalLv;
        public string videoID;
    }
}

/// <summary>Uploads a recorded battle.</summary>
public sealed class Request10815 : Message
{
    public string videoText;
    public uint videoType;
}

public sealed class Response10815 : Message { public string videoID; }

/// <summary>Fetches a recorded battle.</summary>
public sealed class Request10817 : Message { public string videoID; }
public sealed class Response10817 : Message { public string videoText; }

/// <summary>Fights in the arena without showing it.</summary>
public sealed class Request10819 : Message { public uint rivalID; }

public sealed class Response10819 : Message
{
    public uint addCopper, addExp, addHonor, addScores;
    public ItemRecord[] itemList;
}

/// <summary>Shares a recorded battle in the chat.</summary>
public sealed class Request11157 : Message { public string chatContent, videoID; }
public sealed class Response11157 : Message;

/// <summary>The same for a fight in the arena.</summary>
public sealed class ArenaWinData
{
    public uint addCopper, addExp, addHonor;
}
