namespace Bannerhall.Game;

// What the town says: the latest words of the chat, and bubbles beside its buttons.
partial class MainFaceMdt
{
    const int Longest = 20, Kept = 19, SystemNotice = 2, SoulBoxTip = 70022;
    const float ChatStays = 3;

    /// <summary>What each channel's line is made of.</summary>
    static readonly IReadOnlyDictionary<int, int> channelTexts = new Dictionary<int, int>
    {
        [(int)ChatType.World] = 60255, [(int)ChatType.Private] = 60253, [(int)ChatType.Alliance] = 60254, [(int)ChatType.Country] = 60265,
        [(int)ChatType.AllServers] = 60268, [(int)ChatType.Replay] = 60269,
    };

    readonly Dictionary<int, MainBubbleTip> bubbleTipDic = [];
    readonly FucMainBubbleTip soulBoxTip = new(SoulBoxTip, SoulBoxTip, FucMainBubbleTip.SoulBox);
    uint chatEnd;

    void setQiPao()
    {
        var channel = ZORUR.GameDataMgr.liaoTianData.liaoTianPingDao;
        var words = ZORUR.GameDataMgr.liaoTianData.liaoTianNeiRong;
        view.qiPao_go.Active = channel != SystemNotice;
        if (channel == SystemNotice) return;

        var isLong = words.Length > Longest;
        var isEmoji = Emoticon.IsIn(words);
        view.qiPaoBiaoQing_sp.Object.Active = isEmoji;
        view.qiPaoWenZi_txt.Object.Active = true;
        if (isEmoji)
        {
            if (channelTexts.TryGetValue(channel, out var text)) view.qiPaoWenZi_txt.Text = Text(text, "", "");
            if (Emoticon.Of(words) is { } row) view.qiPaoBiaoQing_sp.SpriteName = row.brow_name;
            else
            {
                var parts = words.Split('@', StringSplitOptions.RemoveEmptyEntries);
                EDebug.LogError($"主界面收到聊天异常，split[0]:{parts.ElementAtOrDefault(0)},split[1]:{parts.ElementAtOrDefault(1)}。");
            }
        }
        else
            view.qiPaoWenZi_txt.Text = channelTexts.TryGetValue(channel, out var text)
                ? Text(text, isLong ? words[..Kept] : words, isLong ? "..." : "")
                : "";
        BehaviourUtil.StopRoutine(chatEnd);      // the words before had their time
        chatEnd = BehaviourUtil.DelayCall(ChatStays, static bubble => bubble.Alive()?.Active = false, view.qiPao_go);
    }

    /// <summary>Opens the tab on which the message stands.</summary>
    static void OnClickQiPao()
    {
        TurnToWriter();
        Screens.OpenLiaoTian((uint)ZORUR.GameDataMgr.liaoTianData.liaoTianPingDao switch
        {
            ChatType.Private => ChatTab.Private,
            ChatType.Alliance => ChatTab.Alliance,
            ChatType.Country => ChatTab.Country,
            ChatType.AllServers => ChatTab.AllServers,
            _ => ChatTab.World,
        });
    }

    /// <summary>Who answers a message answers its writer, not whom he has talked to before.</summary>
    static void TurnToWriter()
    {
        var chats = ZORUR.GameDataMgr.liaoTianData;
        if (chats.GetPrivateChatTargetList().Find(static talk => talk.isNew == 1) is { } unread)
            (chats.sendID, chats.sendName) = ((int)unread.chatObjID, unread.chatObjName);
    }

    void OpenBubbleTip(FucMainBubbleTip? tip)
    {
        if (tip != null) ShowBubble(tip);
    }

    void SetOpenSoulBoxBubbleTip(bool isOpen)
    {
        if (isOpen) ShowBubble(soulBoxTip);
        else if (bubbleTipDic.TryGetValue(soulBoxTip.mainIconType, out var bubble)) bubble.CloseBubbleTip();
    }

    void ShowBubble(FucMainBubbleTip tip)
    {
        if (bubbleTipDic.TryGetValue(tip.mainIconType, out var open))
        {
            open.OpenBubbleTip(tip);
            return;
        }
        if (isOpen) (bubbleTipDic[tip.mainIconType] = AddRow<MainBubbleTip>(go!)).OpenBubbleTip(tip);
    }

    void CloseBubbleTip()
    {
        foreach (var bubble in bubbleTipDic.Values) bubble.CloseBubbleTip();
    }

    void DestroyBubbleTip() => ItemBase.ClearItemBase(bubbleTipDic);

    ShakeTipBox? shakeBox;

    /// <summary>While a box may be opened, one drifts past.</summary>
    void ResShakeData()
    {
        var isReady = ZORUR.GameDataMgr.shakeData.CanShake();
        if (shakeBox != null)
        {
            if (shakeBox.IsPlaying != isReady) shakeBox.UpdateView(isReady);
            return;
        }
        if (!isReady || go == null) return;
        shakeBox = AddRow<ShakeTipBox>(go);
        shakeBox.UpdateView(isReady);
    }
}
