using static Bannerhall.Game.ActitityType;
using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

// Red points that follow from the player's data: which events ask which questions.
partial class NotifyMgr
{
    /// <summary>A type and the question whose answer it shows. Of several questions one yes is enough.</summary>
    sealed record Point(NotifyType Type, params Func<bool>[] Questions);

    /// <param name="Values">Those of the player's many values that can change its answers.</param>
    /// <param name="HasHours">Its answers change with the time of day, too.</param>
    sealed record Rule(Happening[] Events, string[] Values, Point[] Points, bool InBattlesToo = false, bool HasHours = false);

    /// <summary>Something has happened since the last frame that may change their answers.</summary>
    readonly HashSet<Rule> outdated = [];
    long minute;

    const int DetailsPage = 4;
    static readonly string[] scenes = ["MainUI", "Login", "loading", "q_scene_mingge"];

    /// <summary>In battles red points rest; they are asked for again afterwards.</summary>
    public bool IsUpdateNotify => scenes.Contains(ZAD.SceneMgr.curSceneName);

    /// <summary>The page of the hero screen; -1 while it is closed.</summary>
    public int UpdateHeroToggle { get; set; }

    static readonly Point heroSkill = new(NT_hero_skill_upgrade, static () => Data.heroData.IsHaveSkillUpgradeHero);

    static readonly Point[] heroes =
    [
        new(NT_hero_compose, static () => Data.heroData.IsHaveComposeHero),
        new(NT_hero_shengxing, static () => Data.heroData.IsHaveShengxingHero),
        new(NT_hero_jinhua, static () => Data.heroData.IsHaveJinhuaHero),
        new(NT_hero_shengji, static () => Data.heroData.IsHaveShengjiHero),
        heroSkill,
        new(NT_hero_peiyang, static () => Data.heroData.IsHavePeiyangHero),
        new(NT_hero_zhanhun_upgrade, static () => Data.heroData.IsHaveZhanhunUpgradeHero),
    ];

