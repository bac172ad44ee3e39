namespace Bannerhall.Game;

// Where the buttons lead.
partial class MainFaceMdt
{
    const int BattleSound = 223, RechargeSound = 224;
    const int NotOpen = 10000, NoAdventure = 10001, NoActivity = 50324, NeedsAlliance = 50858, NeedsLevel = 127;
    static readonly PerGame<bool> showsUnbuilt = new();

    /// <summary>The facade's operation behind each button.</summary>
    readonly Dictionary<SceneObject, string> doors = [];

    /// <summary>Shows the buttons of missing screens, too: the preview tool and the layout's test look at a full city.</summary>
    public static bool ShowsUnbuilt { get => showsUnbuilt.Value; set => showsUnbuilt.Value = value; }

    /// <summary>False for the button of a screen that nobody has added yet.</summary>
    bool LeadsSomewhere(SceneObject button) => ShowsUnbuilt || !doors.TryGetValue(button, out var screen) || Features.Has(screen);

    void RegisterButtonEvent()
    {
        doors.Clear();
        view.Button_change_go.OnTap(OnClickChangeBtn);
        view.Button_more_go.OnTap(OnClickMoreBtn);
        view.Button_goods_go.OnTap(OnClickMoreGoodsBtn);
        view.Button_train_go.OnTap(OnClickTrainBtn);
        view.jiJiangKaiFang_sp.OnTap(OnClickJiJiangKaiFangBtn);
        view.Btn_guanBi_sp.OnTap(OnClickGuanBiJiJiangKaiFang);
        view.qiPao_go.OnTap(OnClickQiPao);

        // Everyday things.
        Door(view.Button_task_go, "OpenTaskFace", 0);
        Door(view.Button_email_go, "OpenYouJian");
        Door(view.othersTip_mail_sp.Object, "OpenYouJian");
        LockedDoor(view.Button_friend_go, 23, "OpenBuddyFace", 0);
        Door(view.Button_chat_go, "OpenLiaoTian", 0);
        Door(view.privateTip_sp.Object, "OpenChatPrivateUIMdtFace");
        Door(view.Button_leaderboards_go, "OpenTopInfoFace", 101);
        Door(view.Button_dustbin_go, "OpenRecoveryFace");
        Door(view.Button_CardBook_go, "OpenCardBookFace");
        Door(view.Button_redBags_go, "OpenXiTongQiangHongBaoFace");
        Door(view.Button_reteam_go, "OpenRecommendTeamFace", OnClickReTeamBtn);
        LockedDoor(view.Button_tuijianzhenrong_go, 58, "OpenRecommendTeamFace");

        // Heroes and what they own.
        LockedDoor(view.Button_recruit_go, 24, "OpenCardFace", 0);
        Door(view.Button_team_go, "OpenTeamFace", OnClickTeamBtn);
        Door(view.Button_hero_go, "OpenHeroFace", OnClickHeroBtn);
        Door(view.Button_zfeisheng_go, "OpenFeisheng");
        Door(view.Button_pet_go, "OpenPetListFace", 0);
        Door(view.Button_heroStar_go, "OpenHeroStarTrainFace", 1);
        LockedDoor(view.Button_bazhentu_go, 7, "OpenEmbattleFace");
        LockedDoor(view.Button_mingge_go, 20, "OpenMingGeFace");
        Door(view.Button_achievement_go, "OpenAchievementFace");
        Door(view.Button_equipUpgrade_go, "OpenEquipUpgradeFace");
        Door(view.Goods_Button_bag_go, "OpenEquipFace", 0, 0);
        Door(view.Goods_Button_equip_go, "OpenEquipFace", 1, 0);
        Door(view.Goods_Button_treasure_go, "OpenEquipFace", 2, 0);
        Door(view.Goods_Button_godWeapon_go, "OpenEquipFace", 4, 0);

        // Battles and the alliance.
        Door(view.Button_level_go, "OpenSceneFace", OnClickLevelBtn, BattleSound);
        Door(view.Button_challenge_go, "OpenChallengeFace", OnClickChallengeBtn, BattleSound);
        Door(view.Button_pvp_go, "OpenPvpFace", OnClickPvpBtn, BattleSound);
        Door(view.Button_union_go, "OpenShiLi", OnClickUnionBtn);
        Door(view.ButtonAuction, "OpenAucitonFace");
        Door(view.ButtonUnionBoss, "OpenUnionBossFace");
        Door(view.ButtonWorldBoss, "OpenCrossWorldBoss", OnClickWorldBoss);

        // Shops and gifts.
        Door(view.Button_store_go, "OpenShopFace", OnClickStoreBtn);
        Door(view.Button_recharge_go, "OpenVipFace", () => Features.Open("OpenVipFace", 1, false, 0), RechargeSound);
        Door(view.Button_vipPackage_go, "OpenVipFace", 0, false, 0);
        Door(view.Button_firstRecharge_go, "OpenFirstRechargeFace", OnClickFirstRechargeBtn);
        Door(view.ButtonFreeVIP, "OpenFreeVIPFace");
        Door(view.Button_action_go, "OpenHuoDong", ActitityType.YK);
        Door(view.Button_sign_go, "OpenQianDao");
        Door(view.Button_limitRecharge_go, "OpenLimitRechargeFace");
        Door(view.Button_superGift_go, "OpenSuperGift");
        Door(view.Button_CustomMadeGift, "OpenCustomMadeGiftUIFace");
        Door(view.Button_GrabInServerShopping_go, "OpenShopFace", 11);
        Door(view.ButtonLine, "OpenDiamondMemberFace");
        view.ButtonFaceBook.OnTap(OnClickFaceBookBtn);

        // Events.
        Door(view.ButtonMoneyReward, "OpenMoneyRewardFace");
        Door(view.ButtonClassRoom, "OpenClassRoomUIFace");
        Door(view.Button_growthFund_go, "OpenHuoDong", ActitityType.CZJJ);
        Door(view.Button_DoubleRechange_go, "OpenHuoDong", ActitityType.DoubleRecharge);
        Door(view.Button_DeluxeSign_go, "OpenHuoDong", ActitityType.HHQD);
        Door(view.Button_SmallRechange_go, "OpenHuoDong", ActitityType.XECZ);
        Door(view.Button_GrabInServerArea_go, "OpenHuoDong", ActitityType.GrabInServerArea);
        Door(view.Button_xiaofeipaihang_go, "OpenHuoDong", () => IfRunning(ActitityType.XFPH, NoActivity, () => Features.Open("OpenHuoDong", ActitityType.XFPH)));
        Door(view.Button_baicaishen_go, "OpenCaiShenFace", () => IfRunning(ActitityType.BCS, NotOpen, static () => Features.Open("OpenCaiShenFace")));
        Door(view.Button_xianShiBaoXiang_go, "OpenXianShiBaoXiangFace", OnClickXianshibaoxiangBtn);
        Door(view.Button_jiaNianHua_go, "OpenDynamicActivitiesFace", OnClickJianianhuaBtn);
        Door(view.Button_banyueqingdian_go, "OpenDynamicActivitiesFace", OnClickJianianhuaBtn);
        Door(view.Button_HolidayActivity_go, "OpenHolidayActivityFace", OnClickOpenHolidayBtn);
        Door(view.Button_zhanLiBiPin_go, "OpenZhanLiBiPinFace");
        Door(view.Button_luckyDraw_go, "OpenLuckyDrawFace");
        Door(view.Button_openEgg_go, "OpenEggMainUIFace");
        Door(view.Button_KingInvestment_go, "OpenKingInvestmentFace");
        Door(view.Button_RaidersTurntable_go, "OpenRaidersTurntableFace");
        Door(view.Button_youhuizhuanpan_go, "OpenYouhuizhuanpanFace");
        Door(view.Button_MoneyTree_go, "OpenMoneytreeFace");
        Door(view.Button_RichInWorld_go, "OpenRichInWorldFace");
        view.Button_topten.OnTap(static () => Features.Find("toptenManager.OpenTopTen"));
        view.Button_damaoxian_go.OnTap(static () => Tell(NoAdventure));

        // Rankings.
        Door(view.Button_oneOpenServiceRank_go, "OpenServiceRankFace", 1);
        Door(view.Button_twoOpenServiceRank_go, "OpenServiceRankFace", 2);
        Door(view.Button_threeOpenServiceRank_go, "OpenServiceRankFace", 3);
        Door(view.Button_fourOpenServiceRank_go, "OpenServiceRankFace", 4);
        Door(view.Button_fiveOpenServiceRank_go, "OpenServiceRankFace", 5);
        Door(view.Button_sixOpenServiceRank_go, "OpenServiceRankFace", 6);
        Door(view.Button_allianceRank_go, "OpenAllianceRankFace");
        Door(view.Button_rechargeRank_go, "OpenRechargeRankFace", 1);
        Door(view.Button_rechargeRank_kuafu_go, "OpenRechargeRankFace", 2);
        Door(view.Button_jifenRank, "OpenJifenRankFaceMdt", true);
        Door(view.Button_jifenRank_cross, "OpenJifenRankFaceMdt", false);
    }

