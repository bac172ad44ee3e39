namespace Bannerhall.Game;

// Growing a hero: what is asked, and what is told of the answer.
partial class MsgHero
{
    const double SecondsBetweenLessons = 0.2f;

    double curReqCityTime;

    public void ReqHeroShengji(uint heroID, uint aimLv) => Send(new Request10327 { heroID = heroID, upLv = aimLv });
    public void ReqHeroJinhuaShengji(uint id) => Send(new Request10315 { heroID = id });
    public void ReqHeroJinhuaShengxing(uint id) => Send(new Request10317 { heroID = id });
    public void ReqHeroJinjie(uint id) => Send(new Request15903 { heroID = id });
    public void ReqHeroJunzhi(uint id) => Send(new Request15861 { heroID = id });
    public void ReqHeroJunzhShengji(uint id) => Send(new Request15860 { heroID = id });
    public void ReqHeroWuhun(uint id) => Send(new Request10307 { heroID = id });
    public void ReqHeroWuhunShengji(uint id) => Send(new Request10309 { heroID = id });
    public void ReqHeroPeiyang(uint id) => Send(new Request10319 { heroID = id });
    public void ReqHeroPeiyangProp(uint id, uint count) => Send(new Request10321 { heroID = id, times = count });
    public void ReqHeroPeiyangYuanbao(uint id, uint count) => Send(new Request10323 { heroID = id, times = count });
    public void ReqHeroPeiyangSave(uint id, uint[] indexArr) => Send(new Request10325 { heroID = id, saveArr = indexArr });
    public void ReqBuySkillPoint() => Pay(new Request10501());
    public void ReqSkillTime() => Send(new Request10035());
    public void ReqZhanhunUpgrade(uint heroId, uint zhanhunId) => Send(new Request10471 { heroID = heroId, zhanhunID = zhanhunId });
    public void ReqComposeHero(uint id) => Claim(new Request10331 { heroID = id });
    public void ReqFeisheng(uint heroID) => Send(new Request30300 { heroID = heroID });
    public void ReqYijianStrengthen(uint heroId) => Send(new Request10037 { heroID = heroId });
    public void ReqYijianHuanzhuang(uint heroId) => BestGearWorn.Raise();

    /// <summary>A second tap right after the first is dropped.</summary>
    public void ReqLearnSkill(uint heroId, uint skillId)
    {
        if (Math.Abs(ZAD.TimeMgr.serverTime - curReqCityTime) < SecondsBetweenLessons) return;
        curReqCityTime = ZAD.TimeMgr.serverTime;
        Send(new Request10503 { heroID = heroId, skillID = skillId });
    }

    void ListenForGrowth()
    {
        ListenForLineup();
        On<Response10315>(ResHeroJinhuaShengji);
        On<Response15860>(static message => RankRaised.Raise(message.code == 0));
        On("15903", static message => Advanced.Raise(message.code == 0));
        On<Response15861>(ResHeroJunzhi);
        On<Response10317>(ResHeroJinhuaShengxing);
        On<Response10327>(ResHeroShengji);
        On<Response10307>(ResHeroWuhun);
        On<Response10309>(ResHeroWuhunShengji);
        On<Response10319>(ResHeroPeiyang);
        On<Response10321>(ResHeroPeiyangProp);
        On<Response10323>(ResHeroPeiyangYuanbao);
        On<Response10325>(ResHeroPeiyangSave);
        On<Response10501>(ResBuySkillPoint);
        On<Response10503>(ResLearnSkill);
        On<Response10035>(ResSkillTime);
        On("10331", static message => Composed.Raise(message.code == 0));
        On<Response10037>(static message =>
        {
            ZORUR.GameDataMgr.equipData.climb = null;
            AllGearStrengthened.Raise(message.Body<Response10037>(), message.code == 0);
        });
        On("00000", static _ => BestGearWorn.Raise());
        On<Response10471>(ResZhanhunUpgrade);
        On<Response30300>(ResFeisheng);
    }

    static void ResHeroShengji(ServerMessage message)
    {
        if (message.code != 0 || !message.hasMsgbody || message.self is not Request10327 ask) return;
        LevelRaised.Raise();
        if (Roster.GetHeroUnit(ask.heroID) is { } hero) ReportTraining(hero, "升级", hero.lv, ask.upLv);
    }

    static void ResHeroJinhuaShengji(ServerMessage message)
    {
        EvolutionRaised.Raise(message.code == 0);
        if (message.code == 0 && message.self is Request10315 ask && Roster.GetHeroUnit(ask.heroID) is { } hero)
            ReportTraining(hero, "进化", (uint)hero.quatily, 1);
    }

    static void ResHeroJinhuaShengxing(ServerMessage message)
    {
        var hero = message.self is Request10317 ask ? Roster.GetHeroUnit(ask.heroID) : null;
        var answer = message.Body<Response10317>();
        if (hero != null && answer != null) hero.starLevel = answer.starLevel;
        StarRaised.Raise(message.code == 0);
        if (hero != null && answer != null) ReportTraining(hero, "升星", hero.starLevel, 1);
    }

    static void ResHeroJunzhi(ServerMessage message)
    {
        if (message.Body<Response15861>() is { } answer && message.self is Request15861 ask && Roster.GetHeroUnit(ask.heroID) is { } hero)
            (hero.armyOfficial, hero.armyLevel) = (answer.armyOfficial, answer.armyLevel);
        RankTold.Raise();
    }