    static readonly Rule[] rules =
    [
        new([MsgHero.ListTold, MsgHero.AllTold, MsgHero.Told, MsgProp.StockChanged, MsgEquip.Received, MsgEquip.StockChanged], ["lv", "copper"],
        [
            new(NT_hero_exchange_equip, static () => Data.heroData.IsHaveExchangeEquipHero),
            new(NT_hero_streng_refine_equip, static () => Data.heroData.IsHaveStrengOrRefineEquipHero),
            new(NT_hero_streng_star_defSoul, static () => Data.heroData.IsHaveRedPointDefSoulHero),
            new(NT_Equip_Upgrade, static () => Data.equipUpgradeData.isRedPoint()),
        ]),
        new([MsgHero.ListTold, MsgHero.Told, MsgHero.LineupSaved, MsgEquip.Received, MsgEquip.StockChanged], [],
            [new(NT_Recovery, static () => Data.recoveryData.isRecoveryEquipRedHint())]),
        new([MsgHero.ListTold, MsgHero.Told, MsgHero.LineupSaved, MsgProp.StockChanged, MsgGodEquip.Awakened, MsgGodEquip.RefiningTold,
            MsgGodEquip.Refined, MsgGodEquip.Strengthened], [], [new(NT_GodEquip, static () => Data.heroData.IsHaveRedPointGodEquip)]),
        new([MsgLevel.EV_CHAPTER_INFO, MsgLevel.EV_CHAPTER_PUSH_BOX, MsgLevel.EV_CHAPTER_PUSH_AIM_BOX], [],
        [
            new(NT_Level_box, Boxes(BoxUIType.bt_check), Boxes(BoxUIType.bt_check_jindu), Boxes(BoxUIType.bt_star)),
            new(NT_Level_box_normal, static () => Data.boxRewardData.IsHaveUnReceiveBox_ctType(FunctionType.CBT_normal)),
            new(NT_Level_box_elict, static () => Data.boxRewardData.IsHaveUnReceiveBox_ctType(FunctionType.CBT_elite)),
            new(NT_Level_box_mingjiang, static () => Data.boxRewardData.IsHaveUnReceiveBox_ctType(FunctionType.CBT_mingjiang)),
        ]),
        new([MsgArena.PointsTold, MsgArena.LogTold], [], [new(NotityTip_Challenge_Arena, static () => Data.arenaData.NotifyArena())]),
        new([MsgArenaInterService.LogPushed, MsgArenaInterService.PointsPushed], [],
            [new(NotityTip_Challenge_Arena_Inter_Service, static () => Data.arenaInterServiceData.NotifyArenaInterService())]),
        new([MsgProp.StockChanged, MsgRob.LogPushed, MsgRob.LogTold], [], [new(NotifyTip_Challenge_Rob, static () => Data.robData.NotifyRob())]),
        new([MsgRidere.StateTold], [], [new(NotifyTip_Challenge_Ridere, static () => Data.ridereData.IsWaiting)]),
        new([MsgProvingGrounds.StateTold], [], [new(NotifyTip_ProvingGrounps, static () => Data.provingGroundsData.IsNotify())]),
        new([MsgEmbattle.Told, MsgEmbattle.LevelRaised], ["lv"],
            [new(NotifyTip_TorvanZhi, static () => Data.embattleData.NotifyEmbattle())]),
        new([MsgFightfor.RecordsTold, MsgLogin.EntriesTold], ["lv", "fightOfficeType"],
            [new(NT_PVP_fightfor, static () => Data.fightforData.IsHaveRecord(), static () => Data.fightforData.CanStartFight(),
                static () => Data.fightforData.NeedsOfficeForWar())], HasHours: true),
        new([new GameEvent(PanelEventID.EV_RUSHLEVEL), new GameEvent(PanelEventID.EV_SHUABAOJIUGUAN), new GameEvent(PanelEventID.EV_UPDARAHHQD),
            new GameEvent(PanelEventID.EV_LEIJIXIAOFEI), MsgCard.DrawnOnce, MsgCard.DrawnTen, MsgActivity.VipGiftsTold, MsgActivity.SmallRechargeTold,
            MsgActivity.Told], ["lv"],
            [.. Claims(DJLB, SBJG, QYSL, LJXF_NEW, HHQD, XFPH), .. DoubleOutput]),
        new([new GameEvent(PanelEventID.EV_TIAOZHANLEIXING_UPDATE)], [], Claims(JJZW, JYTZ, ZXTZ, DBTZ, XSZK), InBattlesToo: true),
        new([MsgVip.Told], ["lv"], [new(NT_vip, static () => Data.vipData.IsHaveBuyVipRewardBag())]),
        new([MsgLevel.DailyStagesTold], ["lv"],
            [new(NT_dailyDekaron, static () => IsOpen(Function.DailyChallenges) && Data.levelData.IsHaveDailyDekaronActive())]),
        new([MsgHero.ListTold, MsgHero.Told, MsgHero.LineupSaved, MsgProp.StockChanged], ["lv"],
            [new(NT_heroSetTeam, static () => Data.playerData.IsHaveBattleSlot, static () => Data.heroData.Substitute != null)]),
        new([MsgRecommendTeam.Told, MsgHero.ListTold, MsgHero.Told], [],
        [
            new(NotifyTip_RecommendTeam, static () => Data.recommendTeamData is { IsTold: true } teams && teams.IsNotify()),
            .. Enumerable.Range(0, 4).Select(static step => new Point(NotifyTip_RecommendTeam_LEVEL1 + step,
                () => Data.recommendTeamData is { IsTold: true } teams && teams.IsRecommendTeam(RecommendTeamType.Level1 + step))),
        ]),
        new([MsgProp.StockChanged, MsgHero.ListTold, MsgHero.Told, MsgHeroStarTrain.Told, MsgHeroStarTrain.Lit, MsgHeroStarTrain.Fed], [],
        [
            new(NT_heroStar_active, static () => Data.heroStarTrainData.IsHeroStarActive),
            new(NT_heroStar_artifice, static () => Data.heroStarTrainData.IsHeroStarArtifice),
        ]),
        new([MsgShiLi.BossTold, MsgShiLi.MembersTold], [], [new(NT_SHILI_FUBEN, static () => Data.shiliFubenData.IsWaiting)], HasHours: true),
        new([MsgBiaoche.CountsTold], [], [new(NT_pvp_biaoche, static () => Data.biaocheData.CanTransportBiaoche())]),
        new([MsgCrossAreaDefCar.StateTold, MsgCrossAreaDefCar.LogTold, MsgCrossAreaDefCar.CartTold], [],
            [new(NT_CrossArenaDefCar, static () => Data.crossAreaDefCarData.GetCrossAreaDefCarHedPoint())]),
        new([MsgCampFight.OwnStateTold], ["lv", "fightOfficeType"],
            [new(NT_pvp_campfight, static () => Data.playerData.Office != OFFICE_NAME.NONE && Data.campFightData.CanChallenge())]),
        new([MsgTopTen.FinalistsTold, TopTenManager.StageChanged], [], [new(NT_TopTen, static () => Data.toptenManager.Is_ZS_Zige())]),
        new([ActivityData.Changed, MsgOpenEgg.Told, MsgOpenEgg.EggOpened, MsgProp.StockChanged, MsgLevel.EV_CHAPTER_PUSH_BOX], [],
            [new(NT_open_egg, static () => Data.openEggData.IsHaveRedPoint)]),
        new([MsgProp.StockChanged, MsgPet.Told], [],
        [
            new(NT_Pet_compose, static () => Data.petsData.IsHaveComposePet()),
            new(NT_Pet_upLv, static () => Data.petsData.IsHaveLvupPet()),
            new(NT_Pet_upStar, static () => Data.petsData.IsHaveStarupPet()),
            new(NT_Pet_upTrian, static () => Data.petsData.IsHaveTrainupPet()),
            new(NT_Pet_free, static () => Data.petsData.IsHaveFreeStatePet()),
        ]),
        new([MsgVip.FirstGiftsTold, MsgVip.FirstGiftsPushed], [], [new(NT_FirstRecharge, static () => Data.vipData.GetReceiveFirstRecharegeGiftState())]),
        new([MsgMoneyReward.Told], [], [new(NT_MoneyReward, static () => Data.moneyRewardData.GetRedPointState())]),
    ];

