namespace Bannerhall.Game;

/// <summary>A member has sent a red packet.</summary>
public sealed class Push12182 : Message { public LuckyMoneyRecord luckyMoneyInfo; }

public sealed class LuckyMoneyRecord
{
    public string luckyUID;
    public uint luckyID;
    public string sendName;
    public uint getNum;      // shares taken
    public uint state;       // 1 when the player has taken one
}

/// <summary>The alliance's red packets.</summary>
public sealed class Request12225 : Message;

public sealed class Response12225 : Message
{
    public UnionLuckyMoneyInfo[] luckyMoneyList;

    public sealed class UnionLuckyMoneyInfo
    {
        public string luckyUID;
        public uint luckyID, getNum, maxRoleID;
        public string maxRoleName;
        public uint state;
    }
}

/// <summary>Takes a share of the alliance's red packet.</summary>
public sealed class Request12227 : Message { public string luckyUID; }
public sealed class Response12227 : Message { public uint itemID, itemNum; }

/// <summary>Sends a red packet to the alliance.</summary>
public sealed class Request12229 : Message { public uint luckyID; }
public sealed class Response12229 : Message;

/// <summary>How many red packets the player has sent.</summary>
public sealed class Request12231 : Message;
public sealed class Response12231 : Message { public uint sendTimes; }

/// <summary>The members' red packets, and who took what.</summary>
public sealed class Request12233 : Message;

public sealed class Response12233 : Message
{
    public uint getTimes;
    public LuckyMoneyRecord[] luckyMoneyList;
    public LuckyMoneyGetRecord[] luckyMoneyGetList;
}

public sealed class LuckyMoneyGetRecord
{
    public uint getRoleID;
    public string getRoleName, sendRoleName;
    public uint sendRoleID, getValue, luckyID;
}

/// <summary>Takes a share of a member's red packet.</summary>
public sealed class Request12235 : Message { public string luckyUID; }

public sealed class Response12235 : Message
{
    public uint itemID, itemNum;
    public LuckyMoneyGetRecord luckyMoneyGetInfo;
}

/// <summary>Who got most out of the alliance's red packets.</summary>
public sealed class Request12237 : Message
{
    public uint moneyType;      // 1 copper, 2 gold, 3 soul
}

public sealed class Response12237 : Message
{
    public LuckyMoneyRankInfo[] unionLuckyMoneyRankList;
    public uint myRank, myRobValue;

    public sealed class LuckyMoneyRankInfo
    {
        public uint getRoleID;
        public string getRoleName;
        public uint robValue, rank;
        public string getRoleIcon;
    }
}

/// <summary>Who has sent most in red packets.</summary>
public sealed class Request12239 : Message;

public sealed class Response12239 : Message
{
    public LuckyMoneyRankInfo[] sendLuckyMoneyRankList;

    public sealed class LuckyMoneyRankInfo
    {
        public uint roleID;
        public string roleName;
        public uint sendValue, sendTimes;
        public string roleIcon;
    }
}

/// <summary>Who has taken most out of red packets.</summary>
public sealed class Request12241 : Message;

public sealed class Response12241 : Message
{
    public LuckyMoneyRankInfo[] robLuckyMoneyRankList;

    public sealed class LuckyMoneyRankInfo
    {
        public uint roleID;
        public string roleName;
        public uint robValue, robTimes;
        public string roleIcon;
    }
}

/// <summary>Who has taken from a member's red packet.</summary>
public sealed class Request12243 : Message { public string luckyUID; }

public sealed class Response12243 : Message
{
    public LuckyMoneyRankInfo[] luckyMoneyRankList;

    public sealed class LuckyMoneyRankInfo
    {
        public uint roleID;
        public string roleName;
        public uint robValue;
        public string roleIcon;
    }
}

/// <summary>Takes a share of a red packet that the server gives out.</summary>
public sealed class Request14001 : Message { public string lmUID; }
public sealed class Response14001 : Message { public ItemRecord[] rewardList; }

/// <summary>The server gives out a red packet in a player's name.</summary>
public sealed class Push14002 : Message
{
    public LmInfo lmInfo;

    public sealed class LmInfo
    {
        public string lmUID;
        public uint lmID, lmType, roleID;
        public string roleName;
        public uint roleLv, roleVipLv;
        public string roleIcon;
        public uint rolePower;
    }
}

/// <summary>Who has taken from a red packet of the server.</summary>
public sealed class Request14003 : Message { public string lmUID; }

public sealed class Response14003 : Message
{
    public RobInfo[] robList;

    public sealed class RobInfo
    {
        public uint roleID;
        public string roleName;
        public uint itemID, itemNum;
    }
}
