using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One message: those of others stand on the left, the player's own on the right.</summary>
[Template(NAME)]
public sealed partial class LiaoTianNeiRongItem : ItemBase
{
    /// <summary>What both sides have.</summary>
    [Template(NAME, "ta_go")]
    [Template(NAME, "wo_go")]
    sealed partial class Half : ItemBase
    {
        [At("PlayerHead_go/Player_sp")] public Sprite Player_sp;
        [At("PlayerHead_go/VIPBG/Label")] public Label vipLv;
        [At] public Label name_txt, timer_txt;
        [At] public SceneObject wenzi, yuying;
        [At("wenzi/neiRong_txt")] public Label neiRong_txt;
        [At("wenzi/biaoQin_sp")] public Sprite biaoQin_sp;
        [At("yuying/bg")] public Sprite yuyingBtn;
        [At("yuying/yuyingplay")] public Sprite yuyingLaba;
        [At("yuying/AudioTime")] public Label audioTime;
    }

    public const string NAME = "UI/LiaoTianUI/LiaoTianNeiRongItem";
    const string Bubble = "yinpinliaotianbg", BubbleHeld = "yinpinliaotianbg(hold)", Speaker = "laba01";
    const int EightHours = 28800, MostPlayed = 5;
    const int NameWithOffice = 60236, PlainName = 60264, Seconds = 58005;

    /// <summary>What the voice service calls the channels.</summary>
    static readonly IReadOnlyDictionary<uint, int> channels = new Dictionary<uint, int>
    {
        [ChatType.World] = 58006, [ChatType.Private] = 58007, [ChatType.System] = 58008, [ChatType.Alliance] = 58009, [ChatType.Replay] = 58010,
        [ChatType.AllServers] = 80097,
    };

    static readonly PerGame<List<LiaoTianNeiRongItem>> played = new(static () => []);
    static readonly PerGame<bool> isReplayAsked = new();

    readonly OneAnswer answer = new();
    [At] SceneObject ta_go, wo_go;
    [At] Sprite myTitleName_sp;
    [At] Label wo_revenge_txt;

    Half ta, wo;
    ChatUnit chat = new();
    bool isPlay;
    uint doDelayId;

    /// <summary>Rows that have played a voice message, the oldest first.</summary>
    public static List<LiaoTianNeiRongItem> chcheLiaoTianNeiRongItemList => played.Value;

    /// <summary>False while a shared battle is being fetched.</summary>
    public static bool CanPlayREC { get => !isReplayAsked.Value; set => isReplayAsked.Value = !value; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (ta, wo) = (Row<Half>(ta_go), Row<Half>(wo_go));
        ta.Player_sp.OnTap(siLiaoTiaoZhuan);
        ta_revenge_txt.OnTap(OnClickHelpRevenge);
        foreach (var half in new[] { ta, wo })
        {
            half.neiRong_txt.OnTap(OnClick_Video);
            half.yuyingBtn.OnTap(() => OnBtnPlayYuYing(half));
        }
    }

    public void SetData(ChatUnit message)
    {
        chat = message;
        var half = chat.IsOwn ? wo : ta;
        (ta_go.Active, wo_go.Active) = (!chat.IsOwn, chat.IsOwn);

        var (icon, vip, title) = chat.IsOwn ? (Player.Icon, Player.VipLevel, Player.TitleID) : (chat.icon, chat.sendVipLv, chat.titleID);
        half.Player_sp.SpriteName = icon;
        half.vipLv.Text = string.Create(CultureInfo.InvariantCulture, $"VIP{vip}");
        half.vipLv.Object.Parent!.Active = vip > 0;
        half.name_txt.Text = Name();
        // What the game itself says has been moved to this zone already.
        half.timer_txt.Text = JSUtil.FormatTimeYYMMDD(chat.chatTime + (chat.chatType == ChatType.Service ? 0u : EightHours));
        PlaceTitle(title, half);
        ShowContent(half);

        var isVoice = chat.msgType == ChatRecord.Voice;
        (half.yuying.Active, half.wenzi.Active) = (isVoice, !isVoice);
        half.audioTime.Text = isVoice ? Text(Seconds, chat.audioTime) : "";
        half.yuyingBtn.SpriteName = Bubble;
        ta_revenge_txt.Object.Active = wo_revenge_txt.Object.Active = chat.msgType == ChatRecord.HelpRevenge;
        if (half.neiRong_txt.Get<BoxCollider>() is { } box) box.Enabled = chat.chatType == ChatType.Replay;
    }

    public void StopYuYing()
    {
        if (!isPlay) return;
        isPlay = false;
        ZAD.SoundMgr.RestoreMute(false, true);
        ZAD.PluginsSdkMgr.xunfeiPlugin?.StopPlayIMClientMgr();
        BehaviourUtil.StopRoutine(doDelayId);
        ShowPlaying(false);
    }

    /// <summary>The title stands between the name and the time. A long name leaves it less room.</summary>
    void PlaceTitle(uint title, Half half)
    {
        const float gap = 8, smallest = 0.6f;
        var worn = chat.IsOwn ? myTitleName_sp : otherTitleName_sp;
        worn.ShowTitle(title);
        var (name, way) = (half.name_txt.Transform.LocalPosition, half.timer_txt.Transform.LocalPosition.X - half.name_txt.Transform.LocalPosition.X);
        var room = Math.Abs(way) - half.name_txt.Width - half.timer_txt.Width - 2 * gap;
        var size = Math.Clamp(room / worn.Width, smallest, 1);
        worn.Transform.LocalScale = new Vector3(size, size, 1);
        worn.Transform.LocalPosition = name + new Vector3((half.name_txt.Width + gap + worn.Width * size / 2) * Math.Sign(way), 0, 0);
    }

