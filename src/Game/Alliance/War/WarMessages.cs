namespace Bannerhall.Game;

/// <summary>The whole picture of the alliance war.</summary>
public sealed class Request15850 : Message { public string allianceIndex = ""; }

public sealed class Response15850 : Message
{
    public AllianceInfo[] allianceInfoList;
    public BuildingInfo[] buildingInfoList;
    public AlliancePlayerInfo[] alliancePlayerInfoList;

    public sealed class AllianceInfo
    {
        public string index = "";
        public uint allianceId;
        public string allianceName = "";
        public uint server, country, lv, curExp;
    }

    public sealed class BuildingInfo
    {
        public string index = "";
        public uint buildingType;
        public string playerIndex = "";
        public uint curblood;      // ten-thousandths
        public uint state;         // 0 while its guardian holds it
    }

    public sealed class AlliancePlayerInfo
    {
        public string index = "", allianceIndex = "";
        public uint playerId, playerLv;
        public string playerName = "";
        public uint power, belongAllianceId;
        public string belongAllianceTitle = "";
        public uint country, state, blood, server, vip;
        public string icon = "";
        public uint bloodLd;
    }
}

/// <summary>The picture of the alliance war has changed; its body is read like the answer to the whole.</summary>
public sealed class Push16862 : Message;

/// <summary>Alliances or players in the alliance war.</summary>
public sealed class Request15851 : Message
{
    public uint type = 1;      // 1 alliances, 2 players
}

public sealed class Response15851 : Message
{
    public uint type, rank, buildingCount, attackCount;
    public RankInfo[] rankList;

    public sealed class RankInfo
    {
        public uint roleID, rank;
        public string unionName;
        public uint buildingCount, attackCount;
        public string icon;
    }
}

/// <summary>The log of the alliance war.</summary>
public sealed class Request15852 : Message;

public sealed class Response15852 : Message
{
    public Log[] logList;

    public sealed class Log
    {
        public uint time, type;
        public string log;
    }
}

/// <summary>Attacks in the alliance war.</summary>
public sealed class Request15853 : Message
{
    public int attackType;
    public string buildingIndex, playerIndex;
}

public sealed class Response15853 : Message
{
    public int attackType;
    public string buildingIndex, playerIndex;
    public int curBlood;
}

/// <summary>The player to fight against in the alliance war.</summary>
public sealed class Request15854 : Message
{
    public int attackType;
    public string playerIndex;
}

public sealed class Response15854 : ProfileRecord;

/// <summary>Reports how a battle in the alliance war ended.</summary>
public sealed class Request15855 : Message
{
    public int attackType;
    public string buildingIndex, playerIndex;
    public int curBlood;
    public HeroData[] heroList;

    public sealed class HeroData { public int heroId, hp; }
}

public sealed class Response15855 : Message { public ItemRecord[] itemList; }

/// <summary>Buys protection in the alliance war.</summary>
public sealed class Request15856 : Message { public uint id; }

public sealed class Response15856 : Message
{
    public uint time;      // when it ends
}

/// <summary>The tasks of the alliance war.</summary>
public sealed class Request15857 : Message;

public sealed class Response15857 : Message
{
    public Mission[] missionList;

    public sealed class Mission { public uint missionID, kind, count, state; }
}

/// <summary>Claims a task of the alliance war.</summary>
public sealed class Request15858 : Message { public uint missionID; }
public sealed class Response15858 : Message { public ItemRecord[] itemList; }

/// <summary>Leaves a building in the alliance war.</summary>
public sealed class Request15859 : Message { public string buildIndex; }
public sealed class Response15859 : Message { public string buildIndex; }

/// <summary>The player's supplies and waits in the alliance war, and the season's state. Times are server time.</summary>
public sealed class Request16860 : Message;

public sealed class Response16860 : Message
{
    public uint ziyuanCount;
    public uint openState = 3;      // 0 not yet, 1 open, 2 closed, 3 nothing heard yet
    public uint leftTime, time, lueduoNum, lueduoCdTime, buildCdTime;
}

/// <summary>Keeps the player in the alliance war.</summary>
public sealed class Request16861 : Message;
public sealed class Response16861 : Message;
