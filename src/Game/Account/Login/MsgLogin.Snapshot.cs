namespace Bannerhall.Game;

// The snapshot of the player, and what rises with the level.
partial class MsgLogin
{
    /// <summary>The groups of the voice chat have not been checked yet in this run.</summary>
    bool IsFristCheckGroup = true;

    void ResPushPlayer(ServerMessage message)
    {
        if (message.Body<Push10002>() is not { } push) return;
        // In this order: some setters tell others, who read what was set before.
        (Player.ID, Player.Name, Player.Copper, Player.TrigramNote, Player.SnatchProtect) = (push.roleID, push.name ?? "", push.copper,
            push.trigramNote, push.snatchProtect);
        (Player.Gold, Player.Icon, Player.CreateRoleTime, Player.Salary) = (push.gold, push.icon ?? "", push.createTime, push.fightSalary);
        (Player.Country, Player.HeroSoul, Player.IsActivate, Player.TitleID) = ((COUNTRY)push.fightNation, push.heroSoul, push.isActivate, push.titleID);
        (Player.LastLoginTime, Player.IsSevenDaysLost, Player.AccountTime) = (push.lastLoginTime, push.isSevenDaysLost, push.accountTime);
        (Player.IsRepeatRole, Player.AllLoginDays) = (push.isRepeatRole, push.allLoginDays);
        (Player.LastRechargeTime, Player.FirstRechargeTime, Player.Office) = (push.lastRechargeTime, push.firstRechargeTime, (OFFICE_NAME)push.fightOfficeType);
        Player.isAddVipProp = push.ByVipItem != 0;
        var credit = Player.CreditGoldNum;
        (Player.CreditGoldNum, Player.RechargeCount, Player.Recharge_acc) = (push.creditGoldNum, push.creditTimes, push.creditGoldReal);
        ZORUR.GameDataMgr.vipData.rechargeCount = push.doubleGoldRecord ?? "";
        Player.isFirstLogin = push.isFirstLogin == 1;

        ZAD.TimeMgr.SetServerTime(push.roleLoginTime);
        ZAD.TimeMgr.SetServerStarTime(push.serverStartTime);

        var before = Player.Level;
        SetLevel(push.lv, hasRisen: before != 0 && before < push.lv);
        (Player.Tili, Player.Jingli, Player.PetResolve, Player.Exp) = (push.energy, push.vigour, push.petElites, push.exp);
        (Player.Power, Player.SkillPoint, Player.Activeness) = (push.power, push.skillPoint, push.activeness);
        (Player.UnionID, Player.UnionName) = (push.unionID, push.unionName ?? "");
        (Player.unionChatId, Player.campChatId, Player.worldChatId) = (push.unionChatId ?? "", push.campChatId ?? "", push.worldChatId ?? "");
        EDebug.Log($"===========worldChatId:{Player.worldChatId}     campChatId:{Player.campChatId}      unionChatId:{Player.unionChatId}");
        PrepareVoiceChat();

        (Player.Contribute, Player.Feat, Player.Honor, Player.receiveFriendGift) = (push.contribute, push.feat, push.arenaHonor, push.receiveFriendGift);
        ZORUR.GameDataMgr.vipData.FirstRechargeReward = push.firstRechargeGift;
        Player.HeavenElites = push.heavenElites;
        SetVipLevel(push.vipLv);
        SetChatCount(ref Chats.lastFreeNum, push.dailyChatCount);
        SetChatCount(ref Chats.privateLastFreeNum, push.dailyPrivateChatCount);
        Player.Fighting =
        [
            .. (push.fightingList ?? []).OrderBy(static place => place.location)
                .Select(static place => new PlayerData.FightingPos { location = place.location, heroID = place.heroID }),
        ];
        ZORUR.GameDataMgr.robData.SetOverTime(push.snatchProtect);
        if (before != 0 && credit < push.creditGoldNum) CreditRaised.Raise(credit == 0);      // while the connection was lost
        PlayerChanged.Raise(null, null);
    }

    static void SetLevel(uint level, bool hasRisen)
    {
        if (level != Player.Level) (Player.LastLv, Player.LastJingLi) = (Player.Level, Player.Jingli);      // the whole snapshot may repeat it
        Player.Level = level;
        if (hasRisen) LevelHasRisen(level);
    }

    static void LevelHasRisen(uint level)
    {
        UndateLevelUp();
        Player.IsUpLv = true;
        LevelReached.Raise((int)level);
        LevelRaised.Raise();
        TellNewLevel();
    }

    /// <summary>Not during a battle: its result screen does that.</summary>
    public static void TellNewLevel()
    {
        if (Player is { IsUpLv: true, IsUpLvFaceOpening: false } && ZAD.SceneMgr.checkPoint is { bigType: -1 }) Screens.OpenZhanDuiShengJi();
    }

    public static void UndateLevelUp()
    {
        PluginsSdkMgr.ROLEUPGRADE.Raise(Player.RisenRoleReport());
        ActivityPoints.Show(ActitityType.DJLB);
        ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + "_EVENT_LEVEL_UP");
    }

    static void SetVipLevel(uint level)
    {
        var isNew = Player.VipLevel != level;
        Player.VipLevel = level;
        if (!isNew) return;
        VipLevelForSignIn.Raise();      // what a VIP level opens is shown at once
        VipLevelTold.Raise();
    }

    static LiaoTianData Chats => ZORUR.GameDataMgr.liaoTianData;

    static void SetChatCount(ref int known, uint count)
    {
        if (known == count) return;
        known = (int)count;
        MsgLiaoTian.Heard.Raise();
    }

    void PrepareVoiceChat()
    {
        if (ZAD.PluginsSdkMgr.xunfeiPlugin is not { } voice) return;
        EDebug.Log($"===========ZAD.PluginsSdkMgr.xunfeiPlugin.IsLoginSuccess:{voice.IsLoginSuccess}");
        if (!voice.IsLoginSuccess)
        {
            ZEventCenter.AddEventListener(PluginsSdkMgr.XunFei_CheckGroup, CheckChatGroup);
            return;
        }
        CheckChatGroup();
        if (Player.UnionID != 0 && Player.unionChatId == "") MsgShiLi.Instance.Req12179();
    }

    /// <summary>Has the voice service look at the player's groups, once in a run.</summary>
    public void CheckChatGroup()
    {
        if (!IsFristCheckGroup) return;
        IsFristCheckGroup = false;
        (string Id, int Kind)[] groups = [(Player.worldChatId, 1), (Player.unionChatId, 2), (Player.campChatId, 3)];
        var list = string.Join(';', groups.Where(static group => group.Id != "").Select(static group => $"{group.Id}_{group.Kind}"));
        if (list != "") ZAD.PluginsSdkMgr.xunfeiPlugin?.CheckGroups(list);
        if (Player.worldChatId == "") MsgLiaoTian.Instance.ReqGetGroup11173(0);
        else if (Player.campChatId == "") MsgLiaoTian.Instance.ReqGetGroup11173(1);
        ZEventCenter.RemoveEventListener(PluginsSdkMgr.XunFei_CheckGroup, CheckChatGroup);
    }
}
