namespace Bannerhall.Game;

/// <summary>Signs in to the game server with what the account service gave.</summary>
public sealed class Request10001 : Message
{
    public string token;
    public uint uid;

    /// <summary>1 developer, 2 own account, 3 channel.</summary>
    public uint userType;
    public string checkID;
    public DeviceInfo deviceInfo;
    public uint serverID;

    public sealed class DeviceInfo
    {
        public string deviceid;
        public string idfv;
        public string idfa;
        public string cch_id;
        public string md_id;
    }
}

public sealed class Response10001 : Message
{
    public uint isNew;
    public uint queue;
}

public sealed class Request10003 : Message
{
    public uint uid;
}

public sealed class Response10003 : Message
{
    /// <summary>Seconds since 1970; 0 when the server was never merged.</summary>
    public uint mergeServerTime;
}

public sealed class Request10053 : Message { public string newRoleIcon; }
public sealed class Response10053 : Message;

/// <summary>Everything about the player, after a sign-in and whenever the server likes.</summary>
public sealed class Push10002 : Message
{
    public uint roleID;
    public string name;
    public uint copper, gold;
    public string icon;

    /// <summary>Stamina; vigour is energy.</summary>
    public uint energy;
    public uint vigour;
    public uint lv, exp, power, skillPoint;
    public Fighting[]? fightingList;
    public uint activeness, trigramNote, snatchProtect, feat, vipLv, arenaHonor, unionID;
    public string unionName;
    public uint contribute, receiveFriendGift, fightSalary, fightNation, fightOfficeType, createTime, creditGoldNum;
    public string doubleGoldRecord;
    public uint firstRechargeGift, isFirstLogin, roleLoginTime, serverStartTime, creditTimes;
    public string worldChatId, unionChatId, campChatId;
    public uint petElites, heavenElites, ByVipItem, dailyChatCount, dailyPrivateChatCount, titleID, lastLoginTime, isSevenDaysLost,
        accountTime, isRepeatRole, allLoginDays, lastRechargeTime, firstRechargeTime, creditGoldReal, heroSoul, isActivate;

    public sealed class Fighting
    {
        public uint location;
        public int heroID;
    }
}

/// <summary>One value that has changed.</summary>
public sealed class Push10004 : Message
{
    public string key;
    public uint value;

    /// <summary>Not 0 when a VIP item changed it.</summary>
    public uint ByVipItem;
}

/// <summary>When stamina and energy came back last, and fights for offices.</summary>
public sealed class Push10018 : Message
{
    public Record[]? records;

    public sealed class Record
    {
        public string key;
        public uint value;
    }
}

/// <summary>Goods that came or went, for analytics.</summary>
public sealed class Push15803 : Message
{
    public string type;
    public uint numBgn;
    public int numChg;
    public uint numEnd;
    public string factor, objID, objType, objName;
}
