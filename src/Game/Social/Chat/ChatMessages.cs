namespace Bannerhall.Game;

/// <summary>What one says, in whatever channel.</summary>
public class SayRecord : Message
{
    public string chatContent, onlyId;
    public uint type;           // 0 text, 1 voice
    public uint audioTime;      // seconds
    public string SeqID;
}

/// <summary>What was said.</summary>
public sealed class ChatRecord
{
    /// <summary>Its type.</summary>
    public const int Text = 0, Voice = 1, HelpRevenge = 9;

    /// <summary>The most characters that a message may have.</summary>
    public const int Longest = 120;

    /// <summary>What has become of a private message.</summary>
    public const uint Unread = 0, Read = 1, Deleted = 2;

    public uint chatType, sendID;
    public string sendName;
    public uint recvID;
    public string recvName, chatContent;
    public uint chatTime, sendVipLv;
    public string icon;
    public uint fightNation, fightOfficeType, recvFightNation, recvFightOfficeType;
    public string videoID, onlyId;
    public uint type, audioTime;
    public string SeqID;
    public uint titleID, isRead;
    public uint isOnline;      // in the log only
}

/// <summary>Says something to another player.</summary>
public sealed class Request11151 : SayRecord { public uint recvID; }
public sealed class Response11151 : Message;

/// <summary>Says something to this server.</summary>
public sealed class Request11153 : SayRecord;
public sealed class Response11153 : Message;

/// <summary>Says something to the alliance.</summary>
public sealed class Request11155 : SayRecord;

/// <summary>Says something to the player's country.</summary>
public sealed class Request11159 : SayRecord;

/// <summary>Says something to all servers.</summary>
public sealed class Request16025 : SayRecord;
public sealed class Response16025 : Message;

/// <summary>Somebody has said something.</summary>
public sealed class Push11152 : Message { public ChatRecord chatInfo; }

/// <summary>What was said before the player came.</summary>
public sealed class Push11156 : Message { public ChatRecord[] chatList; }

/// <summary>The server announces something.</summary>
public sealed class Push11154 : Message
{
    public Notice noticeInfo;

    public sealed class Notice
    {
        public uint chatType, NoticeType, NoticeID;
        public string NoticeContent;
        public string[] ParamsArray;      // fill the notice's marks
        public uint NoticeTime;
    }
}

public sealed class Push12001 : Message
{
    public Notice noticeInfo;

    public sealed class Notice
    {
        public uint chatType, noticeType, noticeID;
        public string noticeContent;
        public string[] paramsArray;
        public uint noticeTime;
    }
}

/// <summary>Tells the voice group that was made for this server.</summary>
public sealed class Request11161 : Message { public string worldGroupId; }
public sealed class Response11161 : Message;

/// <summary>Tells the voice group that was made for the alliance.</summary>
public sealed class Request11163 : Message { public string unionGroupId; }
public sealed class Response11163 : Message;

/// <summary>Tells the voice group that was made for the country.</summary>
public sealed class Request11165 : Message { public string campGroupId; }
public sealed class Response11165 : Message;

/// <summary>The player has joined this server's voice group.</summary>
public sealed class Request11167 : Message { public string groupId; }
public sealed class Response11167 : Message;

/// <summary>The player has joined the alliance's voice group.</summary>
public sealed class Request11169 : Message { public string groupId; }
public sealed class Response11169 : Message;

/// <summary>The player has joined the country's voice group.</summary>
public sealed class Request11171 : Message { public string groupId; }
public sealed class Response11171 : Message;

/// <summary>Which voice group there is.</summary>
public sealed class Request11173 : Message
{
    public uint type;      // 0 the world's, 1 the country's
}

public sealed class Response11173 : Message { public string groupId; }

/// <summary>Whether the partner of a conversation is there.</summary>
public sealed class Push15900 : Message { public uint roleID, isOnline; }

/// <summary>Marks a conversation.</summary>
public sealed class Request15901 : Message
{
    public uint chatID;      // the partner
    public uint type;        // 1 read, 2 deleted
}

public sealed class Response15901 : Message;
