namespace Bannerhall.Game;

/// <summary>The player's alliance and its voice-chat group.</summary>
public sealed class Request12179 : Message;

public sealed class Response12179 : Message
{
    public uint unionID;
    public string unionName, groupId;
}

/// <summary>Founds an alliance.</summary>
public sealed class Request12181 : Message
{
    public string unionName, banner;
    public uint enterType;
    public string groupId;
}

public sealed class Response12181 : Message;

/// <summary>A page of the list of alliances.</summary>
public sealed class Request12183 : Message { public uint curPage; }

public sealed class Response12183 : Message
{
    public uint curPage, maxPage;
    public UnionInfo[] unionList;

    public sealed class UnionInfo
    {
        public uint unionID;
        public string unionName;
        public uint enterLv, enterType, unionNum, unionLv, applyState;
        public string banner, announcement, groupId, masterName;
        public uint masterID;
    }
}

/// <summary>Applies to join.</summary>
public sealed class Request12185 : Message
{
    public uint unionID;
    public string groupId;
}

public sealed class Response12185 : Message
{
    public uint enterType;      // 0 joined at once, 1 waits for an answer
}

/// <summary>Searches alliances by name.</summary>
public sealed class Request12187 : Message { public string unionName; }

public sealed class Response12187 : Message
{
    public UnionInfo[] unionList;

    public sealed class UnionInfo
    {
        public uint unionID;
        public string unionName;
        public uint enterLv, enterType, unionNum, unionLv, applyState;
        public string banner, groupId;
    }
}

/// <summary>The own alliance with its members.</summary>
public sealed class Request12189 : Message;

public sealed class Response12189 : Message
{
    public uint unionID;
    public string unionName, banner;
    public uint unionExp, unionLv, unionNum;
    public string announcement;
    public uint unionRank;
    public string qqGroupID, wechatID, groupId;
    public UnionMemberInfo[] memberInfoList;

    public sealed class UnionMemberInfo
    {
        public uint roleID, lv, vipLv;
        public string icon;
        public uint loginTime;      // MsgShiLi makes it eight hours more, for DateStringFromNow
        public uint contribute;
        public uint position;      // 1 leader, 2 elder, 3 member
        public string roleName;
        public uint power;
    }
}

/// <summary>Withdraws an application.</summary>
public sealed class Request12191 : Message { public uint unionID; }
public sealed class Response12191 : Message;

/// <summary>Leaves the alliance.</summary>
public sealed class Request12193 : Message { public uint unionID; }
public sealed class Response12193 : Message;

/// <summary>Changes the notice.</summary>
public sealed class Request12195 : Message { public string announcement; }
public sealed class Response12195 : Message;

/// <summary>Joins whichever alliance takes the player.</summary>
public sealed class Request12197 : Message;

public sealed class Response12197 : Message
{
    public uint unionID;
    public string groupId;
}

/// <summary>Sets who may join.</summary>
public sealed class Request12199 : Message { public uint enterType, enterLv; }
public sealed class Response12199 : Message;

/// <summary>Accepts an applicant.</summary>
public sealed class Request12201 : Message { public uint applyRoleID; }
public sealed class Response12201 : Message;

/// <summary>The applicants.</summary>
public sealed class Request12203 : Message;

public sealed class Response12203 : Message
{
    public ApplyMemberInfo[] applyInfoList;
    public uint enterType, enterLv;

    public sealed class ApplyMemberInfo
    {
        public uint roleID, lv, vipLv;
        public string icon, roleName;
        public uint power;
    }
}

/// <summary>Refuses an applicant.</summary>
public sealed class Request12205 : Message { public uint applyRoleID; }
public sealed class Response12205 : Message;

/// <summary>Refuses all applicants.</summary>
public sealed class Request12207 : Message;
public sealed class Response12207 : Message;

/// <summary>Hands over the leadership.</summary>
public sealed class Request12209 : Message { public uint memberRoleID; }
public sealed class Response12209 : Message;

/// <summary>Makes a member an elder.</summary>
public sealed class Request12211 : Message { public uint memberRoleID; }
public sealed class Response12211 : Message;

/// <summary>Makes an elder a member.</summary>
public sealed class Request12213 : Message { public uint memberRoleID; }
public sealed class Response12213 : Message;

/// <summary>Expels a member.</summary>
public sealed class Request12215 : Message { public uint memberRoleID; }
public sealed class Response12215 : Message;

/// <summary>What has happened in the alliance.</summary>
public sealed class Request12251 : Message;

public sealed class Response12251 : Message
{
    public EventInfo[] eventList;

    public sealed class EventInfo
    {
        public uint eventTime;      // MsgShiLi makes it eight hours more, for FormatTimeYYMMDD
        public uint eventType, mainRoleID;
        public string mainRoleName;
        public uint eventValue;
    }
}

/// <summary>The daily award.</summary>
public sealed class Request12257 : Message
{
    public uint type;      // 0 asks for it, 1 claims it
}

public sealed class Response12257 : Message
{
    public ItemRecord[] itemList;
    public uint type;
    public uint red;      // not 0 while it waits
}

/// <summary>Changes the contact text.</summary>
public sealed class Request12261 : Message
{
    public string chatID;
    public uint type;
}

public sealed class Response12261 : Message;

/// <summary>Never sent.</summary>
public sealed class Request12253 : Message;
public sealed class Response12253 : Message { public string announcement; }

/// <summary>Never sent.</summary>
public sealed class Request12259 : Message { public string content; }
public sealed class Response12259 : Message { public uint sendMailTimes; }

/// <summary>Never sent.</summary>
public sealed class Request12263 : Message;
