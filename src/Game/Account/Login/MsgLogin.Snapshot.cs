namespace Bannerhall.Game;

// The snapshot of the player, and what rises with the level.
partial class MsgLogin
{
    /// <summary>The groups of the voice chat have not been checked yet in this run.</summary>
    bool IsFristCheckGroup = true;

    void ResPushPlayer(ServerMessage message)
    {
        if (message.Body<Push10002>() is not { } push) return;
        var player = Player;
        // In this order: some setters tell others, who read what was set before.
        (player.ID, player.Name, player.Copper, player.TrigramNote, player.SnatchProtect) = (push.roleID, push.name ?? "", push.copper,
            push.trigramNote, push.snatchProtect);
        (player.Gold, player.Icon, player.CreateRoleTime, player.Salary) = (push.gold, push.icon ?? "", push.createTime, push.fightSalary);
        (player.Country, player.HeroSoul, player.IsActivate, player.TitleID) = ((COUNTRY)push.fightNation, push.heroSoul, push.isActivate, push.titleID);
        (player.LastLoginTime, player.IsSevenDaysLost, player.AccountTime) = (push.lastLoginTime, push.isSevenDaysLost, push.accountTime);
        (player.IsRepeatRole, player.AllLoginDays) = (push.isRepeatRole, push.allLoginDays);
        (player.LastRechargeTime, player.FirstRechargeTime, player.Office) = (push.lastRechargeTime, push.firstRechargeTime, (OFFICE_NAME)push.fightOfficeType);
        player.isAddVipProp = push.ByVipItem != 0;
        (player.CreditGoldNum, player.RechargeCount, player.Recharge_acc) = (push.creditGoldNum, push.creditTimes, push.creditGoldReal);
        ZORUR.GameDataMgr.vipData.rechargeCount = push.doubleGoldRecord ?? "";
        player.isFirstLogin = push.isFirstLogin == 1;

        ZAD.TimeMgr.SetServerTime(push.roleLoginTime);
        ZAD.TimeMgr.SetServerStarTime(push.serverStartTime);

        var before = player.Level;
        SetLevel(push.lv, hasRisen: before != 0 && before < push.lv);
        (player.Tili, player.Jingli, player.PetResolve, player.Exp) = (push.energy, push.vigour, push.petElites, push.exp);
        (player.Power, player.SkillPoint, player.Activeness) = (push.power, push.skillPoint, push.activeness);
        (player.UnionID, player.UnionName) = (push.unionID, push.unionName ?? "");
        (player.unionChatId, player.campChatId, player.worldChatId) = (push.unionChatId ?? "", push.campChatId ?? "", push.worldChatId ?? "");
        EDebug.Log($"===========worldChatId:{player.worldChatId}     campChatId:{player.campChatId}      unionChatId:{player.unionChatId}");
        PrepareVoiceChat();

        (player.Contribute, player.Feat, player.Honor, player.receiveFriendGift) = (push.contribute, push.feat, push.arenaHonor, push.receiveFriendGift);
        ZORUR.GameDataMgr.vipData.FirstRechargeReward = push.firstRechargeGift;
        player.HeavenElites = push.heavenElites;
        SetVipLevel(push.vipLv);
        SetChatCount(ref Chats.lastFreeNum, push.dailyChatCount);
        SetChatCount(ref Chats.privateLastFreeNum, push.dailyPrivateChatCount);
        player.Fighting =
        [
            .. (push.fightingList ?? []).OrderBy(static place => place.location)
                .Select(static place => new PlayerData.FightingPos { location = place.location, heroID = place.heroID }),
        ];
        ZORUR.GameDataMgr.robData.SetOverTime(push.snatchProtect);
        PlayerChanged.Raise(null, null);
    }

    static void SetLevel(uint level, bool hasRisen)
    {
        var player = Player;
        if (level != player.Level) (player.LastLv, player.LastJingLi) = (player.Level, player.Jingli);      // the whole snapshot may repeat it
        player.Level = level;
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
        if (Player is { IsUpLv: true, IsUpLvFaceOpening: false } && ZAD.SceneMgr.checkPoint is { bigType: -1 }) ZORUR.FaceCenter.OpenZhanDuiShengJi();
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
        CheckChatGroup(null);
        if (Player.UnionID != 0 && Player.unionChatId == "") MsgShiLi.Instance.Req12179();
    }

    /// <summary>Has the voice service look at the player's groups, once in a run.</summary>
    public void CheckChatGroup(ZEvent? ev)
    {
        if (!IsFristCheckGroup) return;
        IsFristCheckGroup = false;
        var player = Player;
        (string Id, int Kind)[] groups = [(player.worldChatId, 1), (player.unionChatId, 2), (player.campChatId, 3)];
        var list = string.Join(';', groups.Where(static group => group.Id != "").Select(static group => $"{group.Id}_{group.Kind}"));
        if (list != "") ZAD.PluginsSdkMgr.xunfeiPlugin?.CheckGroups(list);
        if (player.worldChatId == "") MsgLiaoTian.Instance.ReqGetGroup11173(0);
        else if (player.campChatId == "") MsgLiaoTian.Instance.ReqGetGroup11173(1);
        ZEventCenter.RemoveEventListener(PluginsSdkMgr.XunFei_CheckGroup, CheckChatGroup);
    }
}
