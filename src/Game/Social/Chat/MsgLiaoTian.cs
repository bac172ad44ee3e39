namespace Bannerhall.Game;

/// <summary>Says what the player says, and files what others say.</summary>
public sealed partial class MsgLiaoTian : Handler<MsgLiaoTian>
{
    public static readonly GameEvent BubbleAsked = new(PanelEventID.EV_LIAOTIAN_QIPAO);
    public static readonly GameEvent Heard = new(PanelEventID.EV_LIAOTIAN_XIAOXITUISONG);
    public static readonly GameEvent WhisperHeard = new(PanelEventID.EV_LIAOTIAN_PRIVATE_PUSH);

    readonly FreeAtFirst toWorld = new();

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;

    public void Init()
    {
        On<Push11152>(xiaoXiTuiSong);
        On<Push11154>(xiTongTuiSong);
        On<Push11156>(liaoTianJiLuTuiSong);
        On<Push15900>(PrivateChatLog);
        On<Response15901>(ResPrivateChatLogState);
        ListenForVoices();
    }

    public void ReqSiLiao(uint partner, string content, int type = 0, string onlyId = "", int audioTime = 0, string SeqID = "") =>
        Send(Said(new Request11151 { recvID = partner }, content, type, onlyId, audioTime, SeqID));

    public void ReqShiJie(string content, int type = 0, string onlyId = "", int audioTime = 0, string SeqID = "") =>
        Send(Said(new Request11153(), content, type, onlyId, audioTime, SeqID));

    /// <summary>Says something in the tab that is shown. The world is free to speak to a few times a day.</summary>
    public void SpeakIfPriceIsKnown(Action speak)
    {
        if (Chats.toggleIndex == ChatTab.World) toWorld.Tap(Chats.lastFreeNum > 0, Chats.costGold, speak);
        else speak();
    }

    public void ReqBangPai(string content, int type = 0, string onlyId = "", int audioTime = 0, string SeqID = "") =>
        Send(Said(new Request11155(), content, type, onlyId, audioTime, SeqID));

    public void ReqCampfight(string content, int type = 0, string onlyId = "", int audioTime = 0, string SeqID = "") =>
        Send(Said(new Request11159(), content, type, onlyId, audioTime, SeqID));

    public void ReqCrossArea(string content, int type = 0, string onlyId = "", int audioTime = 0, string SeqID = "") =>
        Send(Said(new Request16025(), content, type, onlyId, audioTime, SeqID));

    /// <param name="state">1 read, 2 deleted.</param>
    public void ReqPrivateChatLogState(uint partner, uint state) => Send(new Request15901 { chatID = partner, type = state });

    static T Said<T>(T record, string content, int type, string onlyId, int audioTime, string SeqID) where T : SayRecord
    {
        (record.chatContent, record.type, record.onlyId, record.audioTime, record.SeqID) = (content, (uint)type, onlyId, (uint)audioTime, SeqID);
        return record;
    }

    void xiaoXiTuiSong(ServerMessage message)
    {
        if (message.Body<Push11152>() is not { chatInfo: { } record } || IsBlocked(record)) return;
        var chat = new ChatUnit(record) { isOnline = 0 };
        (Chats.liaoTianPingDao, Chats.liaoTianNeiRong) = ((int)chat.chatType, chat.chatContent);
        if (!IsReady(chat))
        {
            cacheChatUnits.Add(chat);
            return;
        }
        Keep(chat);
        Heard.Raise();
        TellCity();
    }

    void liaoTianJiLuTuiSong(ServerMessage message)
    {
        if (message.Body<Push11156>() is not { } log) return;
        foreach (var record in log.chatList ?? [])
        {
            var chat = new ChatUnit(record);
            if (IsBlocked(record) || IsKnownCall(chat)) continue;
            if (IsReady(chat)) Keep(chat);
            else cacheChatUnits.Add(chat);
        }
        Heard.Raise();
    }

    /// <summary>Two calls for help are never taken for the same, however alike, except when they are told again after a reconnection.</summary>
    static bool IsKnownCall(ChatUnit chat) => chat.msgType == ChatRecord.HelpRevenge && Chats.GetChatList(ChatTab.Alliance, 0)
        .Exists(known => (known.msgType, known.sendID, known.chatTime, known.onlyId) == (chat.msgType, chat.sendID, chat.chatTime, chat.onlyId));

    static void xiTongTuiSong(ServerMessage message)
    {
        if (message.Body<Push11154>()?.noticeInfo is { } notice) Chats.TakeBroadcast(notice);
    }

    static void PrivateChatLog(ServerMessage message)
    {
        if (message.Body<Push15900>() is not { } push) return;
        Chats.SetPrivateChatTargetOnlineState(push.roleID, push.isOnline);
        Heard.Raise();
    }

    static void ResPrivateChatLogState(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request15901 ask) return;
        Chats.SetPrivateLogState(ask.chatID, ask.type);
        LiaoTianData.PartnerChanged.Raise();
        WhisperHeard.Raise();
    }

    static bool IsBlocked(ChatRecord record) => ZORUR.GameDataMgr.buddyData.IsHaveBlackBuddy(record.sendID);

    static void TellCity()
    {
        if (IsOpen(Function.Chat)) BubbleAsked.Raise();
    }

    static void Keep(ChatUnit chat)
    {
        if (chat.chatType != ChatType.Private)
        {
            HandleChatUnits(chat);
            return;
        }
        Chats.SortPrivateChatLog(chat);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_siLiao, Chats.isPrivateChatShowRedPoint());
        WhisperHeard.Raise();
    }

    /// <summary>Files a message by its channel. Whoever looks at a tab needs no red point on it.</summary>
    static void HandleChatUnits(ChatUnit chat)
    {
        switch (chat.chatType)
        {
            case ChatType.World or ChatType.Replay:
                Notify(NotifyType.NT_shiJianLiaoTian, !IsSeen(ChatTab.World));
                Chats.AddPublicChatUnit(chat);
                break;
            case ChatType.Private:
                Chats.AddPrivateChatUnit(chat);
                Notify(NotifyType.NT_siLiao, Chats.toggleIndex != ChatTab.Private);
                break;
            case ChatType.System:
                Chats.Announce(chat.chatContent, (int)chat.chatTime);
                break;
            case ChatType.Alliance:
                Notify(NotifyType.NT_shiLiLiaoTian, !IsSeen(ChatTab.Alliance));
                Chats.AddUnionChatUnit(chat);
                break;
            case ChatType.Country when chat.fightNation == (uint)Player.Country:
                if (!IsSeen(ChatTab.Country)) Notify(NotifyType.NT_campfightLiaotian, ZORUR.GameDataMgr.campFightData.IsOpenTalk(isFloat: false));
                Chats.campfightPush(chat);
                break;
            case ChatType.AllServers:
                Notify(NotifyType.NT_CrossArea_Chat, !IsSeen(ChatTab.AllServers));
                Chats.crossAreaPush(chat);
                break;
        }

        // A chat that lies under another screen keeps its tab.
        static bool IsSeen(int tab) => Chats.toggleIndex == tab && ZORUR.UIMgr.isOpenFace(PanelID.LiaoTianFace);
    }

    static void Notify(NotifyType type, bool isShown) => ZORUR.NotifyMgr.Notify(type, isShown);
}
