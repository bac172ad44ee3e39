namespace Bannerhall.Game;

/// <summary>Founds, joins and leads alliances, worships in them and asks for the bosses of their dungeon.</summary>
public sealed partial class MsgShiLi : Handler<MsgShiLi>
{
    public static readonly GameEvent ApplicantsTold = new(PanelEventID.EV_SHELI_SHENGQINGJIEMIAN);
    public static readonly GameEvent AwardClaimed = new(PanelEventID.EV_SHILI_GETAWARD);
    public static readonly GameEvent<uint> AwardTold = new(PanelEventID.EV_SHILI_GETAWARD_STATE);
    public static readonly GameEvent<string> BossKilled = new(PanelEventID.EV_SHILIFUBEN_BOSSDEATH);
    public static readonly GameEvent BossTold = new(PanelEventID.EV_SHILIFUBEN_BOSSINFO);
    public static readonly GameEvent ChestOpened = new(PanelEventID.EV_SHILI_JIBAIFAJIANG);
    public static readonly GameEvent ContactTold = new(PanelEventID.EV_SHILI_UPDATAXINXI);
    public static readonly GameEvent ListTold = new(PanelEventID.EV_SHILI_JIARULIEBIAO);
    public static readonly GameEvent MembersTold = new(PanelEventID.EV_SHILI_CHENGYUAN);
    public static readonly GameEvent NewsTold = new(PanelEventID.EV_SHILI_UPDATA_SHIJIAN);
    public static readonly GameEvent NoticeTold = new(PanelEventID.EV_SHILI_CHENGYUANGONGGAO);
    public static readonly GameEvent SearchTold = new(PanelEventID.EV_SHILI_UPDATA_CHAZHAO);
    public static readonly GameEvent WorshipTold = new(PanelEventID.EV_SHILI_UPDATA_JIBAI);
    public static readonly GameEvent Worshipped = new(PanelEventID.EV_SHILI_JIBAICHENGGONG);

    const uint AtOnce = 0, Waits = 1;
    const int VoiceGroup = 2;      // kind of the voice service

    /// <summary>Where only members have something to do.</summary>
    static readonly PanelID[] membersPages =
    [
        PanelID.ShiLiJieZhuFace, PanelID.YongYouShiLiFace, PanelID.ShiLiRuHuiQuanXianFace, PanelID.ShiLiGuanLiCaoZuoFace, PanelID.ShiLiQuanXianCaoZuoFace,
        PanelID.ShiLiGongGaoXiuGaiFace, PanelID.ShiLiJiBaiFace, PanelID.ShiLiHuoDongFace, PanelID.UnionHelpFace, PanelID.ShiLiHongBaoFace,
        PanelID.HongBaoLeiXingFace, PanelID.HongBaoPaiHangFace, PanelID.ShiliFubenFace, PanelID.ShiliFubenInfoFace, PanelID.ShiliBossHurtChartsFace,
        PanelID.UnionBossFace, PanelID.UnionBossRobScore, PanelID.AllianceActivityShowFace, PanelID.AllianceZhengbaFace, PanelID.AllianceZhengbaCityFace,
        PanelID.AllianceZhengbaBaohuFace, PanelID.AllianceZhengbaAttackFace, PanelID.AllianceZhengbaBuildingFace, PanelID.AllianceZhengbaTaskFace,
        PanelID.AllianceZhengbaLogFace,
    ];

    bool isReset12719;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;

