namespace Bannerhall.Game;

/// <summary>The trial grounds' requests, and what their answers change. Each tells the screens by an event with its route's number.</summary>
public sealed class MsgProvingGrounds : Handler<MsgProvingGrounds>
{
    public static readonly GameEvent<List<PropUnit>> Ended = new(PanelEventID.PROVINGGROUNDS_14049);
    public static readonly GameEvent EntryBought = new(PanelEventID.PROVINGGROUNDS_12071);
    public static readonly GameEvent FloorLeft = new(PanelEventID.PROVINGGROUNDS_14033);
    public static readonly GameEvent HeroesTold = new(PanelEventID.PROVINGGROUNDS_14035);
    public static readonly GameEvent<bool> Placed = new(PanelEventID.PROVINGGROUNDS_14045);
    public static readonly GameEvent<bool> Restored = new(PanelEventID.PROVINGGROUNDS_14039);
    public static readonly GameEvent StandingTold = new(PanelEventID.PROVINGGROUNDS_14037);
    public static readonly GameEvent StateTold = new(PanelEventID.PROVINGGROUNDS_14031);
    public static readonly GameEvent Swept = new(PanelEventID.PROVINGGROUNDS_14051);

    const uint Health = 0;

    static ProvingGroundsData Trial => ZORUR.GameDataMgr.provingGroundsData;

    public void Init()
    {
        On<Response14031>(ResState);
        On<Response14033>(static message => Told(message, FloorLeft));
        On<Response14035>(ResHeroes);
        On<Response14037>(ResStanding);
        On<Response14039>(ResRestored);
        On<Response14041>(ResFallen);
        On<Response14043>(ResSaved);
        On<Response14045>(ResPlaces);
        On<Response14047>(ResBox);
        On<Response14049>(ResEnd);
        On<Response14051>(ResSweep);
        On<Response12071>(ResBought);
    }

    public void Req12071() => Pay(new Request12071());

    /// <param name="isOpen">Asked for by a screen.</param>
    public bool Req14031(bool isOpen) => Sent(new Request14031());

    public void Req14033() => Pay(new Request14033());
    public void Req14035() => Send(new Request14035());
    public void Req14037() => Send(new Request14037());

    /// <summary>What is left of the heroes is being told, or will be as soon as they are restored.</summary>
    public bool IsCounting => IsAwaited<Request14039>() || IsAwaited<Request14037>();

    /// <param name="type">0 health, 1 rage.</param>
    public void Req14039(uint type) => Send(new Request14039 { type = type });

    public void Req14043(List<ProvingGroundsHeroRealInfo> heroes, List<ProvingGroundsMonsterInfo> robots) => Send(new Request14043
    {
        heroList =
            [.. heroes.Select(static hero => new Request14043.HeroInfo { heroID = hero.heroID, hp = hero.hpPre, anger = hero.angerPre, state = hero.state })],
        monsterList = [.. robots.Select(static robot => new TrialRobotRecord { monsterID = robot.monsterID, hp = robot.hpPer, anger = robot.angerPer })],
    });

    public void Req14045(IEnumerable<(uint Hero, uint Place)> places) =>
        Send(new Request14045 { heroList = [.. places.Select(static it => new Request14045.HeroInfo { heroID = it.Hero, loc = it.Place })] });

    public void Req14047() => Claim(new Request14047());
    public void Req14049() => Send(new Request14049());
    public void Req14051() => Pay(new Request14051());

    static void Told(ServerMessage message, GameEvent name)
    {
        if (message.code == 0) name.Raise();
    }

    void ResBought(ServerMessage message)
    {
        if (message.Body<Response12071>() is not { } bought) return;
        if (Trial.provingGroundsInfo is { } state) state.shopTimes = bought.shopTimes;
        Req14031(false);
        EntryBought.Raise();
    }

    void ResState(ServerMessage message)
    {
        if (message.Body<Response14031>() is not { } told) return;
        Trial.provingGroundsInfo = new()
        {
            battleTimes = told.battleTimes, shopTimes = told.shopTimes, recoverTimes = told.recoverTimes, maxLayer = told.maxLayer,
            battleState = told.battleState,
            chapterID = told.chapterID, customID = told.customID, boxState = told.boxState, isSweep = told.isSweep,
        };
        StateTold.Raise();
    }

