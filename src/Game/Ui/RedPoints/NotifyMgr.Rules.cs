using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

// Red points that follow from the player's data: which events ask which questions.
partial class NotifyMgr
{
    /// <summary>A type and the question to a data mirror whose answer it shows. Of several questions one yes is enough.</summary>
    sealed record Point(NotifyType Type, params string[] Questions);

    /// <param name="Filter">Says whether an event can have changed anything.</param>
    sealed record Rule(string[] Events, Func<ZEvent, bool> Filter, Point[] Points, bool InBattlesToo = false);

    const int DetailsPage = 4;
    static readonly string[] scenes = ["MainUI", "Login", "loading", "q_scene_mingge"];

    /// <summary>In battles red points rest; they are asked for again afterwards.</summary>
    public bool IsUpdateNotify => scenes.Contains(ZAD.SceneMgr.curSceneName);

    /// <summary>The page of the hero screen; -1 while it is closed.</summary>
    public int UpdateHeroToggle { get; set; }

    static readonly Point heroSkill = new(NT_hero_skill_upgrade, "heroData.IsHaveSkillUpgradeHero");

    static readonly Point[] heroes =
    [
        new(NT_hero_compose, "heroData.IsHaveComposeHero"),
        new(NT_hero_shengxing, "heroData.IsHaveShengxingHero"),
        new(NT_hero_jinhua, "heroData.IsHaveJinhuaHero"),
        new(NT_hero_shengji, "heroData.IsHaveShengjiHero"),
        heroSkill,
        new(NT_hero_peiyang, "heroData.IsHavePeiyangHero"),
        new(NT_hero_zhanhun_upgrade, "heroData.IsHaveZhanhunUpgradeHero"),
    ];

