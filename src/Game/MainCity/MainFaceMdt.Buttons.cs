namespace Bannerhall.Game;

// Where the buttons lead.
partial class MainFaceMdt
{
    const int BattleSound = 223, RechargeSound = 224;
    const int NoAdventure = 10001, NeedsAlliance = 50858;

    readonly OneAnswer tier = new();

    void RegisterButtonEvent()
    {
        view.Button_change_go.OnTap(OnClickChangeBtn);
        view.Button_more_go.OnTap(OnClickMoreBtn);
        view.Button_goods_go.OnTap(OnClickMoreGoodsBtn);
        view.Button_train_go.OnTap(OnClickTrainBtn);
        view.jiJiangKaiFang_sp.OnTap(OnClickJiJiangKaiFangBtn);
        view.Btn_guanBi_sp.OnTap(OnClickGuanBiJiJiangKaiFang);
        view.qiPao_go.OnTap(OnClickQiPao);

        // Everyday things.
        view.Button_task_go.OnTap(static () => Screens.OpenTaskFace(0));
        view.Button_email_go.OnTap(Screens.OpenYouJian);
        view.othersTip_mail_sp.OnTap(Screens.OpenYouJian);
        LockedDoor(view.Button_friend_go, Function.Friends, static () => Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList));
        view.Button_chat_go.OnTap(static () => Screens.OpenLiaoTian(ChatTab.World));
        view.privateTip_sp.OnTap(static () =>
        {
            TurnToWriter();
            Screens.OpenChatPrivateUIMdtFace();
        });
        view.Button_leaderboards_go.OnTap(static () => Screens.OpenTopInfoFace(101));
        LockedDoor(view.Button_arenaInterServiceTop_go, Function.CrossArena, OpenOwnTier);
        view.Button_dustbin_go.OnTap(Screens.OpenRecoveryFace);
        view.Button_CardBook_go.OnTap(Screens.OpenCardBookFace);
        view.Button_redBags_go.OnTap(Screens.OpenXiTongQiangHongBaoFace);
        LockedDoor(view.Button_reteam_go, Function.RecommendedTeam, Screens.OpenRecommendTeamFace);
        LockedDoor(view.Button_tuijianzhenrong_go, Function.RecommendedTeam, Screens.OpenRecommendTeamFace);

