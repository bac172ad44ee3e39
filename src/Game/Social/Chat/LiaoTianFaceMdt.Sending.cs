namespace Bannerhall.Game;

// What the player says, and how often he may.
partial class LiaoTianFaceMdt
{
    const int SendCaption = 40610, Voice = 58002;
    const int WorldNeedsVip = 40899;
    const int VipLine = 40897, FreeLine = 40898, CostLine = 70171, NobodyOnDuty = 40903;

    const int NoPause = -1;

    int PauseSeconds => IsWaiting ? (int)PauseLeft : NoPause;

    /// <summary>Counts the channel's pause down.</summary>
    public void ZUpdate()
    {
        if (PauseSeconds != shownPause) ShowSendButton();
    }

    static bool IsBelow(uint has, int needed) => has < needed;      // a limit below 0 stops nobody

    static bool IsOldEnoughForPrivate()
    {
        if (!IsBelow(Player.Level, Chats.privateMinLv)) return true;
        Say(Texts.PrivateChatFrom, Chats.privateMinLv);
        return false;
    }

    void SendText()
    {
        var text = Chats.SetShieldWord(view.shuRuKuang_ip.Value);
        if (text.Replace(" ", "") == "")
        {
            view.shuRuKuang_ip.Value = "";
            Say(Texts.NothingTyped);
            return;
        }
        if (IsWaiting || !MaySpeak()) return;
        MsgLiaoTian.Instance.SpeakIfPriceIsKnown(() =>
        {
            ChatSending.Send(Chats.toggleIndex, text);
            if (!isOpen) return;
            view.shuRuKuang_ip.Value = "";
            StartPause();
            Refresh();
        });
    }

    /// <summary>The world hears who has the VIP level and a free message or the gold for one; others are told why not.</summary>
    static bool MaySpeak()
    {
        if (Chats.toggleIndex != ChatTab.World) return true;
        var refusal = IsBelow(Player.VipLevel, Chats.vipLvLimit) ? Text(WorldNeedsVip, Chats.vipLvLimit)
            : Chats.lastFreeNum <= 0 && IsBelow(Player.Gold, Chats.costGold) ? Text(Texts.TooLittleGold)
            : null;
        if (refusal != null) FloatTextMgr.Show(refusal);
        return refusal == null;
    }

    void StartPause()
    {
        if (!IsWaiting && Current is { } channel) pauseEnds[channel.Tab] = RunningGame.Current.Clock.Time + channel.Pause;
        ShowSendButton();
    }

    void ShowSendButton()
    {
        var isWaiting = IsWaiting;
        shownPause = PauseSeconds;
        var isOpen = !isWaiting && (Chats.toggleIndex != ChatTab.World || !IsBelow(Player.VipLevel, Chats.vipLvLimit));
        view.siLiao_txt.Text = isWaiting ? $"{shownPause}s" : Text(SendCaption);
        JSUtil.SetButtonState(view.btnFaSong_btn.Object, isOpen);
        JSUtil.SetHui(view.btnBiaoQing_sp, isOpen);
    }

    void ShowLimit()
    {
        var isWorld = Chats.toggleIndex == ChatTab.World;
        var needsVip = IsBelow(Player.VipLevel, Chats.vipLvLimit);
        view.ChatCost_go.Active = isWorld && !needsVip && Chats.lastFreeNum < 1;
        view.ChatInfo_txt.Text = Chats.toggleIndex == ChatTab.Service ? Text(NobodyOnDuty)
            : !isWorld ? ""
            : needsVip ? Text(VipLine, Chats.vipLvLimit)
            : Chats.lastFreeNum < 1 ? Text(CostLine, Chats.costGold)
            : Text(FreeLine, Chats.lastFreeNum, Chats.maxFreeNum);
    }

    /// <summary>The voice service has sent a recording, or says why not.</summary>
    static void OnVoice(bool isRecorded, string told)
    {
        if (isRecorded) ChatSending.Send(Chats.toggleIndex, Text(Voice), ChatRecord.Voice, SeqID: told);
        else FloatTextMgr.Show(told);
    }
}