    static readonly Rule[] rules =
    [
        new(["EV_HERO_LIST", "EV_PLAYER_INFO", "USING_PROP", "PUSH_EQUIP"], IsNoSmallChange,
        [
            new(NT_hero_exchange_equip, "heroData.IsHaveExchangeEquipHero"),
            new(NT_hero_streng_refine_equip, "heroData.IsHaveStrengOrRefineEquipHero"),
            new(NT_hero_streng_star_defSoul, "heroData.IsHaveRedPointDefSoulHero"),
        ]),
        new(["EV_CHAPTER_INFO", "EV_CHAPTER_PUSH_BOX", "EV_CHAPTER_PUSH_AIM_BOX"], Any,
        [
            new(NT_Level_box, "boxRewardData.IsHaveUnReceiveBox bt_check", "boxRewardData.IsHaveUnReceiveBox bt_check_jindu", "boxRewardData.IsHaveUnReceiveBox bt_star"),
            new(NT_Level_box_normal, "boxRewardData.IsHaveUnReceiveBox_ctType CBT_normal"),
            new(NT_Level_box_elict, "boxRewardData.IsHaveUnReceiveBox_ctType CBT_elite"),
            new(NT_Level_box_mingjiang, "boxRewardData.IsHaveUnReceiveBox_ctType CBT_mingjiang"),
        ]),
        new(["PVP_AREAN_INTEGRAL_INFO", "PVP_ARENA_BATTLE_INFO"], Any, [new(NotityTip_Challenge_Arena, "arenaData.NotifyArena")]),
        new(["PVP_ARENAINTERSERVICE_Notify_BattleLog", "PVP_ARENAINTERSERVICE_Notify_Integral"], Any,
            [new(NotityTip_Challenge_Arena_Inter_Service, "arenaInterServiceData.NotifyArenaInterService")]),
        new(["USING_PROP", "EV_ROB_LOG_PUSH", "EV_ROB_LOG_ENTER"], Any, [new(NotifyTip_Challenge_Rob, "robData.NotifyRob")]),
        new(["RIDERE_UpdateInfo_Buff"], Any, [new(NotifyTip_Challenge_Ridere, "ridereData.NotifyRidere")]),
        new(["PROVINGGROUNDS_14031"], Any, [new(NotifyTip_ProvingGrounps, "provingGroundsData.IsNotify")]),
        new(["EV_PLAYER_INFO", "EmbattleInfo", "Embattle_UpLevel"], IsNoSmallChange, [new(NotifyTip_TorvanZhi, "embattleData.NotifyEmbattle")]),
        new(["EV_FIGHTFOR_RECORD", "EV_PLAYER_INFO", "EV_PUSH_CHECKPOINT_COUNT"], IsNoSmallChange,
            [new(NT_PVP_fightfor, "fightforData.IsHaveRecord", "fightforData.CanStartFight")]),
        new(["EV_RUSHLEVEL", "EV_SHUABAOJIUGUAN", "EV_PLAYER_INFO", "EV_CARD_ONECARD", "EV_CARD_TENCARD", "EV_VIPLIBAO_SETPANEL",
            "EV_XIAOECHONGZHI_UPDATA", "EV_UPDARAHHQD", "EV_LEIJIXIAOFEI", "EV_ACTIVITY_UPDATE"], IsNoSmallChange,
        [
            new(NT_RushLevel, "activityData.GetActivityRedPoint 16"),
            new(NT_ShuaBaoJiuGuan, "activityData.GetActivityRedPoint 17"),
            new(NT_QiYuanSongLi, "activityData.GetActivityRedPoint 33"),
            new(NT_LeiJiXiaoFei, "activityData.GetActivityRedPoint 31"),
            new(NT_HaoHuaQianDao, "activityData.GetActivityRedPoint 19"),
            new(NT_XFPH, "activityData.isHaveActivity 37 & activityData.expenseIsNotify"),
            .. DoubleOutput,
        ]),
        new(["EV_TIAOZHANLEIXING_UPDATE"], Any,
        [
            new(NT_JingJiZhiWang, "activityData.GetActivityRedPoint 26"),
            new(NT_JingYingTiaoZhan, "activityData.GetActivityRedPoint 28"),
            new(NT_ZhuXianTiaoZhan, "activityData.GetActivityRedPoint 27"),
            new(NT_DuoBaoTiaoZhan, "activityData.GetActivityRedPoint 29"),
            new(NT_XianShiZheKou, "activityData.GetActivityRedPoint 30"),
        ], InBattlesToo: true),
        new(["EV_VIP_PUSH_VIP", "EV_PLAYER_INFO"], IsNoSmallChange, [new(NT_vip, "vipData.IsHaveBuyVipRewardBag")]),
        new(["EV_PLAYER_INFO", "EV_DAILY_PUSH_INFO"], IsNoSmallChange, [new(NT_dailyDekaron, "levelData.IsHaveDailyDekaronActive")]),
        new(["EV_PLAYER_INFO", "EV_HERO_LIST", "EV_HERO_INFO", "EV_HERO_SAVE_FIGHTING"], IsNoSmallChange, [new(NT_heroSetTeam, "playerData.IsHaveBattleSlot")]),
        new(["USING_PROP", "EV_HERO_LIST", "EV_HERO_INFO", "EV_HEROSTAR_INFO", "EV_HEROSTAR_ACTIVE", "EV_HEROSTAR_ARTIFICE"], Any,
        [
            new(NT_heroStar_active, "heroStarTrainData.IsHeroStarActive"),
            new(NT_heroStar_artifice, "heroStarTrainData.IsHeroStarArtifice"),
        ]),
        new(["PRO_BIAOCHE_PERSON_INFOR"], Any, [new(NT_pvp_biaoche, "biaocheData.CanTransportBiaoche")]),
        new(["EV_CROSSAREA_DEF_CAR_CAR_STATE", "EV_CROSSAREA_DEF_CAR_ROB_LOG", "EV_CROSSAREA_DEF_CAR_INFO"], Any,
            [new(NT_CrossArenaDefCar, "crossAreaDefCarData.GetCrossAreaDefCarHedPoint")]),
        new(["EV_CAMPFIGHT_PERSONINFOR"], Any, [new(NT_pvp_campfight, "campFightData.CanChallenge")]),
        new(["EV_HUODONGGUANLI_UPDATA", "EV_OPENEGG_INFO", "EV_OPENEGG_OPENEGG", "USING_PROP", "EV_CHAPTER_PUSH_BOX"], Any, [new(NT_open_egg, "openEggData.IsHaveRedPoint")]),
        new(["USING_PROP", "EV_PET_INFO"], Any,
        [
            new(NT_Pet_compose, "petsData.IsHaveComposePet"),
            new(NT_Pet_upLv, "petsData.IsHaveLvupPet"),
            new(NT_Pet_upStar, "petsData.IsHaveStarupPet"),
            new(NT_Pet_upTrian, "petsData.IsHaveTrainupPet"),
            new(NT_Pet_free, "petsData.IsHaveFreeStatePet"),
        ]),
        new(["EV_VIP_FIRST_RECHARGE_OPEN", "EV_VIP_FIRST_RECHARGE_PUSH"], Any, [new(NT_FirstRecharge, "vipData.GetReceiveFirstRecharegeGiftState")]),
        new(["EV_MONEYREWARD_INFO"], Any, [new(NT_MoneyReward, "moneyRewardData.GetRedPointState")]),
    ];

