namespace Bannerhall.Game;

/// <summary>A ranking of the first seven days.</summary>
public sealed class Request15801 : Message { public uint rankType; }

public sealed class Response15801 : Message
{
    public Rank[] rankList;
    public uint myRank, endTime, myPower;

    public sealed class Rank
    {
        public uint rank;      // from 0
        public string name, headName;
        public uint power;
    }
}

/// <summary>The ranking of alliances.</summary>
public sealed class Request15843 : Message;

public sealed class Response15843 : Message
{
    public uint rank;
    public string name;
    public string monster;      // its master
    public uint lv, curJingyan, targetJIngyan;
    public string des, icon;
    public Rank[] rankList;

    public sealed class Rank
    {
        public uint rank;
        public string name, monster;
        public uint lv, curJingyan, targetJIngyan;
        public string des, icon;
    }
}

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

/// <summary>The ranking by points.</summary>
public sealed class Request30200 : Message { public int activityID; }

public sealed class Response30200 : Message
{
    public Player[] playerList;
    public Player mine;

    public sealed class Player
    {
        public int rank;
        public string name;
        public int jifen, isMine;
    }
}

/// <summary>The player's points of the points ranking, and the rewards claimed for them.</summary>
public sealed class Request30201 : Message { public int activityID; }

public sealed class Response30201 : Message
{
    public int curJifen;
    public int[] haveIdList;
}

/// <summary>Claims a reward of the points ranking.</summary>
public sealed class Request30202 : Message { public int activityID, id; }
public sealed class Response30202 : Message { public ItemRecord[] itemList; }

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

/// <summary>The tasks of the carnival.</summary>
public sealed class Request12701 : Message { public uint eventID, aID; }
public sealed class Response12701 : Message { public EventRecord[] eventList; }

/// <summary>Tasks of the carnival have changed.</summary>
public sealed class Push12702 : Message
{
    public uint aID;
    public EventRecord[] eventList;
}

/// <summary>The carnival's days and the goal of all players.</summary>
public sealed class Request12703 : Message { public uint aID; }

public sealed class Response12703 : CarnivalProgress;

/// <summary>The carnival's days or the goal of all players have changed.</summary>
public sealed class Push12704 : CarnivalProgress { public uint aID; }

public abstract class CarnivalProgress : Message
{
    public uint startTime;      // seconds left
    public uint days;           // days open
    public uint goalPoint;
    public uint rewardTime;      // seconds until its reward
    public uint canReward;       // 0 until it is taken
}

/// <summary>Claims the carnival's reward for the goal of all players.</summary>
public sealed class Request12705 : Message { public uint aID; }
public sealed class Response12705 : Message { public uint itemID, itemNum; }

/// <summary>Buys the carnival's offer of the day.</summary>
public sealed class Request12707 : Message { public uint eventID, id, aID; }
public sealed class Response12707 : Message { public uint itemID, itemNum; }

/// <summary>Takes the day's share of the investment plan.</summary>
public sealed class Request14501 : Message { public uint activityID; }
public sealed class Response14501 : Message;

/// <summary>The investment plan has changed.</summary>
public sealed class Push14502 : Message
{
    public uint activityID;
    public InvestmentRecord data;
}

/// <summary>The investment plan.</summary>
public sealed class Request14503 : Message { public uint activityID; }
public sealed class Response14503 : InvestmentRecord;

public class InvestmentRecord : Message
{
    /// <summary>How long the plan pays.</summary>
    public const int Days = 30;

    public uint day;
    public uint getDay;      // days taken
    public uint reward;      // 1 when today's is taken
    public uint inDay;       // 1 while it runs
    public uint stage;
}
