namespace Bannerhall.Game;

/// <summary>The season's honour in the cross-server arena.</summary>
public sealed class Push15000 : Message
{
    public uint honor;
    public uint[] honorList;      // rewards claimed
}

/// <summary>How the cross-server arena and the player stand.</summary>
public sealed class Request15001 : Message;

public sealed class Response15001 : Message
{
    public Season season;
    public Data1 data;

    public sealed class Season
    {
        public uint status;      // 1 and 2: not open
        public uint startAt, endAt;
    }

    public sealed class Data1
    {
        public uint rank, arenaLv, score, power;
        public CrossEnemyRecord[] enemyList;
        public uint challengeTimes;
        public CrossFighterRecord[] fightingList;
        public uint honor;
        public uint[] honorList;
        public LvUpInfo[] lvUpDes;
        public uint canLvUp;
        public uint[] serverIDs;
        public uint startAt, endAt, maxRank;

        public sealed class LvUpInfo
        {
            public uint arenaLv;
            public int rank;
        }
    }
}

public sealed class CrossEnemyRecord
{
    public string name, server;
    public uint lv, score, rank, arenaLv, power, vipLv;
    public CrossFighterRecord[] fightingList;
    public uint serverID, exp, unionID;
    public string unionName;
    public uint roleID;
    public string icon;
    public uint fightNation, fightOfficeType;
}

/// <summary>A hero in one of the teams, at place 1 to 7.</summary>
public sealed class CrossFighterRecord
{
    public uint location;
    public int heroID, star, evolveLevel;
    public uint team;
    public int power;
}

/// <summary>Draws other opponents in the cross-server arena.</summary>
public sealed class Request15003 : Message;
public sealed class Response15003 : Message { public CrossEnemyRecord[] enemyList; }

/// <summary>Reports a fight in the cross-server arena, with the text of its rounds.</summary>
public sealed class Request15005 : Message
{
    public uint isWin, enemyRoleID, enemyServerID;
    public string battle, des;
}

public sealed class Response15005 : Message
{
    public int score;
    public uint rank, addArenaHonor;
}

/// <summary>The heroes of both sides before a fight in the cross-server arena.</summary>
public sealed class Request15007 : Message
{
    public uint enemyRoleID, enemyServerID;
    public uint[] heroIDs;      // own heroes wanted whole
}

public sealed class Response15007 : Message
{
    public uint challengeTimes;
    public HeroInfo[] enemyHeroList, heroList;

    public sealed class HeroInfo : ShownHeroRecord { public uint team; }
}

/// <summary>Sets the teams for the cross-server arena.</summary>
public sealed class Request15009 : Message
{
    public Fighting[] fightingList;

    public sealed class Fighting
    {
        public uint location;
        public int heroID;
        public uint team;
    }
}

public sealed class Response15009 : Message
{
    public uint power;
    public CrossFighterRecord[] fightingList;
}

/// <summary>Opens the box after a won fight in the cross-server arena.</summary>
public sealed class Request15011 : Message;
public sealed class Response15011 : Message { public ItemRecord[] itemList; }

/// <summary>Claims the reward for so much honour.</summary>
public sealed class Request15013 : Message
{
    public uint id;      // 0 claims all
}

public sealed class Response15013 : Message
{
    public ItemRecord[] itemList;
    public uint[] honorList;
}

/// <summary>The ranking of a tier of the cross-server arena.</summary>
public sealed class Request15015 : Message
{
    public int arenaLv;      // -1 the player's own
}

public sealed class Response15015 : Message
{
    public uint power, rank;
    public RankInfo[] rankList;
    public uint arenaLv;

    public sealed class RankInfo
    {
        public string name;
        public uint lv, vipLv, power;
        public string server;
        public uint serverID, roleID, score, rank, arenaLv;
        public LeaderRecord leader;
    }
}

/// <summary>The log of fights in the cross-server arena.</summary>
public sealed class Request15017 : Message;

public sealed class Response15017 : Message
{
    public Record[] records;

    public sealed class Record
    {
        public uint isWin;
        public int scoreChange;
        public uint time;
        public string battle, des;
        public uint power, lv;
        public string name;
        public uint roleID, serverID;
        public LeaderRecord leader;
        public uint isActive;      // 1 when the player started it
    }
}
