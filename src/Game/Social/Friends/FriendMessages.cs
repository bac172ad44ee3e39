namespace Bannerhall.Game;

public sealed class FriendRecord
{
    /// <summary>What somebody is to the player.</summary>
    public const uint Friend = 1, Blocked = 2, Applicant = 3, Recommended = 4, Enemy = 5;

    public uint roleID;
    public uint relationType;
    public string name;
    public uint power, vipLv;
    public string icon, unionName;
    public uint online, lastLogin, canGiveGift, canReceiveGift, lv;
    public string roleIndex;      // for enemies on other servers
}

/// <summary>Asks a player to be friends.</summary>
public sealed class Request12301 : Message { public uint roleID; }
public sealed class Response12301 : Message;

public sealed class Push12301 : Message
{
    public LuckyMoneyInfo[] luckyMoneyList;
    public uint roleID;

    public sealed class LuckyMoneyInfo
    {
        public uint luckyID;
        public string sendName;
        public uint getNum, state;
    }
}

/// <summary>Asks a player by name to be friends.</summary>
public sealed class Request12303 : Message { public string name; }
public sealed class Response12303 : Message;

/// <summary>Asks several players to be friends.</summary>
public sealed class Request12329 : Message { public uint[] roleList; }
public sealed class Response12329 : Message;

/// <summary>Accepts a friend.</summary>
public sealed class Request12305 : Message { public uint roleID; }
public sealed class Response12305 : Message;

/// <summary>Declines a friend.</summary>
public sealed class Request12327 : Message { public uint roleID; }
public sealed class Response12327 : Message;

/// <summary>Removes a friend.</summary>
public sealed class Request12307 : Message { public uint roleID; }
public sealed class Response12307 : Message;

/// <summary>Blocks a player.</summary>
public sealed class Request12309 : Message { public uint roleID; }
public sealed class Response12309 : Message;

/// <summary>Unblocks a player.</summary>
public sealed class Request12311 : Message { public uint roleID; }
public sealed class Response12311 : Message;

/// <summary>Gives a friend stamina.</summary>
public sealed class Request12313 : Message { public uint roleID; }
public sealed class Response12313 : Message;

/// <summary>Gives all friends stamina.</summary>
public sealed class Request12315 : Message;
public sealed class Response12315 : Message;

/// <summary>Takes the stamina of a friend.</summary>
public sealed class Request12317 : Message { public uint roleID; }
public sealed class Response12317 : Message;

/// <summary>Takes the stamina of all friends.</summary>
public sealed class Request12319 : Message;
public sealed class Response12319 : Message;

/// <summary>Players to ask to be friends.</summary>
public sealed class Request12321 : Message;
public sealed class Response12321 : Message { public FriendRecord[] infoList; }

/// <summary>Friends and those blocked.</summary>
public sealed class Request12323 : Message;
public sealed class Response12323 : Message { public FriendRecord[] friendList; }

/// <summary>Players who ask to be friends.</summary>
public sealed class Request12325 : Message;
public sealed class Response12325 : Message { public FriendRecord[] acceptList; }

/// <summary>Friends have changed.</summary>
public sealed class Push12302 : Message { public FriendRecord[] friendList; }

/// <summary>Players have asked to be friends.</summary>
public sealed class Push12304 : Message { public FriendRecord[] acceptList; }

/// <summary>A friend has left the list.</summary>
public sealed class Push12306 : Message { public uint roleID; }

/// <summary>Enemies on other servers.</summary>
public sealed class Push16016 : Message
{
    public uint foeNum;
    public FriendRecord[] friendList;
}
