namespace Bannerhall.Game;

// Single values that the server changes.
partial class MsgLogin
{
    const int PowerTextY = -390;

    /// <summary>The power to show when the hero screen is done with the old one.</summary>
    uint nextPower;

    void ResPustMessage(ServerMessage message)
    {
        var push = message.Body<Push10004>() ?? new Push10004();
        if (!Apply(push.key ?? "", push.value, push.ByVipItem != 0)) EDebug.Log($"客户端还未接入{push.key}字段");
        PlayerChanged.Raise("10004", push.key);
    }

    bool Apply(string key, uint value, bool byVipItem)
    {
        switch (key)
        {
            case "uid": Player.ID = value; break;
            case "copper":
                Player.Copper = value;
                ZAD.PluginsSdkMgr.Shushu_Set("coin_left", Player.Copper);
                break;
            case "trigramNote": Player.TrigramNote = value; break;
            case "snatchProtect":
                Player.SnatchProtect = value;
                ZORUR.GameDataMgr.robData.SetOverTime(value);
                break;
            case "gold": SetGold(value); break;
            case "creditGoldNum": SetCreditGold(value, byVipItem); break;
            case "energy": Player.Tili = value; break;
            case "vigour": Player.Jingli = value; break;
            case "lv": SetLevel(value, hasRisen: value > Player.Level); break;
            case "feat": Player.Feat = value; break;
            case "power": SetPower(value); break;
            case "skillPoint": Player.SkillPoint = value; break;
            case "activeness": Player.Activeness = value; break;
            case "unionID": Player.UnionID = value; break;
            case "contribute": Player.Contribute = value; break;
            case "receiveFriendGift": Player.receiveFriendGift = value; break;
            case "arenaHonor": Player.Honor = value; break;
            case "vipLv": SetVipLevel(value); break;
            case "fightSalary": Player.Salary = value; break;
            case "fightNation":
                if (Player.Country != (COUNTRY)value) Chats.Forget(ChatTab.Country);
                Player.Country = (COUNTRY)value;
                break;
            case "fightOfficeType":
                Player.Office = (OFFICE_NAME)value;
                PluginTlog.HONOR.Raise($"{(int)Player.Office}", FightForData.GetOfficeName(Player.Country, Player.Office));
                break;
            case "firstRechargeGift": ZORUR.GameDataMgr.vipData.FirstRechargeReward = value; break;
            case "petElites": Player.PetResolve = value; break;
            case "heavenElites": Player.HeavenElites = value; break;
            case "dailyChatCount": SetChatCount(ref Chats.lastFreeNum, value); break;
            case "dailyPrivateChatCount": SetChatCount(ref Chats.privateLastFreeNum, value); break;
            case "title": Player.TitleID = value; break;
            case "heroSoul": Player.HeroSoul = value; break;
            default: return false;
        }
        return true;
    }

    static void SetGold(uint value)
    {
        if (value < Player.Gold) AskWhatSpendingBrings();
        Player.Gold = value;
        ZAD.PluginsSdkMgr.Shushu_Set("diamond_left", Player.Gold);
    }

    /// <summary>Gold that counts as spent may have brought a prize.</summary>
    public static void AskWhatSpendingBrings() => ZORUR.LoadingWhirlMgr.AskQuietly(static () =>
    {
        MsgJifenRank.Instance.AskForCity();
        if (ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.LJXF_NEW) is { } spending)
            MsgActivity.Instance.ReqLJXFData12903((uint)spending.activityID);
    });

    static void SetCreditGold(uint value, bool byVipItem)
    {
        Player.isAddVipProp = byVipItem;      // who hears of it asks
        if (Player.CreditGoldNum < value)
        {
            CreditRaised.Raise(Player.CreditGoldNum == 0);
            if (!byVipItem) PluginsSdkMgr.PAY_SUCCESS_SERVER.Raise(ZAD.PluginsSdkMgr.PendingPayment);
        }
        Player.CreditGoldNum = value;
    }

    /// <summary>
    /// The change is told where the player can see it: in the main city. After a battle the figures just are new, and of many steps only the end is told.
    /// </summary>
    void SetPower(uint value)
    {
        nextPower = value;      // whatever was held back is outdated
        var isInCity = CfgMgr.Instance.GetCheckpointCfg(SceneMgr.MainCity) is { } city && ZAD.SceneMgr.curSceneName == city.sceneName;
        if (!isInCity || ZORUR.GameDataMgr.equipData.climb != null) Player.Power = value;
        else if (ZORUR.UIMgr.isOpenFace(PanelID.HeroFace)) ZEventCenter.AddEventListener(HeroFaceMdt.PowerHidden, playPowerAni);
        else if (HasEntrance) ZEventCenter.AddEventListener(UIMgr.GuidedScreenClosed, TellAfterEntrance);
        else ShowPower(value);
        ZAD.PluginsSdkMgr.Shushu_Set("power", value);
    }

    void playPowerAni()
    {
        ZEventCenter.RemoveEventListener(HeroFaceMdt.PowerHidden, playPowerAni);
        ShowPower(nextPower);
        PlayerChanged.Raise("10004", "power");
    }

    /// <summary>Whoever joins or ascends has the screen for himself.</summary>
    public static bool HasEntrance => ZORUR.UIMgr.IsExpected(PanelID.HeroComposeFace) || ZORUR.UIMgr.IsExpected(PanelID.FeishengFace);

    void TellAfterEntrance()
    {
        if (HasEntrance) return;
        ZEventCenter.RemoveEventListener(UIMgr.GuidedScreenClosed, TellAfterEntrance);
        playPowerAni();
    }

    static void ShowPower(uint value)
    {
        if (value == Player.Power) return;
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, PowerTextY, [Player.Power, value]);
        Player.Power = value;
    }

    static void PushCheckPointCount(ServerMessage message)
    {
        foreach (var record in message.Body<Push10018>()?.records ?? [])
            switch (record.key)
            {
                case "fightTimes": ZORUR.GameDataMgr.fightforData.FightforCount = record.value; break;
                case "fightBuyTimes": ZORUR.GameDataMgr.fightforData.Rest_count = record.value; break;
                case "lastEnergyTime": Player.LastEnergyTime = record.value; break;
                case "lastVigourTime": Player.LastVigourTime = record.value; break;
                default: EDebug.LogWarning($"协议10018，没有key:{record.key}的值"); break;
            }
        EntriesTold.Raise();
    }
}
