namespace Bannerhall.Game;

// Conversations with one player each.
partial class LiaoTianData
{
    readonly Dictionary<uint, PrivateChatUnit> pChatDic = [];

    /// <summary>Puts a message into the conversation that it belongs to.</summary>
    public void SortPrivateChatLog(ChatUnit chat)
    {
        var (partner, name) = chat.IsOwn ? (chat.recvID, chat.recvName) : (chat.sendID, chat.sendName);
        var isNews = chat.isRead == ChatRecord.Unread && !chat.IsOwn;
        if (!pChatDic.TryGetValue(partner, out var talk))
            pChatDic[partner] = talk = new PrivateChatUnit { chatObjID = partner, chatObjName = name, isOnline = chat.isOnline };
        if (name != "") talk.chatObjName = name;      // people rename themselves
        if (isNews) talk.isNew = 1;
        talk.isShow = chat.isRead != ChatRecord.Deleted;
        talk.lastChatTime = Math.Max(talk.lastChatTime, chat.chatTime);
        if (!IsContains(chat, talk.GetChatUnitList())) talk.AddChatUnit(chat);      // a reconnection brings the whole log again
    }

    /// <summary>Begins a conversation with the present partner, unless there is one.</summary>
    public void AddPrivateChatTarget()
    {
        if (isHaveLogInPrivateChat((uint)sendID)) return;
        pChatDic[(uint)sendID] = new PrivateChatUnit
        {
            chatObjID = (uint)sendID, chatObjName = sendName, isShow = true, lastChatTime = (uint)ZAD.TimeMgr.serverTime
        };
        PartnerChanged.Raise();
    }

    public void AddPrivateChatLogUnit(PrivateChatUnit talk)
    {
        if (!ZORUR.GameDataMgr.buddyData.IsHaveBlackBuddy(talk.chatObjID)) pChatDic[talk.chatObjID] = talk;
    }

    public bool isHaveLogInPrivateChat(uint partner) => pChatDic.ContainsKey(partner);

    public void SetPrivateChatTargetOnlineState(uint partner, uint isOnline)
    {
        if (pChatDic.TryGetValue(partner, out var talk)) talk.isOnline = isOnline;
    }

    /// <summary>What was deleted stays so, also when the two go on talking.</summary>
    public void SetPrivateLogState(uint partner, uint state)
    {
        if (!pChatDic.TryGetValue(partner, out var talk)) return;
        foreach (var chat in talk.GetChatUnitList().Where(static chat => chat.isRead != ChatRecord.Deleted)) chat.isRead = state;
        (talk.isNew, talk.isShow) = (0, state != ChatRecord.Deleted);
    }

    /// <summary>The conversations that show, the latest first.</summary>
    public List<PrivateChatUnit> GetPrivateChatTargetList() =>
        [.. pChatDic.Values.Where(static talk => talk.isShow).OrderByDescending(static talk => talk.lastChatTime)];

    /// <summary>What was said, the oldest first; null for no conversation.</summary>
    public List<ChatUnit>? GetPrivateChatLogList(uint partner) =>
        pChatDic.TryGetValue(partner, out var talk) && talk.isShow
            ? [.. talk.GetChatUnitList().Where(static chat => chat.isRead != ChatRecord.Deleted).OrderBy(static chat => chat.chatTime)]
            : null;

    /// <summary>How often the player has written to somebody.</summary>
    public int CheckPrivateChat2ObjNum(uint partner) =>
        pChatDic.TryGetValue(partner, out var talk) ? talk.GetChatUnitList().Count(static chat => chat.IsOwn) : 0;

    public bool isPrivateChatShowRedPoint() =>
        pChatDic.Values.Any(static talk => talk.GetChatUnitList().Exists(static chat => chat.isRead == ChatRecord.Unread && !chat.IsOwn));
}
