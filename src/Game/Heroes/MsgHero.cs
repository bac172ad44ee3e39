namespace Bannerhall.Game;

/// <summary>
/// Keeps the roster in step with the server, and asks it for everything that heroes can do. Screens hear of changes by
/// events: an answer tells whether it worked, the hero's new values come beside it as a push.
/// </summary>
public sealed partial class MsgHero : Handler<MsgHero>
{
    /// <summary>Something about a hero has changed: all of it, or this one value.</summary>
    public static readonly GameEvent<HeroUnit, string?> Told = new(PanelEventID.EV_HERO_INFO);
    public static readonly GameEvent<bool> Advanced = new(PanelEventID.EV_HERO_JINJIE_SUCCESS);
    public static readonly GameEvent<Message?, bool> AllGearStrengthened = new(PanelEventID.EV_TEAM_YIJIAN_STRENGTHEN);
    public static readonly GameEvent AllTold = new(PanelEventID.EV_HERO_ONLINE);
    public static readonly GameEvent<HeroUnit> AttributesTold = new(PanelEventID.EV_HERO_ATTRIBUTE);
    public static readonly GameEvent BattleSoulRaised = new(PanelEventID.EV_HERO_ZHANHUN_UPGRADE);
    public static readonly GameEvent BattleSoulTold = new(PanelEventID.EV_HERO_ZHANHUN_PUSH);
    public static readonly GameEvent BestGearWorn = new(PanelEventID.EV_TEAM_YIJIAN_HUANZHUANG);
    public static readonly GameEvent<bool> Composed = new(PanelEventID.EV_HERO_COMPOSE);
    public static readonly GameEvent<bool> EvolutionRaised = new(PanelEventID.EV_HERO_JINHUA_SHENGJI);
    public static readonly GameEvent LevelRaised = new(PanelEventID.EV_HERO_SHENGJI);
    public static readonly GameEvent LineupSaved = new(PanelEventID.EV_HERO_SAVE_FIGHTING);
    public static readonly GameEvent ListTold = new(PanelEventID.EV_HERO_LIST);

    /// <summary>Another player is known now: the one who was asked for by this number, or by this index among all servers.</summary>
    public static readonly GameEvent<object?> ProfileTold = new(PanelEventID.GET_OTHEE_PLAYER_DATA);

    public static readonly GameEvent<bool> RankRaised = new(PanelEventID.EV_HERO_JUNZHI_SHENGJI);
    public static readonly GameEvent RankTold = new(PanelEventID.EV_HERO_JUNZHI);

    /// <summary>The route that told it, the hero and the skill.</summary>
    public static readonly GameEvent<string, uint, uint> SkillLearned = new(PanelEventID.EV_HERO_LEARN_SKILL);
    public static readonly GameEvent SkillPointsBought = new(PanelEventID.EV_HERO_BUY_SKILLPOINT);
    public static readonly GameEvent SkillTimeTold = new(PanelEventID.EV_HERO_SKILL_TIME);
    public static readonly GameEvent SkillsTold = new(PanelEventID.EV_HERO_PUSH_SKILL);
    public static readonly GameEvent SlotBought = new(PanelEventID.EV_TEAM_BUY_SLOT);
    public static readonly GameEvent SlotEmptied = new(PanelEventID.EV_TEAM_REMOVE_SLOT);
    public static readonly GameEvent SlotFilled = new(PanelEventID.EV_TEAM_ADD_SLOT);
    public static readonly GameEvent<bool, uint> SoulRaised = new(PanelEventID.EV_HERO_WUHUN_SHENGJI);
    public static readonly GameEvent SoulTold = new(PanelEventID.EV_HERO_WUHUN);
    public static readonly GameEvent<bool> StarRaised = new(PanelEventID.EV_HERO_JINHUA_SHENGXING);
    public static readonly GameEvent TrainedWithGold = new(PanelEventID.EV_HERO_PEIYANG_YUANBAO);
    public static readonly GameEvent TrainedWithGoods = new(PanelEventID.EV_HERO_PEIYANG_PROP);
    public static readonly GameEvent<bool> TrainingKept = new(PanelEventID.EV_HERO_PEIYANG_SAVE);
    public static readonly GameEvent TrainingTold = new(PanelEventID.EV_HERO_PEIYANG);

    bool isLoginOnline;

    public void Init()
    {
        On<Response10329>(ResHeroOnline);
        On<Response10301>(ResHeroList);
        On<Response10303>(ResHeroInfo);
        On<Push10302>(PushHeroInfo);
        On<Push10306>(PushHeroInfoUnit);
        On<Push10304>(PushHeroAttribute);
        On<Push10308>(ResPushSkill);
        On<Push10472>(PushZhanhunInfo);
        ListenForGrowth();
        ListenForProfiles();
    }

    /// <summary>Has all heroes told whole: after a sign-in, and when the line-up was saved.</summary>
    public void ReqHeroOnline(bool isLogin)
    {
        isLoginOnline = isLogin;
        SendNow(new Request10329());
    }

    public bool ReqHeroList()
    {
        SendNow(new Request10301());
        return true;
    }

    public void ReqHeroInfo(uint id) => Send(new Request10303 { heroID = id });