    static void ResHeroWuhun(ServerMessage message)
    {
        if (message.Body<Response10307>() is { } answer && message.self is Request10307 ask && Roster.GetHeroUnit(ask.heroID) is { } hero)
            (hero.soulLevel, hero.soulValue) = (answer.level, answer.value);
        SoulTold.Raise();
    }

    static void ResHeroWuhunShengji(ServerMessage message)
    {
        var hero = message.self is Request10309 ask ? Roster.GetHeroUnit(ask.heroID) : null;
        var answer = message.Body<Response10309>();
        if (hero != null && answer != null) (hero.soulLevel, hero.soulValue) = (answer.level, answer.value);
        SoulRaised.Raise(message.code == 0, answer?.addValue ?? 0);
        if (hero != null && answer != null) ReportTraining(hero, "武魂", hero.soulLevel, answer.addValue);
    }

    static void ResHeroPeiyang(ServerMessage message)
    {
        if (message.Body<Response10319>() is { } answer && message.self is Request10319 ask && Roster.GetHeroUnit(ask.heroID) is { } hero)
        {
            (hero.py_attack, hero.py_phy_def, hero.py_mag_def, hero.py_hp) = (answer.attack, answer.phy_def, answer.mag_def, answer.hp);
            if (!hero.IsTrianUnAddAttribute) hero.AddHeroTrainAttList(answer.addAtts);      // left when the game ended
        }
        TrainingTold.Raise();
    }

    static void ResHeroPeiyangProp(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request10321 ask)
            Trained(ask.heroID, ask.times, message.Body<Response10321>()?.addAtts, TrainedWithGoods);
    }

    static void ResHeroPeiyangYuanbao(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request10323 ask) Trained(ask.heroID, ask.times, message.Body<Response10323>()?.addAtts, TrainedWithGold);
    }

    static void Trained(uint heroId, uint times, TrainingRecord[]? results, GameEvent told)
    {
        if (Roster.GetHeroUnit(heroId) is { } hero)
        {
            hero.AddHeroTrainAttList(results);
            hero.cultivateTimes += times;
        }
        told.Raise();
    }

    static void ResHeroPeiyangSave(ServerMessage message)
    {
        if (message.Body<Response10325>() is { } answer && message.self is Request10325 ask && Roster.GetHeroUnit(ask.heroID) is { } hero)
        {
            (hero.py_attack, hero.py_phy_def, hero.py_mag_def, hero.py_hp) = (answer.attack, answer.phy_def, answer.mag_def, answer.hp);
            hero.ClearTrainAddAttribute();
            uint[] trained = [hero.py_attack, hero.py_phy_def, hero.py_mag_def, hero.py_hp];
            if (trained.Select((value, i) => (value, limit: hero.TrainingLimit(i + 1))).All(static it => it.limit < 0 || it.value >= it.limit))
                hero.isCultivateMax = 1;
        }
        TrainingKept.Raise(message.code == 0);
    }

    static void ResBuySkillPoint(ServerMessage message)
    {
        if (message.code == 0) SkillPointsBought.Raise();
    }

    static void ResSkillTime(ServerMessage message)
    {
        if (message.Body<Response10035>() is { } answer) (Player.SkillPoint, Player.SkillPointTime) = (answer.skillPoint, answer.timeSec);
        SkillTimeTold.Raise();
    }

    static void ResLearnSkill(ServerMessage message)
    {
        if (message.Body<Response10503>() is not { } answer || message.self is not Request10503 ask || Roster.GetHeroUnit(ask.heroID) is not { } hero) return;
        foreach (var skill in hero.skillList)
            if (skill.id == answer.skillID) skill.level = answer.level;
        SkillLearned.Raise("10503", ask.heroID, ask.skillID);
        if (CfgMgr.Instance.GetSkillCfg((int)ask.skillID) is { } row) ReportSkill("武将技能", row.name, ask.skillID, $"{row.type}", answer.level);
    }

    static void ResZhanhunUpgrade(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10471 ask) return;
        BattleSoulRaised.Raise();
        if (Roster.GetHeroUnit(ask.heroID)?.GetZhanhunUnit(ask.zhanhunID) is { } soul) ReportSkill("战魂", soul.cfg.name, soul.id, $"{soul.cfg.type}", soul.lv);
    }

    static void ResFeisheng(ServerMessage message)
    {
        if (message.Body<Response30300>() is not { } answer) return;
        Screens.OpenHeroComposeFace(answer.heroID);
        if (CfgMgr.Instance.GetHerosCfg((int)answer.heroID) is { feishengHeroId: > 0 and var other } && Roster.GetHeroUnit((uint)other) is { } changed)
        {
            changed.Clear();
            changed.godEquipUnit?.DropRefining();      // what waits to be kept goes on with the weapon
            Instance.ReqHeroInfo(changed.id);
            MsgGodEquip.Instance.ReqRefineInfo(answer.heroID);      // his weapon's red point asks for it
        }
        // What comes back is shown when the new hero has been looked at.
        (uint, uint)[] returned = [(ItemData.COPPERID, answer.addCopper), .. (answer.itemList ?? []).Select(static item => (item.itemID, item.itemNum))];
        if (returned.Any(static item => item.Item2 > 0))
            new OneAnswer().WaitFor(UIMgr.CLOSE_PANEL, about: PanelData.GetPanelVO(PanelID.HeroComposeFace), () => Prizes.Show(returned));
    }
}
