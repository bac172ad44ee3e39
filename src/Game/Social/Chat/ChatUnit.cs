namespace Bannerhall.Game;

/// <summary>Channels, as messages name them. The chat screen's tabs have numbers of their own, <see cref="ChatTab"/>.</summary>
[Shared("messages name channels by these numbers")]
public static class ChatType
{
    public const uint World = 0, Private = 1, System = 2, Alliance = 3, Replay = 4, Country = 5, AllServers = 6, Service = 10;
}

public static class ChatTab
{
    public const int World = 0, Private = 1, System = 2, Alliance = 3, Country = 4, AllServers = 5, Service = 10;
}

/// <summary>One message.</summary>
public sealed class ChatUnit
{
    public uint chatType, sendID, titleID, recvID;
    public string sendName = "", recvName = "", chatContent = "";

    /// <summary>Seconds since 1970.</summary>
    public uint chatTime;
    public uint sendVipLv;
    public string icon = "";
    public uint fightNation, fightOfficeType, recvFightNation, recvFightOfficeType;

    /// <summary>The battle that a message shares.</summary>
    public string videoID = "";
    public int msgType;

    /// <summary>Length of a voice message in seconds.</summary>
    public int audioTime;

    /// <summary>The voice service's tag; its second part, after "_", names the message there.</summary>
    public string SeqID = "";
    public uint isRead, isOnline;

    public ChatUnit() { }

    public ChatUnit(ChatRecord record)
    {
        (chatType, sendID, sendName, recvID, recvName) = (record.chatType, record.sendID, record.sendName ?? "", record.recvID, record.recvName ?? "");
        (chatContent, chatTime, sendVipLv, icon) = (record.chatContent ?? "", record.chatTime, record.sendVipLv, record.icon ?? "");
        (fightNation, fightOfficeType) = (record.fightNation, record.fightOfficeType);
        (recvFightNation, recvFightOfficeType) = (record.recvFightNation, record.recvFightOfficeType);
        (videoID, onlyId, msgType, audioTime, SeqID) = (record.videoID ?? "", record.onlyId ?? "", (int)record.type, (int)record.audioTime, record.SeqID ?? "");
        (titleID, isRead, isOnline) = (record.titleID, record.isRead, record.isOnline);
    }

    /// <summary>The sound of a voice message; for a call for revenge, whose it is.</summary>
    public string onlyId { get; set; } = "";

    /// <summary>Where the sound of a voice message lies.</summary>
    public string localPathSound => $"{PathUtil.SaySoundDataPath}{onlyId}.rec";

    /// <summary>Its name at the voice service; null without one.</summary>
    public string? VoiceId => SeqID.Split('_') is [_, var id, ..] ? id : null;

    public bool IsOwn => sendID == Player.ID;

    public bool IsSameAs(ChatUnit other) =>
        (sendID, recvID, chatType, msgType, chatTime) == (other.sendID, other.recvID, other.chatType, other.msgType, other.chatTime)
        && (msgType == ChatRecord.Text && chatContent == other.chatContent || msgType == ChatRecord.Voice && onlyId == other.onlyId);
}

/// <summary>A conversation with one other player.</summary>
public sealed class PrivateChatUnit
{
    readonly List<ChatUnit> privateChatUnitList = [];

    public uint chatObjID, isNew, lastChatTime, isOnline;
    public string chatObjName = "";

    /// <summary>False while it is deleted; the next message brings it back.</summary>
    public bool isShow;

    public void AddChatUnit(ChatUnit chat) => privateChatUnitList.Add(chat);
    public List<ChatUnit> GetChatUnitList() => privateChatUnitList;
    public void ClearChatList() => privateChatUnitList.Clear();
}

/// <summary>Something that the server announces.</summary>
public sealed class SystemNoticeUnit
{
    public string content = "";
    public int timer;
}