    void ResHeroes(ServerMessage message)
    {
        if (message.Body<Response14035>() is not { } told) return;
        Trial.power = told.power;
        if (told.heroList is { Length: > 0 } heroes)
        {
            var known = Trial.provingGroundsHeroUnitDic.Values.ToDictionary(static hero => hero.heroID);
            Trial.provingGroundsHeroUnitDic.Clear();
            foreach (var record in heroes.Where(static record => Roster.IsHaveHeroInCfg(record.heroID)))
            {
                var hero = known.GetValueOrDefault(record.heroID) ?? new() { heroID = record.heroID };      // who is chosen stays so
                hero.heroUnit = MsgHero.HeroOf(record);
                Trial.provingGroundsHeroUnitDic[(int)record.heroID] = hero;
            }
        }
        HeroesTold.Raise();
    }

    void ResStanding(ServerMessage message)
    {
        if (message.Body<Response14037>() is not { } told) return;
        Trial.provingGroundMonsterDic.Clear();
        foreach (var robot in told.monsterList ?? []) TakeRobot(robot);
        foreach (var now in told.heroRealList ?? [])
        {
            if (!Trial.provingGroundsHeroUnitDic.TryGetValue((int)now.heroID, out var hero)) Trial.provingGroundsHeroUnitDic[(int)now.heroID] = hero = new();
            (hero.heroID, hero.loc, hero.state, hero.hpPre, hero.angerPre) = (now.heroID, now.loc, now.state, now.hp, now.anger);
            if (hero.heroUnit is { } unit) (unit.residual_hpPer, unit.residual_mpPer) = ((int)now.hp, (int)now.anger);
        }
        StandingTold.Raise();
    }

    static void TakeRobot(TrialRobotRecord robot) => Trial.provingGroundMonsterDic[(int)robot.monsterID] =
        new() { monsterID = robot.monsterID, hpPer = robot.hp, angerPer = robot.anger, state = robot.hp == 0 ? 1u : 0 };

    void ResRestored(ServerMessage message)
    {
        if (message.code != 0) return;
        Req14031(false);
        Req14037();
        Restored.Raise(message.self is Request14039 { type: Health });
    }

    static void ResFallen(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request14041 { heroID: var id }) return;
        if (Trial.provingGroundsHeroUnitDic.TryGetValue((int)id, out var hero)) hero.state = 1;
        if (Trial.provingGroundMonsterDic.TryGetValue((int)id, out var robot)) robot.state = 1;
    }

    static void ResSaved(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request14043 saved) return;
        foreach (var now in saved.heroList ?? [])
            if (Trial.provingGroundsHeroUnitDic.TryGetValue((int)now.heroID, out var hero)) (hero.hpPre, hero.angerPre) = (now.hp, now.anger);
        foreach (var robot in saved.monsterList ?? []) TakeRobot(robot);
    }

    static void ResPlaces(ServerMessage message)
    {
        if (message.code == 0 && message.self is Request14045 saved)
            foreach (var place in saved.heroList ?? []) Trial.SetHeroLocation((int)place.heroID, (int)place.loc);
        Placed.Raise(message.code == 0);
    }

    void ResBox(ServerMessage message)
    {
        if (message.Body<Response14047>() is not { } box) return;
        if (Trial.provingGroundsInfo is { } state) state.boxState = 0;
        Prizes.Show(box.itemList, () => Req14031(true));
    }

    static void ResEnd(ServerMessage message)
    {
        if (message.code != 0) return;
        List<PropUnit> won = [.. (message.Body<Response14049>()?.itemList ?? []).Select(static item => new PropUnit { id = item.itemID, num = item.itemNum })];
        Prizes.ShowUnheard(Ended, won.Select(static item => (item.id, item.num)));
        Ended.Raise(won);
    }

    void ResSweep(ServerMessage message)
    {
        if (message.code != 0) return;
        Trial.provingGroundsSweepList = [.. (message.Body<Response14051>()?.sweepList
            ?? []).Select(static floor => new ProvingGroundsSweepInfo { itemList = floor.itemList ?? [], layer = floor.layer, type = floor.type })];
        Prizes.ShowUnheard(Swept, Trial.provingGroundsSweepList.SelectMany(static floor => floor.itemList).Select(static item => (item.itemID, item.itemNum)));
        Req14031(true);
        Swept.Raise();
    }
}