    /// <summary>Events during which stages yield twice as much.</summary>
    static Point[] DoubleOutput =>
    [
        new(NT_JBFBSB, "activityData.CanNotifyFBState 20"),
        new(NT_JYFBSB, "activityData.CanNotifyFBState 21"),
        new(NT_ZBJLSB, "activityData.CanNotifyFBState 22"),
        new(NT_BWJYSB, "activityData.CanNotifyFBState 23"),
        new(NT_BWJLSB, "activityData.CanNotifyFBState 24"),
        new(NT_GKCCSB, "activityData.CanNotifyFBState 25"),
    ];

    public void ShuangBeiChanChuNotify()
    {
        if (IsUpdateNotify) Ask(DoubleOutput);
    }

    public void EVRecommendTeamSystem(ZEvent? ev = null)
    {
        if (IsUpdateNotify) Ask([new(NotifyTip_RecommendTeam, "recommendTeamData.IsNotify")]);
    }

    void ListenForRules()
    {
        foreach (var name in new[] { "EV_HERO_LIST", "EV_HERO_INFO", "EV_PLAYER_INFO", "USING_PROP", "EV_HERO_PEIYANG_SAVE", "EV_HERO_PUSH_SKILL", "EV_HERO_LEARN_SKILL" })
            ZEventCenter.AddEventListener(name, EVHeroSystem);
        foreach (var name in new[] { "EV_KFJNH_UPDATA", "EV_KFJNH_SHOPBUY" }) ZEventCenter.AddEventListener(name, EVJiaNianHuaSystem);
        foreach (var rule in rules)
        {
            EventFunc<ZEvent> listener = ev => Run(rule, ev);
            foreach (var name in rule.Events) ZEventCenter.AddEventListener(name, listener);
        }
    }

    /// <summary>While the hero screen shows its details, only skills are asked for.</summary>
    void EVHeroSystem(ZEvent ev)
    {
        if (!IsUpdateNotify) return;
        if (ev.arg is "10004" && ev.arg1 is not ("skillPoint" or "lv" or "copper")) return;
        if (ev.arg is "10303" && ev.arg1 is not "state") return;
        Ask(UpdateHeroToggle == DetailsPage ? [heroSkill] : heroes);
    }

    /// <summary>The carnival sets its many points itself.</summary>
    void EVJiaNianHuaSystem(ZEvent ev)
    {
        if (IsUpdateNotify) Features.Find("dynamicActivitiesData.Notify");
    }

    void Run(Rule rule, ZEvent ev)
    {
        if ((rule.InBattlesToo || IsUpdateNotify) && rule.Filter(ev)) Ask(rule.Points);
    }

    void Ask(Point[] points)
    {
        foreach (var point in points) Notify(point.Type, Array.Exists(point.Questions, IsTrue));
    }

    static bool IsTrue(string question) => Array.TrueForAll(question.Split(" & "), static part => Features.Ask(part) == true);

    static bool Any(ZEvent ev) => true;

    /// <summary>Of the many changes of the player's values only a new level matters.</summary>
    static bool IsNoSmallChange(ZEvent ev) => ev.arg is not "10004" || ev.arg1 is "lv";
}
