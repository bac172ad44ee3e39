namespace Bannerhall.Game;

/// <summary>A boss of the alliance's dungeon.</summary>
public sealed class Request13001 : Message
{
    public uint bossID;      // 0 the one it has reached
}

public sealed class Response13001 : Message
{
    public uint challengeTimes, ruleID, pkUnionID;
    public string pkUnionName, pkUnionBanner;
    public uint pkUnionHp;
    public string unionName, unionBanner;
    public uint bossHp;
    public HurtInfo[] hurtList;
    public uint state, bossID;

    public sealed class HurtInfo
    {
        public uint roleID;
        public string roleName;
        public uint hurtValue;
    }
}

public sealed class Push13001 : Message { public uint activityID, goldNum, bossID; }

/// <summary>A boss of the dungeon was killed.</summary>
public sealed class Push13002 : Message { public string bossID; }
