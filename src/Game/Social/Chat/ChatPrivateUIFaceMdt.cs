namespace Bannerhall.Game;

/// <summary>Talks with single players: with whom on the left, what was said on the right.</summary>
[Screen(PanelID.ChatPrivateFace, "ChatPrivateUIMdtFace")]
public sealed partial class ChatPrivateUIFaceMdt : MediatorBase<ChatPrivateUIPanel>
{
    public static readonly GameEvent Left = new(PanelEventID.EV_LIAOTIAN_PRIVATE_CLOSE);

    const int TalkingTo = 40906;
    const int NoneLeft = 40901, AskToBefriend = 80061, Befriend = 80062;

    ListRows<ChatTargetItem>? targets;
    TalkRows<LiaoTianNeiRongItem, ChatUnit>? messages;
    List<PrivateChatUnit> talks = [];

    public override int needPanelNum => 5;

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;

    public override void OnInit()
    {
        view.close_sp.OnTap(static () =>
        {
            Screens.CloseLiaoTian();
            Screens.CloseChatPrivateUIMdtFace();
        });
        view.return_sp.OnTap(Screens.CloseChatPrivateUIMdtFace);
        view.send_sp.OnTap(OnSubmit);
        view.look_sp.OnTap(static () =>
        {
            if (PrivateChatLimit()) Screens.OpenLiaoTianBiaoQing();
        });
        (view.input_ip.Prompt, view.input_ip.MaxLength) = (Text(Texts.SaySomething), ChatRecord.Longest);
        view.input_ip.Submitted.Set(_ => OnSubmit());
        targets = new(view.chatTarget_wrap, view.target_item, (row, i) => row.SetData(talks[i]));
        messages = new(view.chatInfo_pn, view.chatInfo_wrap, static (row, message) => row.SetData(message));
    }

    public override void OnOpen()
    {
        view.chatInfo_pn.Depth = view.chatTarget_pn.Depth = view.depth + 1;
        Chats.toggleIndex = ChatTab.Private;      // emoticons go where this says
        While(open: LiaoTianData.PartnerChanged, RefreshChatInfoEvent);
        While(open: MsgLiaoTian.Heard, RefreshChatInfoEvent);
        if (Chats.sendID == 0 && Chats.GetPrivateChatTargetList() is [var latest, ..])
            (Chats.sendID, Chats.sendName) = ((int)latest.chatObjID, latest.chatObjName);
        if (Chats.sendID != 0 && Chats.isHaveLogInPrivateChat((uint)Chats.sendID))
            MsgLiaoTian.Instance.ReqPrivateChatLogState((uint)Chats.sendID, ChatRecord.Read);
        else if (Chats.sendID != 0) Chats.AddPrivateChatTarget();
        ShowTalks(isKept: false);
    }

    /// <summary>However the player leaves, what he types into the chat below goes to a channel again.</summary>
    public override void OnClose()
    {
        if (Chats.toggleIndex != ChatTab.Private) return;
        Chats.toggleIndex = ChatTab.World;
        Left.Raise();
    }

    public override void OnDestroy() => messages?.Clear();

    void RefreshChatInfoEvent() => ShowTalks(isKept: true);

    /// <param name="isKept">Both lists stay where the player has scrolled them to.</param>
    void ShowTalks(bool isKept)
    {
        talks = Chats.GetPrivateChatTargetList();
        targets!.Show(talks.Count, isKept);
        if (!isKept) targets.Reveal(talks.FindIndex(static talk => talk.chatObjID == Chats.sendID));      // he may have been silent for long
        if (messages!.Show(Chats.sendID == 0 ? [] : Chats.GetPrivateChatLogList((uint)Chats.sendID) ?? [], isKept))
            messages.ToEnd();
        var partner = talks.Find(static talk => talk.chatObjID == Chats.sendID);
        if (partner != null) Chats.sendName = partner.chatObjName;
        // it is being read
        if (partner is { isNew: 1 })
            MsgLiaoTian.Instance.ReqPrivateChatLogState((uint)Chats.sendID, ChatRecord.Read);
        ZORUR.NotifyMgr.Notify(NotifyType.NT_siLiao, Chats.isPrivateChatShowRedPoint());
        view.target_txt.Text = Chats.sendID == 0 ? "" : Text(TalkingTo, Chats.sendName);
        view.inputTip_txt.Object.Active = talks.Count == 0;
    }

    void OnSubmit()
    {
        var text = Chats.SetShieldWord(view.input_ip.Value);
        if (text.Replace(" ", "") == "")
        {
            view.input_ip.Value = "";
            Say(Texts.NothingTyped);
            return;
        }
        if (!PrivateChatLimit()) return;
        MsgLiaoTian.Instance.ReqSiLiao((uint)Chats.sendID, text);
        view.input_ip.Value = "";
    }

    /// <summary>Whether a message may go out now; the player hears why not.</summary>
    static bool PrivateChatLimit()
    {
        var level = Player.Level;
        if (level < Chats.privateMinLv) return Refuse(Texts.PrivateChatFrom, Chats.privateMinLv);
        if (level < Chats.privateMaxlv && Chats.privateLastFreeNum <= 0) return Refuse(NoneLeft, Chats.privateMaxlv);
        if (Chats.sendID == 0)
        {
            FloatTextMgr.Show("先在左边选一位，或点开谁的名字");
            return false;
        }
        var partner = (uint)Chats.sendID;
        if (ZORUR.GameDataMgr.buddyData.IsHaveBuddy(partner)
            || Chats.CheckPrivateChat2ObjNum(partner) < Setting(Config.messages_to_strangers)) return true;
        Screens.OpenDialogFace(Text(AskToBefriend), DialogType.None, [() =>
        {
            if (ZORUR.GameDataMgr.buddyData.CanAddBuddy(partner, isTap: true)) MsgBuddy.Instance.ReqAddBuddy(partner);
        }], [Text(Befriend), Text(Texts.Cancel)]);
        return false;
    }

    static bool Refuse(int text, int level)
    {
        Say(text, level);
        return false;
    }
}

[Template("UI/Social/ChatPrivateFace")]
public partial class ChatPrivateUIPanel : PanelBase;

/// <summary>Somebody the player has talked to.</summary>
[Template("UI/Social/ChatPrivateFace", "target_item")]
public sealed partial class ChatTargetItem : ItemBase
{
    [At("bg_sp/select")] Sprite select_sp;

    uint chatID;
    string chatName = "";

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        bg_sp.OnTap(changeTareget);
        delete_sp.OnTap(deleteObj);
    }

    public void SetData(PrivateChatUnit talk)
    {
        (chatID, chatName) = (talk.chatObjID, talk.chatObjName);
        name_txt.Text = chatName;
        red_sp.Object.Active = talk.isNew == 1;
        strange_sp.Object.Active = !ZORUR.GameDataMgr.buddyData.IsHaveBuddy(chatID);
        bg_sp.SpriteName = talk.isOnline == 1 ? "btn_siliaowanjia" : "btn_siliaowanjialixian";
        select_sp.Object.Active = chatID == Chats.sendID;
    }

    void changeTareget()
    {
        (Chats.sendID, Chats.sendName) = ((int)chatID, chatName);
        LiaoTianData.PartnerChanged.Raise();      // at once: what is sent now goes there
    }

    void deleteObj()
    {
        (Chats.sendID, Chats.sendName) = (0, "");
        MsgLiaoTian.Instance.ReqPrivateChatLogState(chatID, ChatRecord.Deleted);
    }
}