    string Name()
    {
        var (country, office) = chat.IsOwn ? (Player.Country, Player.Office) : ((COUNTRY)chat.fightNation, (OFFICE_NAME)chat.fightOfficeType);
        return country == COUNTRY.NONE
            ? Text(PlainName, chat.sendName)
            : Text(NameWithOffice, FightForData.GetCountryName(country, 1), FightForData.GetOfficeColourName(country, office), chat.sendName);
    }

    void ShowContent(Half half)
    {
        var isEmoticon = Emoticon.IsIn(chat.chatContent);
        half.biaoQin_sp.Object.Active = isEmoticon;
        half.neiRong_txt.Object.Active = !isEmoticon;
        if (!isEmoticon) half.neiRong_txt.Text = chat.chatContent;
        else if (Emoticon.Of(chat.chatContent) is { } row) half.biaoQin_sp.SpriteName = row.brow_name;
        else
            EDebug.LogError($"{(chat.IsOwn ? "自己" : "他人")}发聊天异常，chat.chatType:{chat.chatType},chat.sendID:{chat.sendID},chat.recvID:{chat.recvID},"
                + $"{chat.chatContent}。");
    }

    void siLiaoTiaoZhuan()
    {
        if (chat.chatType != ChatType.AllServers) Screens.OpenWanJiaXinXi(chat.sendID, chat.sendName);
    }

    void OnClick_Video()
    {
        if (chat is not { chatType: ChatType.Replay, videoID.Length: > 0 }) return;
        if (!CanPlayREC)
        {
            Say(Texts.ReplayIsComing);
            return;
        }
        Levels.ExitToPanelID = PanelID.LiaoTianFace;
        MsgArena.Instance.ReqGetReplayData(chat.videoID);
        CanPlayREC = false;
    }

    void OnBtnPlayYuYing(Half half)
    {
        half.yuyingBtn.SpriteName = BubbleHeld;
        BehaviourUtil.DelayCall(1, static button => button.Alive()?.SpriteName = Bubble, half.yuyingBtn);
        if (isPlay)
        {
            StopYuYing();
            return;
        }
        foreach (var row in chcheLiaoTianNeiRongItemList) row.StopYuYing();
        chcheLiaoTianNeiRongItemList.Remove(this);
        if (chcheLiaoTianNeiRongItemList.Count >= MostPlayed) chcheLiaoTianNeiRongItemList.RemoveAt(0);
        chcheLiaoTianNeiRongItemList.Add(this);

        isPlay = true;
        ShowPlaying(true);
        ZAD.SoundMgr.RestoreMute(true, true);
        var channel = channels.TryGetValue(chat.chatType, out var text) ? Text(text) : "";
        ZAD.PluginsSdkMgr.xunfeiPlugin?.PlayMsg(chat.localPathSound, channel, chat.SeqID, chat.chatType != ChatType.Private, chat.onlyId);
        doDelayId = BehaviourUtil.DelayCall(chat.audioTime, StopYuYing);
    }

    void ShowPlaying(bool isOn)
    {
        foreach (var half in new[] { ta, wo })
        {
            if (half.yuyingLaba.Get<SpriteAnimation>() is { } waves) waves.Enabled = isOn;
            if (!isOn) half.yuyingLaba.SpriteName = Speaker;
        }
    }

    /// <summary>Fights the one who has robbed the sender, once his line-up has come.</summary>
    void OnClickHelpRevenge()
    {
        var key = chat.onlyId;
        answer.WaitFor(MsgHero.ProfileTold, about: key, () =>
        {
            answer.WaitFor(MsgLevel.Entered, static code =>
            {
                if (EscortRules.WhyNot(code) is not 0 and var text) Say(text);
            });
            ZORUR.LevelMgr.EnterCheckPoint(ZORUR.GameDataMgr.crossAreaDefCarData.CheckRevengeId, new() { cartID = key });
        });
        MsgHero.Instance.ReqCheckCrossAreaPlayerInfo(key);
    }

    public override void OnDestroy()
    {
        answer.Forget();
        base.OnDestroy();
    }
}

/// <summary>Emoticons travel as texts: a mark, then their number.</summary>
public static class Emoticon
{
    const string Mark = "！*Y^(%￥***%￥#@";

    public static bool IsIn(string text) => text.Contains(Mark, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null when there is no such emoticon.</summary>
    public static JSCBrowCfg? Of(string text) =>
        text.Split('@', StringSplitOptions.RemoveEmptyEntries) is [_, var id, ..]
            && int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? CfgMgr.Instance.GetBrowCfg(number) : null;
}

/// <summary>One line of the system's channel.</summary>
[Template(NAME)]
public sealed partial class XiTongNeiRongItem : ItemBase
{
    public const string NAME = "UI/LiaoTianUI/xiTongNeiRongItem";

    public void SetLabel(SystemNoticeUnit notice) => neiRong_txt.Text = notice.content;
}
