namespace Bannerhall.Game;

/// <summary>What was said in each channel, and how much the player may say.</summary>
public sealed partial class LiaoTianData
{
    public static readonly GameEvent NoticeTold = new(PanelEventID.EV_LIAOTIAN_XITONGTUISONG);
    public static readonly GameEvent PartnerChanged = new(PanelEventID.EV_LIAOTIAN_PRIVATE_CHANGE_TARGET);
    public static readonly GameEvent WorshipTold = new(PanelEventID.EV_BCS_MSG);

    const int Kept = 50;

    readonly List<string> ShieldWordList = [.. CfgMgr.Instance.GetShieldWordCfgDic().Values.Select(static row => row.word).Where(static word => word != "")];
    readonly List<ChatUnit> privateChatList = [], publicChatList = [], unionChatList = [], campFightList = [], crossAreaList = [], kefuList = [];

    /// <summary>The chat screen's tab, now and when it opened.</summary>
    public int toggleIndex, firstStartIndex;

    /// <summary>Whom the player talks to; 0 for nobody.</summary>
    public int sendID;
    public string sendName = "";

    /// <summary>Channel and text of the last message that came.</summary>
    public int liaoTianPingDao;
    public string liaoTianNeiRong = "";

    /// <summary>Messages to the world that are still free today, how many there are a day, and the price of more.</summary>
    public int lastFreeNum = 10;
    public int maxFreeNum = Setting(Config.chat_free, 10), costGold = Setting(Config.chat_price, 20);

    /// <summary>The VIP level that may speak to the world. No limit below 0 refuses anybody.</summary>
    public int vipLvLimit = Setting(Config.chat_vip, 2);

    /// <summary>Private messages left today below <see cref="privateMaxlv"/>, and how many there are a day.</summary>
    public int privateLastFreeNum = 3;
    public int privateMaxLastFreeNum = Setting(Config.chat_private_free, 3);

    /// <summary>The levels from which private messages are possible, and no longer counted.</summary>
    public int privateMinLv = Setting(Config.chat_private_from, 12), privateMaxlv = Setting(Config.chat_private_freely, 12);

    public LiaoTianData()
    {
        ZEventCenter.AddEventListener(NoticeTold, SystemShow);
        ZEventCenter.AddEventListener(GuideMgr.StepBegun, StopShow);
    }

    public void AddPublicChatUnit(ChatUnit chat) => AddUnlessBlocked(publicChatList, chat);
    public void AddUnionChatUnit(ChatUnit chat) => AddUnlessBlocked(unionChatList, chat);
    public void AddPrivateChatUnit(ChatUnit chat) => AddUnlessBlocked(privateChatList, chat);
    public void campfightPush(ChatUnit chat) => AddUnlessBlocked(campFightList, chat);
    public void crossAreaPush(ChatUnit chat) => AddUnlessBlocked(crossAreaList, chat);
    public void AddKefuChatUnit(ChatUnit chat) => Add(kefuList, chat);

    /// <param name="type">A tab.</param>
    public List<ChatUnit> GetChatList(int type, int sendID)
    {
        switch (type)
        {
            case ChatTab.World: return publicChatList;
            case ChatTab.Private: return realPrivateChatList(sendID);
            case ChatTab.Alliance: return unionChatList;
            case ChatTab.Country: return campFightList;
            case ChatTab.AllServers: return crossAreaList;
            case ChatTab.Service: return kefuList;
            default:
                EDebug.LogError("聊天不支持类型");
                return publicChatList;
        }
    }

    /// <summary>The player doesn't belong there any more.</summary>
    /// <param name="type">A tab.</param>
    public void Forget(int type)
    {
        GetChatList(type, 0).Clear();
        MsgLiaoTian.Heard.Raise();
    }

    public List<ChatUnit> realPrivateChatList(int sendID) => privateChatList.FindAll(chat => chat.recvID == sendID || chat.sendID == sendID);

    public static bool IsContains(ChatUnit chat, List<ChatUnit> list) => list.Exists(chat.IsSameAs);

    /// <summary>Puts stars over blocked words.</summary>
    public string SetShieldWord(string text) =>
        ShieldWordList.Aggregate(text, static (masked, word) => masked.Replace(word, GetPassWord(word.Length), StringComparison.Ordinal));

    public static string GetPassWord(int num) => new('*', Math.Max(0, num));

    static void AddUnlessBlocked(List<ChatUnit> list, ChatUnit chat)
    {
        if (!ZORUR.GameDataMgr.buddyData.IsHaveBlackBuddy(chat.sendID)) Add(list, chat);
    }

    static void Add(List<ChatUnit> list, ChatUnit chat)
    {
        if (!IsContains(chat, list)) list.Add(chat);
        if (list.Count > Kept) list.RemoveAt(0);
    }
}

partial class GameDataMgr
{
    public LiaoTianData liaoTianData;
}