    void ResHeroOnline(ServerMessage message)
    {
        if (isLoginOnline) GreetOthers();
        if (!message.hasMsgbody)
        {
            if (isLoginOnline) MsgLogin.Instance.BeginAnew(message.code);      // without heroes nobody gets in
            return;
        }
        foreach (var record in message.Body<Response10329>()?.heroList ?? [])
        {
            if (Roster.GetHeroUnit(record.heroID) is not { } hero) continue;
            TakeInfo(hero, record);
            hero.location = record.location;
            TakeWornIds(hero, record);
            TakeSkills(hero, record.skillList);
            TakeStones(hero, record.runeInfo);
            TakeAttributes(hero, record.attInfo);
        }
        ZORUR.GameDataMgr.mingGeData.RuneRedHint();
        Roster.HeroSort();
        AllTold.Raise();
    }

    /// <summary>What else follows a sign-in.</summary>
    static void GreetOthers()
    {
        JsClient.instance.ResendErrorMsg();
        MsgBuddy.Instance.ReqRecommendList();
        ZORUR.GameDataMgr.cardData.GetCardInfo();
        ZAD.PluginsSdkMgr.Game_Login();
    }

    static void ResHeroList(ServerMessage message)
    {
        foreach (var record in message.Body<Response10301>()?.heroInfoList ?? [])
        {
            if (Roster.GetHeroUnit(record.heroID) is not { } hero) continue;
            (hero.state, hero.lv, hero.starLevel, hero.soulLevel) = ((HERO_STATE)record.state, record.lv, record.starLevel, record.soulLevel);
            (hero.quatily, hero.isCultivateMax, hero.cultivateTimes) = ((int)record.evolveLevel, record.isCultivateMax, record.cultivateTimes);
            (hero.power, hero.soulTotal, hero.IsZhanhunUp) = (record.power, record.soulTotal, record.zhanhunCanUpgrade == 1);
            (hero.armyLevel, hero.heroAdvanced, hero.armyOfficial) = (record.armyLevel, record.heroAdvanced, record.armyOfficial);
            TakeWeapon(hero, record.heavenAwakenLv, record.heavenStrengthenLv, record.heavenStrengthenExp);
        }
        Roster.HeroSort();
        ListTold.Raise();
    }

    static void ResHeroInfo(ServerMessage message)
    {
        if (message.code != 0) return;
        HeroUnit? hero = null;
        if (message.Body<Response10303>() is { } record && (hero = Roster.GetHeroUnit(record.heroID)) != null)
        {
            TakeInfo(hero, record);
            TakeWornIds(hero, record);
            TakeSouls(hero, record);
            (hero.cultivateTimes, hero.soulTotal) = (record.cultivateTimes, record.soulTotal);
            (hero.armyLevel, hero.armyOfficial, hero.heroAdvanced) = (record.armyLevel, record.armyOfficial, record.heroAdvanced);
            foreach (var soul in record.zhanhunList ?? []) hero.AssinZhanhunUnit(soul.id, soul.level, state: 1);
            TakeSkills(hero, record.skillList);
            TakeStones(hero, record.runeInfo);
            TakeWeapon(hero, record.heavenAwakenLv, record.heavenStrengthenLv, record.heavenStrengthenExp);
            TakeAttributes(hero, record.attInfo);
            hero.IsRequestInfoed = true;
        }
        HeroData.DetailsTold.Raise(hero);
    }

    static void PushHeroInfo(ServerMessage message)
    {
        if (message.Body<Push10302>() is not { } record || Roster.GetHeroUnit(record.heroID) is not { } hero) return;
        TakeInfo(hero, record);
        TakeWornIds(hero, record);
        TakeSouls(hero, record);
        (hero.isCultivateMax, hero.cultivateTimes) = (record.isCultivateMax, record.cultivateTimes);
        (hero.armyLevel, hero.armyOfficial, hero.heroAdvanced) = (record.armyLevel, record.armyOfficial, record.heroAdvanced);
        TakeWeapon(hero, record.heavenAwakenLv, record.heavenStrengthenLv, record.heavenStrengthenExp);
        Roster.HeroSort();
        Told.Raise(hero, null);
    }

    static void PushHeroInfoUnit(ServerMessage message)
    {
        if (message.Body<Push10306>() is not { } record || Roster.GetHeroUnit(record.heroID) is not { } hero) return;
        if (record.key == "state") hero.state = (HERO_STATE)record.value;
        else if (record.key == "power") hero.power = record.value;
        Roster.HeroSort();
        Told.Raise(hero, record.key);
    }

    static void PushHeroAttribute(ServerMessage message)
    {
        if (message.Body<Push10304>() is not { } record || Roster.GetHeroUnit(record.heroID) is not { } hero) return;
        TakeAttributes(hero, record.attInfo);
        AttributesTold.Raise(hero);
    }

    static void ResPushSkill(ServerMessage message)
    {
        if (message.Body<Push10308>() is not { } record) return;
        if (Roster.GetHeroUnit(record.heroID) is { } hero) TakeSkills(hero, record.skillList);
        SkillsTold.Raise();
    }

    static void PushZhanhunInfo(ServerMessage message)
    {
        if (message.Body<Push10472>() is not { } record) return;
        if (Roster.GetHeroUnit(record.heroID) is { } hero)
            foreach (var soul in record.zhanhunList ?? []) hero.AssinZhanhunUnit(soul.id, soul.level, state: 1);
        BattleSoulTold.Raise();
    }
}