    /// <summary>Events during which stages yield twice as much.</summary>
    static Point[] DoubleOutput => Claims(JBFBSB, JYFBSB, ZBJLSB, BWJYSB, BWJLSB, GKCCSB);

    public void ShuangBeiChanChuNotify()
    {
        if (IsUpdateNotify) Ask(DoubleOutput);
    }

    public void EVRecommendTeamSystem()
    {
        if (IsUpdateNotify) Ask([new(NotifyTip_RecommendTeam, static () => Data.recommendTeamData.IsNotify())]);
    }

    void ListenForRules()
    {
        foreach (var news in new Happening[] { MsgHero.ListTold, MsgHero.AllTold, MsgProp.StockChanged, MsgHero.TrainingKept, MsgHero.SkillsTold,
            MsgHero.SkillLearned, MsgHero.BattleSoulTold })
            ZEventCenter.AddEventListener(news, EVHeroSystem);
        ZEventCenter.AddEventListener(MsgHero.Told, (_, value) =>
        {
            if (value is null or "state") EVHeroSystem();
        });
        ListenForPlayer(["lv", "copper", "skillPoint"], EVHeroSystem);
        ZEventCenter.AddEventListener(KaiFuJiaNianHuaData.Changed, EVJiaNianHuaSystem);
        ZEventCenter.AddEventListener(MsgDynamicActivities.Bought, EVJiaNianHuaSystem);
        foreach (var rule in rules)
        {
            foreach (var news in rule.Events) ZEventCenter.AddEventListener(news, Run);
            if (rule.Values.Length > 0) ListenForPlayer(rule.Values, Run);

            void Run()
            {
                if (rule.InBattlesToo || IsUpdateNotify) outdated.Add(rule);
            }
        }
        // Levels and days open and close features without news of them, and what a battle has brought was told during it.
        ZEventCenter.AddEventListener(MsgRequestManage.Renewed, AskAll);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, scene =>
        {
            if (scene == SceneMgr.MainCity) AskAll();
        });
    }

    /// <summary>Calls when one of these values of the player has changed, or all may have.</summary>
    static void ListenForPlayer(string[] values, Action heard) => ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, (_, value) =>
    {
        if (value == null || values.Contains(value)) heard();
    });

    void AskAll()
    {
        if (!IsUpdateNotify) return;
        foreach (var rule in rules) Ask(rule.Points);
        EVHeroSystem();
        EVJiaNianHuaSystem();
    }

    /// <summary>While the hero screen shows its details, only skills are asked for.</summary>
    void EVHeroSystem()
    {
        if (IsUpdateNotify) Ask(UpdateHeroToggle == DetailsPage ? [heroSkill] : heroes);
    }

    /// <summary>The carnival sets its many points itself.</summary>
    void EVJiaNianHuaSystem()
    {
        if (IsUpdateNotify) ZORUR.GameDataMgr.dynamicActivitiesData.Notify();
    }

    /// <summary>Some questions weigh all that the player has, and news come by the dozen: each is asked once a frame.</summary>
    public void ZUpdate()
    {
        LookAtClock();
        if (outdated.Count == 0) return;
        foreach (var rule in outdated.ToArray())
        {
            outdated.Remove(rule);      // before: one that fails holds up the others for a frame only
            Ask(rule.Points);
        }
    }

    /// <summary>Who stays in the city is told when something opens, and nothing leads to what has closed.</summary>
    void LookAtClock()
    {
        var now = (long)(ZAD.TimeMgr.serverTime / 60);
        if (now == minute) return;
        minute = now;
        if (BossData.IsInCity) outdated.UnionWith(rules.Where(static rule => rule.HasHours));
    }

    void Ask(Point[] points)
    {
        foreach (var point in points) Notify(point.Type, Array.Exists(point.Questions, static isTrue => isTrue()));
    }

    static GameDataMgr Data => ZORUR.GameDataMgr;

    static Func<bool> Boxes(BoxUIType type) => () => Data.boxRewardData.IsHaveUnReceiveBox(type);
    static Point[] Claims(params ActitityType[] kinds) =>
        [.. kinds.Select(static kind => new Point(ActivityPoints.Of(kind), () => ActivityPoints.IsWaiting(kind)))];
}