    public void Init()
    {
        On<Response12179>(ResVoiceGroup);
        On<Response12181>(static message => OnSuccess(message, () => ShowOwn(true)));
        On<Response12183>(ResList);
        On<Response12185>(ResApply);
        On<Response12187>(ResSearch);
        On<Response12189>(ResOwn);
        On<Response12191>(static message => SetApplied<Request12191>(message, static ask => ask.unionID, 0));
        On<Response12193>(ResLeave);
        On<Response12195>(ResNotice);
        On<Response12197>(ResJoinAny);
        On<Response12199>(ResRule);
        On<Response12201>(message => OnSuccess(message, ReqChenYuanXinXi));      // and with the members the applicants who are left
        On<Response12203>(ResApplicants);
        On<Response12205>(ResReject);
        On<Response12207>(message => OnSuccess(message, ReqHuoQuShengQing));
        On<Response12209>(ResHandOver);
        On<Response12211>(static message => SetOffice((message.self as Request12211)?.memberRoleID, Office.Elder, message));
        On<Response12213>(static message => SetOffice((message.self as Request12213)?.memberRoleID, Office.Member, message));
        On<Response12215>(ResExpel);
        On<Response12245>(ResWorship);
        On<Response12247>(ResWorshipped);
        On<Response12249>(ResChest);
        On<Response12251>(ResNews);
        On<Response12257>(ResAward);
        On<Response12261>(ResContact);
        ListenForDungeon();
        ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, ForgetFormer);
        ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, LeadIn);
    }

    partial void ListenForDungeon();

    public void Req12179()
    {
        if (isReset12719) return;
        isReset12719 = true;
        Send(new Request12179());
    }

    public void ReqChuangJie(string name, string qiZhi, uint type, string groupId) =>
        Send(new Request12181 { unionName = name, banner = qiZhi, enterType = type, groupId = groupId });
    public void ReqJiaRu(uint page) => Send(new Request12183 { curPage = page });
    public void ReqShenQingJiaRu(uint unionId, string groupId) => Send(new Request12185 { unionID = unionId, groupId = groupId });
    public void ReqsouSuoJiaRu(string name) => Send(new Request12187 { unionName = name });

    public void ReqChenYuanXinXi()
    {
        if (!Data.isquit) Send(new Request12189());
    }

    public void ReqQuXiaoShengQing(uint id) => Send(new Request12191 { unionID = id });
    public void ReqTuiChuShiLi(uint id) => Send(new Request12193 { unionID = id });
    public void ReqXiuGaiGongGao(string announcement) => Send(new Request12195 { announcement = announcement });
    public void ReqKuaiSuJiaRu() => Send(new Request12197());
    public void ReqSheZhiTiaoJian(uint type, uint lv) => Send(new Request12199 { enterType = type, enterLv = lv });
    public void ReqTongYiRuHui(uint role) => Send(new Request12201 { applyRoleID = role });
    public void ReqHuoQuShengQing() => Send(new Request12203());
    public void ReqJuJueRuHui(uint role) => Send(new Request12205 { applyRoleID = role });
    public void ReqYiJieJuJue() => Send(new Request12207());
    public void ReqZhuanRangHuiZhang(uint role) => Send(new Request12209 { memberRoleID = role });
    public void ReqTiShengZhangLao(uint role) => Send(new Request12211 { memberRoleID = role });
    public void ReqBianWeiHuiYuan(uint role) => Send(new Request12213 { memberRoleID = role });
    public void ReqtiChuGongHui(uint role) => Send(new Request12215 { memberRoleID = role });
    public void ReqShiLiShiJie() => Send(new Request12251());

    /// <param name="state">0 asks whether the award waits, 1 claims it.</param>
    public void ReqDailyAward(uint state)
    {
        var request = new Request12257 { type = state };
        if (state == 0) Send(request);
        else Claim(request);
    }

    public void ReqQqQunXiuGai(string chatID) => Send(new Request12261 { chatID = chatID, type = 1 });

    static void OnSuccess(ServerMessage message, Action act)
    {
        if (message.code == 0) act();
    }

    /// <summary>The player belongs to an alliance now.</summary>
    static void ShowOwn(bool mayCityAsk)
    {
        Screens.CloseShiLi(mayCityAsk);
        Screens.OpenShiLiJieZhu();
        Screens.OpenYongYouShiLi();
    }

    void ResVoiceGroup(ServerMessage message)
    {
        isReset12719 = false;
        if (message.Body<Response12179>() is not { } answer) return;
        if (string.IsNullOrEmpty(Player.unionChatId)) Player.unionChatId = answer.groupId ?? "";
        PluginsSdkMgr.XunFei_JoinChat.Raise(answer.groupId, VoiceGroup);
    }

    static void ResList(ServerMessage message)
    {
        if (message.Body<Response12183>() is not { } answer) return;
        (Data.curPage, Data.maxPage) = (answer.curPage, answer.maxPage);
        foreach (var row in answer.unionList ?? [])
        {
            if (Data.unionList.FindIndex(known => known.unionID == row.unionID) is >= 0 and var i) Data.unionList[i] = row;
            else Data.unionList.Add(row);
        }
        ListTold.Raise();
    }

    static void ResApply(ServerMessage message)
    {
        if (message.Body<Response12185>() is not { } answer || message.self is not Request12185 ask) return;
        switch (answer.enterType)
        {
            case Waits: SetApplied<Request12185>(message, static it => it.unionID, 1); break;
            case AtOnce:
                ShowOwn(false);
                PluginsSdkMgr.XunFei_JoinChat.Raise(ask.groupId, VoiceGroup);
                break;
        }
    }

    static void SetApplied<T>(ServerMessage message, Func<T, uint> unionOf, uint state) where T : Message
    {
        if (message.code != 0 || message.self is not T ask) return;
        var id = unionOf(ask);
        if (Data.unionList.Find(union => union.unionID == id) is { } listed) listed.applyState = state;
        if (Data.chaZhaoList.Find(union => union.unionID == id) is { } found) found.applyState = state;
        ListTold.Raise();
        SearchTold.Raise();
    }

    static void ResSearch(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.chaZhaoList.Clear();
        Data.chaZhaoList.AddRange(message.Body<Response12187>()?.unionList ?? []);
        SearchTold.Raise();
    }

    void ResOwn(ServerMessage message)
    {
        if (message.Body<Response12189>() is not { } own) return;
        Data.unionID = own.unionID;
        Data.unionName = own.unionName ?? "";
        Data.banner = own.banner ?? "";
        Data.unionExp = own.unionExp;
        Data.unionLv = own.unionLv;
        Data.unionNum = own.unionNum;
        Data.announcement = own.announcement ?? "";
        Data.unionRank = own.unionRank;
        Data.qqQun = own.qqGroupID ?? "";
        Data.weiXin = own.wechatID ?? "";
        Player.Unionlv = own.unionLv;
        var members = Data.chenYuanXinXiList;
        members.Clear();
        foreach (var row in own.memberInfoList ?? [])
        {
            if (row.roleID == Player.ID)
            {
                Data.myZhiWei = row.position;
                if (row.position <= Office.Elder) ZORUR.LoadingWhirlMgr.AskQuietly(ReqHuoQuShengQing);
            }
            row.loginTime += (uint)DateUtil.EIGHT_H_S;
            members.Add(row);
        }
        MembersTold.Raise();
        NotifyApplicants();
        Report("");
    }

    /// <summary>Once the player has left an alliance, or was sent away, nothing of it may show in the city or in his next one.</summary>
    static void ForgetFormer()
    {
        if (Data.unionID == 0 || Data.unionID == Player.UnionID) return;
        CloseHome();
        Data.ForgetOwn();
        ZORUR.GameDataMgr.liaoTianData.Forget(ChatTab.Alliance);
        foreach (var type in ShiLiData.RedPoints) ZORUR.NotifyMgr.Notify(type, false);
    }

    /// <summary>An officer has accepted a player who is still looking for an alliance. Who is taken in at once is led in by the answer.</summary>
    static void LeadIn()
    {
        if (Player.UnionID == 0 || Screens.shiLiFaceMdt is not { isOpen: true }) return;
        if (IsAwaited<Request12181>() || IsAwaited<Request12185>() || IsAwaited<Request12197>()) return;
        if (!ZORUR.UIMgr.IsExpected(PanelID.ChatPrivateFace)) ShowOwn(true);
        else ZORUR.UIMgr.Forget([PanelID.ShiLiFace]);      // he is writing, perhaps to the leader: that isn't torn from him
    }

    static void CloseHome()
    {
        Data.isquit = true;
        ZORUR.UIMgr.Forget(membersPages);
        Data.isquit = false;
    }

    static void ResLeave(ServerMessage message)
    {
        if (message.code != 0) return;
        CloseHome();
        PluginsSdkMgr.XunFei_QuitChat.Raise(Player.unionChatId);
    }

    static void ResNotice(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12195 ask) return;
        Data.announcement = ask.announcement;
        NoticeTold.Raise();
    }

    static void ResJoinAny(ServerMessage message)
    {
        if (message.code != 0) return;
        ShowOwn(true);
        if (message.Body<Response12197>() is { } answer) PluginsSdkMgr.XunFei_JoinChat.Raise(answer.groupId, VoiceGroup);
    }

    static void ResRule(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12199 ask) return;
        (Data.enterType, Data.enterLv) = (ask.enterType, ask.enterLv);
        Screens.CloseShiLiRuHuiQuanXian();
    }

    static void ResApplicants(ServerMessage message)
    {
        if (message.Body<Response12203>() is not { } answer) return;
        Data.shengQingLieBiao.Clear();
        (Data.enterType, Data.enterLv) = (answer.enterType, answer.enterLv);
        Data.shengQingLieBiao.AddRange(answer.applyInfoList ?? []);
        ApplicantsTold.Raise();
        NotifyApplicants();
    }

    /// <summary>Applicants are the business of those in office.</summary>
    static void NotifyApplicants() =>
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_SHENGQINGJIARU, Data.myZhiWei <= Office.Elder && Data.shengQingLieBiao.Count > 0);

    static void ResReject(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12205 ask
            || Data.shengQingLieBiao.FindLastIndex(it => it.roleID == ask.applyRoleID) is not (>= 0 and var i)) return;
        Data.shengQingLieBiao.RemoveAt(i);
        ApplicantsTold.Raise();
        NotifyApplicants();
    }

    static void ResHandOver(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12209 ask) return;
        foreach (var member in Data.chenYuanXinXiList)
            if (member.roleID == ask.memberRoleID) member.position = Office.Leader;
            else if (member.roleID == Player.ID) member.position = Data.myZhiWei = Office.Member;
        MembersTold.Raise();
        NotifyApplicants();
    }

    static void SetOffice(uint? role, uint office, ServerMessage message)
    {
        if (message.code != 0 || Data.chenYuanXinXiList.Find(it => it.roleID == role) is not { } member) return;
        member.position = office;
        MembersTold.Raise();
    }

    static void ResExpel(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12215 ask) return;
        if (Data.chenYuanXinXiList.FindLastIndex(it => it.roleID == ask.memberRoleID) is >= 0 and var i) Data.chenYuanXinXiList.RemoveAt(i);
        Data.unionNum--;
        MembersTold.Raise();
    }

    static void ResNews(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.shiJieLieBiao.Clear();
        foreach (var it in message.Body<Response12251>()?.eventList ?? [])
        {
            it.eventTime += (uint)DateUtil.EIGHT_H_S;
            Data.shiJieLieBiao.Add(it);
        }
        NewsTold.Raise();
    }

    static void ResAward(ServerMessage message)
    {
        if (message.Body<Response12257>() is not { } answer) return;
        if (answer.type == 0 && message.self is Request12257 { type: 0 })
        {
            AwardTold.Raise(answer.red);
            return;
        }
        if (answer.itemList == null) return;
        Prizes.Show(answer.itemList);
        AwardClaimed.Raise();
    }

    static void ResContact(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12261 ask) return;
        Data.qqQun = ask.chatID;
        ContactTold.Raise();
    }

    /// <summary>Tells analytics how the alliance is doing.</summary>
    static void Report(string mission)
    {
        if (Data.chenYuanXinXiList is not [var first, ..] members) return;
        Analytics.Send("family_info", new
        {
            family_name = Data.unionName, family_id = $"{Data.unionID}", family_level = $"{Data.unionLv}", player_num = $"{Data.unionNum}",
            family_leader_id = $"{first.roleID}", family_leader_name = first.roleName, member_id = "", member_name = "",
            family_rank = $"{Data.unionRank}", family_power = members.Sum(static member => (long)member.power), family_mission_id = mission,
            family_mission_name = "",
            server_time = Analytics.Time,
        });
    }
}
