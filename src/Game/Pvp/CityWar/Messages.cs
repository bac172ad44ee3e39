namespace Bannerhall.Game;

/// <summary>The player's part in the city war.</summary>
public sealed class Request13201 : Message;
public sealed class Response13201 : CityWarRecord;

/// <summary>The player's part in the city war has changed.</summary>
public sealed class Push13202 : CityWarRecord;

public class CityWarRecord : Message
{
    public uint city, score, fightTimes, remainTimes, winStreak, buyFightTimes, resetEnemyTimes;
    public CityBuffRecord[] buffs, nationBuffs;
    public uint remainTimesTime;
}

public sealed class CityBuffRecord { public uint buffID, count; }

/// <summary>A country's teams in the city war.</summary>
public sealed class Request13203 : Message { public uint nation; }
public sealed class Response13203 : Message { public CityTeamRecord[] teamList; }

/// <summary>A city's teams in the city war.</summary>
public sealed class Request13205 : Message
{
    public uint city, code;
    public Data data;

    public sealed class Data { public CityTeamRecord[] teamList; }
}

public sealed class Response13205 : Message { public CityTeamRecord[] teamList; }

public sealed class CityTeamRecord
{
    public uint nation, city;
    public string peakName;      // the commander's
    public uint power, score;
}

/// <summary>The members of a team in the city war.</summary>
public sealed class Request13207 : Message { public uint nation, city; }

public sealed class Response13207 : Message
{
    public Member[] memberList;

    public sealed class Member
    {
        public uint roleID;
        public string name, icon;
        public uint level, nation, officeType, fightTimes, score, power, isRobot, city;
    }
}

/// <summary>Sets who stands where in a city.</summary>
public sealed class Request13209 : Message
{
    public uint city;
    public uint[] roleList;
}

public sealed class Response13209 : Message;

/// <summary>Draws other opponents in the city war.</summary>
public sealed class Request13211 : Message { public uint city; }
public sealed class Response13211 : Message { public CityEnemyRecord[] enemyList; }

public sealed class Push13212 : Message
{
    public CityEnemyRecord[] enemyList;
    public uint buffID;
}

/// <summary>The opponents in the city war.</summary>
public sealed class Request13235 : Message { public uint city; }
public sealed class Response13235 : Message { public CityEnemyRecord[] enemyList; }

public sealed class CityEnemyRecord
{
    public uint roleID;
    public string name, icon;
    public uint nation, power, officeType;
    public uint difficulty;      // 1 to 3
    public uint isRobot, level;
    public CityBuffRecord[] buffs, nationBuffs;
}

/// <summary>Buys a buff for the player in the city war.</summary>
public sealed class Request13213 : Message { public uint buffID; }
public sealed class Response13213 : Message;

/// <summary>Buys a buff for the team in the city war.</summary>
public sealed class Request13215 : Message { public uint buffID; }
public sealed class Response13215 : Message;

/// <summary>The ranking of players in the city war.</summary>
public sealed class Request13217 : Message;

public sealed class Response13217 : Message
{
    public Rank[] rankList;

    public sealed class Rank
    {
        public uint roleID, rank;
        public string name, icon;
        public uint level, nation, officeType, fightTimes, score, city, power;
    }
}

/// <summary>The ranking of teams in the city war; never sent.</summary>
public sealed class Request13219 : Message { public uint city; }

public sealed class Response13219 : Message
{
    public Rank[] rankList;

    public sealed class Rank { public uint nation, team, power, score, city, rank; }
}

/// <summary>The ranking of countries in the city war; never sent.</summary>
public sealed class Request13221 : Message;

public sealed class Response13221 : Message
{
    public Rank[] rankList;

    public sealed class Rank { public uint nation, rank, winPoint; }
}

/// <summary>The phase of the city war.</summary>
public sealed class Request13223 : Message;

public sealed class Response13223 : Message
{
    public uint stage;
    public uint time;      // seconds left
}

/// <summary>Buys more battles in the city war.</summary>
public sealed class Request13225 : Message;
public sealed class Response13225 : Message;

/// <summary>Joins a city's team.</summary>
public sealed class Request13227 : Message { public uint city; }
public sealed class Response13227 : Message;

/// <summary>Leaves a city's team.</summary>
public sealed class Request13229 : Message;
public sealed class Response13229 : Message;

/// <summary>Signs a city up for the war.</summary>
public sealed class Request13231 : Message { public uint city, flag; }
public sealed class Response13231 : Message;

/// <summary>Who holds the cities.</summary>
public sealed class Request13233 : Message;

public sealed class Response13233 : Message
{
    public uint fightStage;
    public City[] cityList;

    public sealed class City { public uint nation, city, memberCount, flag, rank; }
}