        // Heroes and what they own.
        LockedDoor(view.Button_recruit_go, Function.Recruiting, static () => Screens.OpenCardFace(CardFaceMdt.CardToggle.Card));
        view.Button_team_go.OnTap(OnClickTeamBtn);
        view.Button_hero_go.OnTap(OnClickHeroBtn);
        view.Button_zfeisheng_go.OnTap(Screens.OpenFeisheng);
        view.Button_pet_go.OnTap(static () => Screens.OpenPetListFace(0));
        view.Button_heroStar_go.OnTap(static () => Screens.OpenHeroStarTrainFace(1));
        LockedDoor(view.Button_bazhentu_go, Function.Formations, Screens.OpenEmbattleFace);
        LockedDoor(view.Button_mingge_go, Function.FateStones, Screens.OpenMingGeFace);
        view.Button_achievement_go.OnTap(Screens.OpenAchievementFace);
        view.Button_equipUpgrade_go.OnTap(Screens.OpenEquipUpgradeFace);
        view.Goods_Button_bag_go.OnTap(static () => Screens.OpenEquipFace(EquipFaceMdt.EquipType.bag, EquipFaceMdt.EquipFaceToggle.Prop));
        view.Goods_Button_equip_go.OnTap(static () => Screens.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.Prop));
        view.Goods_Button_treasure_go.OnTap(static () => Screens.OpenEquipFace(EquipFaceMdt.EquipType.treatrue, EquipFaceMdt.EquipFaceToggle.Prop));
        view.Goods_Button_godWeapon_go.OnTap(static () => Screens.OpenEquipFace(EquipFaceMdt.EquipType.godWeapon, EquipFaceMdt.EquipFaceToggle.Prop));

        // Battles and the alliance.
        Door(view.Button_level_go, OnClickLevelBtn, BattleSound);
        Door(view.Button_challenge_go, OnClickChallengeBtn, BattleSound);
        Door(view.Button_pvp_go, OnClickPvpBtn, BattleSound);
        view.Button_union_go.OnTap(OnClickUnionBtn);
        view.ButtonAuction.OnTap(Screens.OpenAucitonFace);
        view.ButtonUnionBoss.OnTap(Screens.OpenUnionBossFace);
        view.ButtonWorldBoss.OnTap(OnClickWorldBoss);

        // Shops and gifts.
        view.Button_store_go.OnTap(OnClickStoreBtn);
        Door(view.Button_recharge_go, () => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0), RechargeSound);
        view.Button_vipPackage_go.OnTap(static () => Screens.OpenVipFace(0, false, 0));
        view.Button_firstRecharge_go.OnTap(OnClickFirstRechargeBtn);
        view.ButtonFreeVIP.OnTap(Screens.OpenFreeVIPFace);
        view.Button_action_go.OnTap(static () => Screens.OpenHuoDong(ZORUR.GameDataMgr.activityData.FirstWaiting ?? ActitityType.YK));
        view.Button_sign_go.OnTap(Screens.OpenQianDao);
        view.Button_limitRecharge_go.OnTap(Screens.OpenLimitRechargeFace);
        view.Button_superGift_go.OnTap(Screens.OpenSuperGift);
        view.Button_CustomMadeGift.OnTap(Screens.OpenCustomMadeGiftUIFace);
        view.Button_GrabInServerShopping_go.OnTap(static () => Screens.OpenShopFace(11));
        view.ButtonLine.OnTap(Screens.OpenDiamondMemberFace);
        view.ButtonFaceBook.OnTap(OnClickFaceBookBtn);

        // Events.
        view.ButtonMoneyReward.OnTap(Screens.OpenMoneyRewardFace);
        view.ButtonClassRoom.OnTap(Screens.OpenClassRoomUIFace);
        view.Button_growthFund_go.OnTap(static () => Screens.OpenHuoDong(ActitityType.CZJJ));
        view.Button_DoubleRechange_go.OnTap(static () => Screens.OpenHuoDong(ActitityType.DoubleRecharge));
        view.Button_DeluxeSign_go.OnTap(static () => Screens.OpenHuoDong(ActitityType.HHQD));
        view.Button_SmallRechange_go.OnTap(static () => Screens.OpenHuoDong(ActitityType.XECZ));
        view.Button_GrabInServerArea_go.OnTap(static () => Screens.OpenHuoDong(ActitityType.GrabInServerArea));
        view.Button_xiaofeipaihang_go.OnTap(static () => IfRunning(ActitityType.XFPH, Texts.EventIsClosedToYou,
            static () => Screens.OpenHuoDong(ActitityType.XFPH)));
        view.Button_baicaishen_go.OnTap(() => IfRunning(ActitityType.BCS, Texts.EventIsClosed, Screens.OpenCaiShenFace));
        view.Button_xianShiBaoXiang_go.OnTap(OnClickXianshibaoxiangBtn);
        view.Button_jiaNianHua_go.OnTap(OnClickJianianhuaBtn);
        view.Button_banyueqingdian_go.OnTap(OnClickJianianhuaBtn);
        view.Button_HolidayActivity_go.OnTap(OnClickOpenHolidayBtn);
        view.Button_zhanLiBiPin_go.OnTap(Screens.OpenZhanLiBiPinFace);
        view.Button_luckyDraw_go.OnTap(Screens.OpenLuckyDrawFace);
        view.Button_openEgg_go.OnTap(Screens.OpenEggMainUIFace);
        view.Button_KingInvestment_go.OnTap(Screens.OpenKingInvestmentFace);
        view.Button_RaidersTurntable_go.OnTap(Screens.OpenRaidersTurntableFace);
        view.Button_youhuizhuanpan_go.OnTap(Screens.OpenYouhuizhuanpanFace);
        view.Button_MoneyTree_go.OnTap(Screens.OpenMoneytreeFace);
        view.Button_RichInWorld_go.OnTap(Screens.OpenRichInWorldFace);
        view.Button_topten.OnTap(static () => ZORUR.GameDataMgr.toptenManager.OpenTopTen());
        view.Button_damaoxian_go.OnTap(static () => Say(NoAdventure));

        // Rankings.
        view.Button_oneOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.CARD));
        view.Button_twoOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.EQUIPANDTREASURE));
        view.Button_threeOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.WUSHUSOUL));
        view.Button_fourOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.FIGHTSOUL));
        view.Button_fiveOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.FATE));
        view.Button_sixOpenServiceRank_go.OnTap(static () => Screens.OpenServiceRankFace(OpenServiceRankEnum.POWER));
        view.Button_allianceRank_go.OnTap(Screens.OpenAllianceRankFace);
        view.Button_rechargeRank_go.OnTap(static () => Screens.OpenRechargeRankFace(RechargeRankEnum.normal));
        view.Button_rechargeRank_kuafu_go.OnTap(static () => Screens.OpenRechargeRankFace(RechargeRankEnum.kuafu));
        view.Button_jifenRank.OnTap(static () => Screens.OpenJifenRankFaceMdt(true));
        view.Button_jifenRank_cross.OnTap(static () => Screens.OpenJifenRankFaceMdt(false));
    }

    /// <summary>Beside what a button does: new marks go when their event is looked at, and a panel folds up behind what it leads to.</summary>
    void InitUIGroupingNewTips()
    {
        foreach (var (panel, grid) in new[] { (more, view.Grid_more_grd), (train, view.Grid_train_grd), (goods, view.Grid_goods_grd) })
            foreach (var button in grid.Transform.Children) Listener.Of(button.Object).Click.AddFirst(_ => panel.Fold());
        foreach (var slot in uiFunDic[UIGroupType.right_up_2]) slot.AddPublicClick();
    }

    /// <summary>While the function is locked, a tap tells why.</summary>
    static void LockedDoor(SceneObject button, Function function, Action open) => button.OnTap(() =>
    {
        if (IsOpen(function, isTip: true)) open();
    });

    static void Door(SceneObject button, Action open, int sound)
    {
        button.OnTap(open);
        Listener.Of(button).Sound = sound;
    }

    /// <summary>The ranking of the arena between servers, at the player's own tier.</summary>
    void OpenOwnTier()
    {
        const int own = -1;
        tier.WaitFor(MsgArenaInterService.RankingTold, Screens.OpenArenaInterServiceRankInfoFace);
        MsgArenaInterService.Instance.Req15015(own);
    }

    static void OnClickTeamBtn()
    {
        Roster.CurSeleteHeroId = (uint)(Player.Fighting is [var first, ..] ? first.heroID : 0);
        Screens.OpenTeamFace(0, 0);
    }

    static void OnClickHeroBtn()
    {
        Roster.curHeroPanelTog = HERO_COUNTRY.HC_ALL;
        Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen);
    }

    static void OnClickUnionBtn()
    {
        if (!IsOpen(Function.Alliance, isTip: true)) return;
        if (Player.UnionID != 0) Screens.OpenShiLiJieZhu();
        else Screens.OpenShiLi();
    }

    static void OnClickLevelBtn()
    {
        (Levels.curChapterId, Levels.functionType) = (0, FunctionType.CBT_none);
        Screens.OpenSceneFace(true, 0);
    }

    static void OnClickChallengeBtn()
    {
        if (IsOpen(Function.Challenges, isTip: true)) Screens.OpenChallengeFace(true, true);
    }

    static void OnClickPvpBtn()
    {
        Levels.PvpIndex = 0;
        Screens.OpenPvpFace();
    }

    /// <summary>A member whose alliance is too small hears of it twice: from the lock and from here.</summary>
    static void OnClickWorldBoss()
    {
        if (Player.UnionID != 0 && IsOpen(Function.AllianceEvents, isTip: true)) Screens.OpenCrossWorldBoss();
        else Say(NeedsAlliance);
    }

    static void OnClickStoreBtn()
    {
        const int shop = 1;
        if (!IsOpen(Function.Challenges)) return;
        if (CfgMgr.Instance.GetShoppingCfg(shop) is { openLevel: >= 0 and var level } && Player.Level < level) Say(Texts.OpensAtLevel, level);
        else Screens.OpenShopFace(shop);
    }

    static void OnClickFirstRechargeBtn()
    {
        if (Functions.IsOpeningOfFuntion(Function.FirstRecharge))
            Screens.OpenFirstRechargeFace(false, ZORUR.GameDataMgr.vipData.GetReceiveFirstRecharegeGiftType());
    }

    static void OnClickXianshibaoxiangBtn()
    {
        if (ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang is { } chest) Screens.OpenXianShiBaoXiangFace(chest);
        else Say(Texts.EventIsClosed);
    }

    static void OnClickJianianhuaBtn()
    {
        if (ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.JNH) is { } carnival) Screens.OpenDynamicActivitiesFace(carnival, true);
    }

    static void OnClickOpenHolidayBtn()
    {
        if (ZORUR.GameDataMgr.activityData.GetHolidayActivityList() is not [var first, ..]) return;
        ZORUR.GameDataMgr.activityData.curSeleteType = first.activityType;
        Screens.OpenHolidayActivityFace();
    }

    /// <summary>Whoever shares for this partner listens and finds all it may want to tell.</summary>
    static void OnClickFaceBookBtn() => PluginsSdkMgr.SHARE.Raise(Player.RoleReport());

    static void IfRunning(ActitityType type, int otherwise, Action open)
    {
        if (RunningActivity.Is(type)) open();
        else Say(otherwise);
    }
}
