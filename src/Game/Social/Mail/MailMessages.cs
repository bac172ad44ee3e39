namespace Bannerhall.Game;

/// <summary>The mails.</summary>
public sealed class Request12101 : Message;
public sealed class Response12101 : Message { public MailRecord[] mailList; }

/// <summary>A mail has come.</summary>
public sealed class Push12102 : MailRecord;

public class MailRecord : Message
{
    public uint roleID, sendID;
    public string mailID, sendName, subject, content;
    public uint state;      // 0 new, 1 done, 2 its items wait
    public uint type, sendTime;
    public ItemRecord[] itemList;
}

/// <summary>Opens a mail.</summary>
public sealed class Request12103 : Message
{
    public string mailID;
    public uint rewardCount;
}

public sealed class Response12103 : Message;

/// <summary>Takes the items of a mail.</summary>
public sealed class Request12105 : Message { public string mailID; }
public sealed class Response12105 : Message;

/// <summary>Takes the items of all mails.</summary>
public sealed class Request12107 : Message;
public sealed class Response12107 : Message { public ItemRecord[] itemList; }

/// <summary>Whether there are unread mails.</summary>
public sealed class Push12152 : Message
{
    public uint UnreadMail;      // 0 when there are
}
