using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>What is said in the channels, and a line to say something.</summary>
[Screen(PanelID.LiaoTianFace, "LiaoTian")]
public sealed partial class LiaoTianFaceMdt : MediatorBase<LiaoTianUIPanel>, IZUpdate
{
    /// <summary>A tab, and how long one waits there between two messages.</summary>
    sealed record Channel(int Tab, Sprite Button, NotifyType Point = NT_none, float Pause = 0);

    const float Slow = 5, Fast = 2;
    const int HelpedRevenge = 80262;

    Channel[] channels = [];

    /// <summary>When the player may speak again, by tab. Closing the chat doesn't shorten it.</summary>
    readonly Dictionary<int, double> pauseEnds = [];
    int shownPause;

    TalkRows<LiaoTianNeiRongItem, ChatUnit>? messages;
    TalkRows<XiTongNeiRongItem, SystemNoticeUnit>? notices;

    public override int needPanelNum => 3;

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;
    Channel? Current => Array.Find(channels, static channel => channel.Tab == Chats.toggleIndex);
    double PauseLeft => pauseEnds.GetValueOrDefault(Chats.toggleIndex) - RunningGame.Current.Clock.Time;
    bool IsWaiting => PauseLeft > 0;

    public override void OnInit()
    {
        channels =
        [
            new(ChatTab.World, view.btnShiJian_sp, NT_shiJianLiaoTian, Slow),
            new(ChatTab.Alliance, view.btnBangPai_sp, NT_shiLiLiaoTian, Slow),
            new(ChatTab.Private, view.btnSiLiao_sp, NT_siLiao),
            new(ChatTab.System, view.btnXiTong_sp),
            new(ChatTab.Country, view.btnCampFight_sp, NT_campfightLiaotian, Slow),
            new(ChatTab.AllServers, view.btnCrossArea_sp, NT_CrossArea_Chat, Fast),
            new(ChatTab.Service, view.btnKefu_sp),
        ];
        foreach (var channel in channels)
        {
            channel.Button.OnTap(() => Choose(channel.Tab));
            if (channel.Point != NT_none) ZORUR.NotifyMgr.CreatNotifyTemplateMC(channel.Button.Object, 20, channel.Point, 84, 28, 0);
        }
        view.ButtonClose.OnTap(Screens.CloseLiaoTian);
        view.btnFaSong_btn.OnTap(SendText);
        view.btnBiaoQing_sp.OnTap(() =>
        {
            if (!IsWaiting && MaySpeak()) Screens.OpenLiaoTianBiaoQing();
        });
        (view.shuRuKuang_ip.Prompt, view.shuRuKuang_ip.MaxLength) = (Text(Texts.SaySomething), ChatRecord.Longest);
        view.shuRuKuang_ip.Submitted.Set(_ => SendText());
        messages = new(view.Panel_equip_pn, view.Grid_equip_go, static (row, message) => row.SetData(message));
        notices = new(view.Panel_XiTong_pn, view.Grid_XiTong_go, static (row, notice) => row.SetLabel(notice));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        (view.Panel_equip_pn.Depth, view.Panel_XiTong_pn.Depth, view.ClosePanel.Depth) = (view.depth + 1, view.depth + 2, view.depth + 4);
        view.btnCrossArea_sp.Object.Active = Chats.firstStartIndex == ChatTab.AllServers;
        LiaoTianNeiRongItem.chcheLiaoTianNeiRongItemList.Clear();
        LiaoTianNeiRongItem.CanPlayREC = true;      // what was asked for before came while nobody listened
        While(open: MsgLiaoTian.Heard, Refresh);
        While(open: LiaoTianData.NoticeTold, Refresh);
        While(open: BiaoQingItem.Sent, StartPause);
        While(open: ChatPrivateUIFaceMdt.Left, () => Choose(ChatTab.World));
        While(open: GameMgr.GET_REPLAYDATA, static () => LiaoTianNeiRongItem.CanPlayREC = true);
        While(open: PluginsSdkMgr.BuildAudioMsg, OnVoice);
        Show(Current?.Tab ?? ChatTab.World);
    }

    /// <summary>A chat that comes back shows the tab that it had.</summary>
    public override void OnClose()
    {
        if (closeType != CloseType.reopen) Chats.toggleIndex = ChatTab.World;
    }

    public override void OnDestroy() => messages?.Clear();

    /// <summary>Shows a tab that somebody else asks for.</summary>
    public void Show(int tab)
    {
        Chats.toggleIndex = tab;
        foreach (var channel in channels) channel.Button.Get<Toggle>()?.SetQuietly(channel.Tab == tab);
        var isSystem = tab == ChatTab.System;
        view.Obj_XiTong_go.Active = view.shiJianTiShi_txt.Object.Active = isSystem;
        view.Obj_equip_go.Active = view.btnFaSong_btn.Object.Active = view.btnBiaoQing_sp.Object.Active = view.shuRuKuang_ip.Object.Active = !isSystem;
        view.helpRevengeTimes_txt.Text = $"{Text(HelpedRevenge)} {ZORUR.GameDataMgr.crossAreaDefCarData.helpRevengeTimes}";
        if (Current is { Point: not NT_none and var point }) ZORUR.NotifyMgr.Notify(point, false);
        Refresh(isKept: false);
    }

    /// <summary>A tab can say no; then the last one stays.</summary>
    void Choose(int tab)
    {
        var last = Chats.toggleIndex;
        switch (tab)
        {
            case ChatTab.Alliance when Player.UnionID == 0:
                Say(Texts.JoinAllianceFirst);
                tab = last;
                break;
            case ChatTab.Country when !ZORUR.GameDataMgr.campFightData.IsOpenTalk(isFloat: true):
                tab = last;
                break;
            case ChatTab.Private:      // these talks have a screen of their own
                tab = last;
                if (!IsOldEnoughForPrivate()) break;
                Show(last);
                Screens.OpenLiaoTian(ChatTab.Private);
                return;
        }
        Show(tab);
    }

    void Refresh() => Refresh(isKept: true);

    /// <param name="isKept">Who reads older lines of the tab stays there.</param>
    void Refresh(bool isKept)
    {
        if (Chats.toggleIndex == ChatTab.Private) return;      // another screen lies above this one
        ShowLimit();
        ShowSendButton();
        if (Chats.toggleIndex == ChatTab.System) Show(notices, Chats.GetSystemList(), isKept);
        else Show(messages, Chats.GetChatList(Chats.toggleIndex, Chats.sendID), isKept);
    }

    void Show<TRow, TLine>(TalkRows<TRow, TLine>? rows, List<TLine> lines, bool isKept) where TRow : ItemBase, new() where TLine : class
    {
        if (rows?.Show(lines, isKept) == true) rows.ToEnd();
    }
}

[Template("UI/Social/LiaoTianFace")]
public partial class LiaoTianUIPanel : PanelBase
{
    [At] public Sprite btnShiJian_sp, btnBangPai_sp, btnSiLiao_sp, btnXiTong_sp, btnCampFight_sp, btnCrossArea_sp, btnKefu_sp;
}

partial class FaceCenter
{
    /// <summary>Opens a tab of the chat. Private talks have a screen of their own.</summary>
    public void OpenLiaoTian(int tab)
    {
        var chats = ZORUR.GameDataMgr.liaoTianData;
        chats.toggleIndex = chats.firstStartIndex = tab;
        if (tab == ChatTab.Private) OpenChatPrivateUIMdtFace();
        else if (liaoTianFaceMdt is { isOpen: true }) liaoTianFaceMdt.Show(tab);
        else Open(ref liaoTianFaceMdt);
    }
}