    /// <summary>New marks go when their event is looked at, beside what the button does.</summary>
    void InitUIGroupingNewTips()
    {
        foreach (var slot in uiFunDic[UIGroupType.right_up_2]) slot.AddPublicClick();
    }

    void Door(SceneObject button, string screen, params object?[] arguments) => Door(button, screen, () => Features.Open(screen, arguments));

    /// <summary>While the function is locked, a tap tells why.</summary>
    void LockedDoor(SceneObject button, int function, string screen, params object?[] arguments) => Door(button, screen, () =>
    {
        if (IsUnlocked(function, isTip: true)) Features.Open(screen, arguments);
    });

    void Door(SceneObject button, string screen, Action tapped, int sound = Listener.UsualSound)
    {
        doors[button] = screen;
        button.OnTap(tapped);
        Listener.Of(button).Sound = sound;
    }

    void OnClickReTeamBtn()
    {
        if (!IsUnlocked(58, isTip: true)) return;
        OnClickMoreBtn();
        Features.Open("OpenRecommendTeamFace");
    }

    static void OnClickTeamBtn()
    {
        ZORUR.GameDataMgr.heroData.CurSeleteHeroId = (uint)(Player.Fighting is [var first, ..] ? first.heroID : 0);
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
    }

    static void OnClickHeroBtn()
    {
        ZORUR.GameDataMgr.heroData.curHeroPanelTog = HERO_COUNTRY.HC_ALL;
        ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen);
    }

    static void OnClickUnionBtn()
    {
        if (IsUnlocked(11, isTip: true)) Features.Open(Player.UnionID != 0 ? "OpenShiLiJieZhu" : "OpenShiLi");
    }

    static void OnClickLevelBtn()
    {
        var levels = ZORUR.GameDataMgr.levelData;
        (levels.curChapterId, levels.functionType) = (0, FunctionType.CBT_none);
        ZORUR.FaceCenter.OpenSceneFace(true, 0);
    }

    static void OnClickChallengeBtn()
    {
        if (IsUnlocked(0, isTip: true)) Features.Open("OpenChallengeFace", true, true);
    }

    static void OnClickPvpBtn()
    {
        ZORUR.GameDataMgr.levelData.PvpIndex = 0;
        Features.Open("OpenPvpFace");
    }

    /// <summary>A member whose alliance is too small hears of it twice: from the lock and from here.</summary>
    static void OnClickWorldBoss()
    {
        if (Player.UnionID != 0 && IsUnlocked(32, isTip: true)) Features.Open("OpenCrossWorldBoss");
        else Tell(NeedsAlliance);
    }

    static void OnClickStoreBtn()
    {
        const int shop = 1;
        if (!IsUnlocked(0)) return;
        if (CfgMgr.Instance.GetShoppingCfg(shop) is { openLevel: >= 0 and var level } && Player.Level < level) Tell(NeedsLevel, level);
        else Features.Open("OpenShopFace", shop);
    }

    static void OnClickFirstRechargeBtn()
    {
        if (Functions.IsOpeningOfFuntion(116)) Features.Open("OpenFirstRechargeFace", 0, (int)Features.Number("vipData.GetReceiveFirstRecharegeGiftType"));
    }

    static void OnClickXianshibaoxiangBtn()
    {
        if (Features.Find("activityData.GetXianShiBaoXiang") is { } chest) Features.Open("OpenXianShiBaoXiangFace", chest);
        else Tell(NotOpen);
    }

    static void OnClickJianianhuaBtn()
    {
        if (Features.Find("activityData.GetActivityUnit", ActitityType.JNH) is { } carnival) Features.Open("OpenDynamicActivitiesFace", carnival, true);
    }

    static void OnClickOpenHolidayBtn()
    {
        if (Features.Find("activityData.GetHolidayActivityList") is not System.Collections.IList { Count: > 0 } holidays) return;
        if (Features.Read(holidays[0], "activityType") is { } type) Features.Set("activityData.curSeleteType", type);
        Features.Open("OpenHolidayActivityFace");
    }

    /// <summary>Whoever shares for this partner listens and finds all it may want to tell.</summary>
    static void OnClickFaceBookBtn()
    {
        const int noAlliance = 41, invitation = 38;
        var server = ZORUR.GameDataMgr.loginData.CurrentServerUnit;
        ZEventCenter.DispatchEvent(new ZEvent("SHARE",
        [
            Player.ID, Player.Name, Player.Level, server?.server_id, server?.showname, Player.CreateRoleTime, "-1", Player.Balance, Player.VipLevel,
            Player.UnionID == 0 ? JSUtil.FormatUIString(noAlliance) : Player.UnionName, JSUtil.FormatUIString(invitation, Player.Name),
            ItemData.GOLD, Player.Gold, Player.Power, Player.UnionID, Features.Find("buddyData.BuddyListToJson_360"),
            ZORUR.GameDataMgr.loginData.sdkLoginData?.token,
        ]));
    }

    static void IfRunning(ActitityType type, int otherwise, Action open)
    {
        if (RunningActivity.Is(type)) open();
        else Tell(otherwise);
    }

    static void Tell(int text, params object[] values) => FloatTextMgr.Show(JSUtil.FormatUIString(text, values));
}
