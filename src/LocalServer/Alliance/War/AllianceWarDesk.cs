using Bannerhall.Game;
using static Bannerhall.LocalServer.WarField;

namespace Bannerhall.LocalServer;

/// <summary>Serves the war between alliances: who attacks whom, and what it brings.</summary>
sealed class AllianceWarDesk : Feature
{
    const int MostPlunders = 5, PlunderOrder = 7, WaitPrice = 10;      // rows of "citybattle_config"
    const int PlunderReturns = 2 * Hour, BuildingWait = 300, Hour = 3600, BoardRows = 50;
    const int BeatenLetter = 57, WithdrawnLetter = 58;
    const uint PerGuardianPart = 100, Loot = 120, LootForChallenge = 60, ExpForTaking = 300;

    public override void BeginDay(Player player)
    {
        if (World.Shared<WarSeason>().HeldBy(player.Id) is { } held) player.CountHold(held, player.LastDay(World), World);
        player.KeepUnclaimed(World.Tables.All<JSCZhengbataskCfg>().Values.Where(row => TaskOf(row, player).state == MissionRecord.Completed).SelectMany(Rewards)
            .Where(static reward => reward.Item != (int)ItemData.ACTIVEVALUE));
        player.War.Done.Clear();
        player.War.Claimed.Clear();
        if (IsTooEarly(player) && player.AllianceIn(World) is { } own) player.MissWarIncome(own, World);
    }

    /// <summary>"war 1" opens the season, whatever the day: the clock moves to its middle. "war 2" also shows something of everything in each city.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "war") return false;
        if (Season.StateAt(Now) != ZhengbaManager.ActivityState.open)
            World.Clock.Advance(TimeSpan.FromSeconds(WarSeason.WeekOf(Now) + 3.5 * 24 * Hour - Now + (Now > Season.Closes ? 7 * 24 * Hour : 0)));
        if (numbers[0] == 2) LayOut(Season);
        return true;
    }

    /// <summary>The farmland is its guardian's and the market free; the leader can be challenged, the next member plundered.</summary>
    void LayOut(WarSeason season)
    {
        foreach (var city in season.Cities)
        {
            (city.Buildings[0].Holder, city.Buildings[0].Guardian) = (0, WarBuilding.Full);
            (city.Buildings[2].Holder, city.Buildings[2].Guardian) = (0, 0);
            uint[] members = [.. World.Shared<Alliances>().Find(city.Alliance, World)!.Members.OrderBy(static member => member.Value.Office)
                .Select(static member => member.Key).Take(2)];
            season.Fighter(members[0], Now).Heal();
            if (members.Length < 2) continue;
            season.Fighter(members[1], Now).Heal();
            Beat(members[1], season, World);
        }
    }

    WarSeason Season => Current(World);

    [Route]
    Response15850 Show(Request15850 ask, Player player)
    {
        var season = Season;
        CityOf(player.OwnAlliance(World), season, World);
        return Picture(season, World);
    }

    /// <summary>His level has never led him here. Whom a raised one keeps out was here, and keeps his income.</summary>
    bool IsTooEarly(Player player) => player.War.Season == 0 && !player.HasReached(Function.AllianceWar, World);

    [Route]
    Response16860 ShowOwn(Request16860 ask, Player player)
    {
        Refuse.If(IsTooEarly(player), Code.WarIsClosed);
        var (season, war) = (Season, Own(player));
        player.TakeWarIncome(World);
        return new()
        {
            ziyuanCount = player.Holds(ItemData.ZHENGBA_WUZI), openState = (uint)season.StateAt(Now), leftTime = (uint)season.ChangesAfter(Now),
            time = (uint)season.Fighter(player.Id, Now).ProtectedUntil, lueduoNum = war.Plunders,
            lueduoCdTime = war.Plunders < Rule(MostPlunders) ? (uint)(war.PlundersSince + PlunderReturns) : 0, buildCdTime = (uint)war.BuildsAgainAt,
        };
    }

    [Route]
    Response16861 StayAlive(Request16861 ask, Player player) => new();

    [Route]
    Response15851 Rank(Request15851 ask, Player player)
    {
        var season = Season;
        var alliances = season.Cities.Select(city => World.Shared<Alliances>().Find(city.Alliance, World)!).ToList();
        var own = player.AllianceIn(World);
        var entries = ask.type == (uint)MsgAllianceZhengba.TopType.alliance
            ? alliances.Select(it => (Id: it.Id, Alliance: it.Id, it.Name, Icon: it.Banner, Held: (uint)it.Members.Keys.Count(id => season.HeldBy(id) != null),
            Attacks: (uint)it.Members.Keys.Sum(Attacks)))
            : alliances.SelectMany(it => it.Members.Keys.Where(id => Attacks(id) > 0 || season.HeldBy(id) != null).Select(id =>
                (Id: id, Alliance: it.Id, Name: Person.Of(id, World).name, Icon: Person.Of(id, World).icon, Held: season.HeldBy(id) == null ? 0u : 1,
                    Attacks: (uint)Attacks(id))));
        var ranked = entries.OrderByDescending(static it => it.Held).ThenByDescending(static it => it.Attacks).ThenBy(static it => it.Id).ToList();
        var place = ranked.FindIndex(it => it.Id == (ask.type == (uint)MsgAllianceZhengba.TopType.alliance ? own?.Id : player.Id));
        return new()
        {
            type = ask.type, rank = (uint)place + 1, buildingCount = place < 0 ? 0 : ranked[place].Held, attackCount = place < 0 ? 0 : ranked[place].Attacks,
            rankList = [.. ranked.Take(BoardRows).Select(static (it, i) => new Response15851.RankInfo
            {
                roleID = it.Alliance, rank = (uint)i + 1, unionName = it.Name, buildingCount = it.Held, attackCount = it.Attacks, icon = it.Icon,
            })],
        };

        long Attacks(uint id) => season.Fighters.GetValueOrDefault(id)?.Attacks ?? 0;
    }

    [Route]
    Response15852? Log(Request15852 ask, Player player) => Season.News is not { Count: > 0 } news ? null
        : new() { logList = [.. news.Select(static it => new Response15852.Log { time = (uint)it.At, type = it.Kind, log = it.Words })] };

    [Route]
    Response15853 Attack(Request15853 ask, Player player)
    {
        var (season, war, own) = (Open(player), Own(player), player.OwnAlliance(World));
        var kind = (AttackType)ask.attackType;
        var target = IdIn(ask.playerIndex);
        uint guardian = 0, before = 0;
        if (kind is AttackType.build_boos or AttackType.build_player)
        {
            var at = Find(ask.buildingIndex, season);
            Refuse.If(at == null, Code.BadRequest);
            var building = at!.Value.Building;
            Refuse.If(kind == AttackType.build_boos
                ? building.State != WarBuilding.OfGuardian
                : building.Holder == 0 || building.Holder != target, Code.TargetIsGone);
            if (war.BuildsAgainAt > Now) player.Spend(ItemData.GOLD, (uint)Rule(WaitPrice));
            war.BuildsAgainAt = Now + BuildingWait;
            before = guardian = building.Guardian;
        }
        else
        {
            Refuse.Unless(kind is AttackType.player_zhanling or AttackType.player_lueduo, Code.BadRequest);
            Refuse.Unless(season.Cities.Exists(city => World.Shared<Alliances>().Find(city.Alliance, World)!.Members.ContainsKey(target)), Code.BadRequest);
            var fighter = season.Fighter(target, Now);
            Refuse.If(kind == AttackType.player_zhanling ? fighter.Blood == 0 : fighter.Blood > 0 || fighter.Stores == 0, Code.TargetIsGone);
            before = kind == AttackType.player_zhanling ? fighter.Blood : fighter.Stores;
        }
        if (kind != AttackType.build_boos)
        {
            Refuse.If(own.Members.ContainsKey(target), Code.BadRequest);
            Refuse.If(season.Fighter(target, Now).ProtectedUntil > Now, Code.TargetIsProtected);
        }
        if (kind == AttackType.player_lueduo)
        {
            Refuse.If(war.Plunders == 0, Code.NoPlundersLeft);
            if (war.Plunders-- == Rule(MostPlunders)) war.PlundersSince = Now;
        }
        var self = season.Fighter(player.Id, Now);
        (self.ProtectedUntil, self.Attacks) = (0, self.Attacks + 1);      // who attacks is fair game
        war.Attack = new(kind, ask.buildingIndex ?? "", target, before);
        return new()
        {
            attackType = ask.attackType, buildingIndex = ask.buildingIndex ?? "", playerIndex = kind == AttackType.build_boos ? "" : KeyOfPlayer(target),
            curBlood = (int)guardian
        };
    }

    [Route]
    Response15854 ShowOpponent(Request15854 ask, Player player)
    {
        var id = IdIn(ask.playerIndex);
        Refuse.If(player.War.Attack == null || player.War.Attack.Target != id, Code.BadRequest);
        var profile = Profiles.Of<Response15854>(id, World);
        var fighter = Season.Fighter(id, Now);
        // Who was beaten and has taken a building since defends it with everybody: somebody has to stand there.
        var isWhole = player.War.Attack!.Kind == AttackType.player_lueduo || fighter.Blood == 0;
        foreach (var hero in profile.heroList)
        {
            // Attributes may be shared with other answers.
            hero.attInfo = RecordJson.Read<AttRecord>(RecordJson.WriteBytes(hero.attInfo));
            hero.attInfo.cur_hp = isWhole ? hero.attInfo.hp : Math.Min(hero.attInfo.hp, fighter.Heroes.GetValueOrDefault(hero.heroID, hero.attInfo.hp));
        }
        return profile;
    }

    /// <summary>A fight that was begun in time counts, also when it ends after the war.</summary>
    [Route]
    Response15855 End(Request15855 result, Player player)
    {
        if (result.attackType == (int)AttackType.build_zhanling) return Occupy(result.buildingIndex, player, Open(player));
        var (season, attack) = (Season, Own(player).Attack);
        Refuse.If(attack == null || (int)attack.Kind != result.attackType, Code.BadRequest);
        player.War.Attack = null;
        var left = (uint)Math.Clamp(result.curBlood, 0, (int)WarBuilding.Full);
        if (attack!.Kind is AttackType.player_zhanling or AttackType.player_lueduo) left = LeaveOutReserves(result, left, attack.Target);
        var supplies = attack.Kind switch
        {
            AttackType.build_boos => HurtGuardian(attack, left, player, season),
            AttackType.build_player => left == 0 ? TakeFrom(attack, player, season) : 0,
            AttackType.player_zhanling => Challenge(attack, left, result, player, season),
            _ => Plunder(attack, left, player, season),
        };
        Tell(season, World);
        return Won(supplies, player);
    }

    /// <summary>Clients tell an opponent's reserves as fallen, but they never come onto these fields: only who fights can be hurt.</summary>
    /// <returns>What is left of those who fought, in ten-thousandths.</returns>
    uint LeaveOutReserves(Request15855 result, uint left, uint opponent)
    {
        var fighters = Profiles.Of<Response15854>(opponent, World).heroList.Where(static hero => hero.location <= PlacedHeroRecord.Fighters)
            .ToDictionary(static hero => (int)hero.heroID, static hero => (long)hero.attInfo.hp);
        result.heroList = [.. (result.heroList ?? []).Where(told => fighters.ContainsKey(told.heroId))];
        var full = result.heroList.Sum(told => fighters[told.heroId]);
        return full == 0 ? left : (uint)Math.Clamp(result.heroList.Sum(static told => (long)told.hp) * WarBuilding.Full / full, 0, WarBuilding.Full);
    }

    [Route]
    Response15856 Protect(Request15856 ask, Player player)
    {
        var season = Open(player);
        var row = World.Tables.Find<JSCCitybattleBaohuCfg>((int)ask.id);
        Refuse.If(row == null, Code.BadRequest);
        var own = player.OwnAlliance(World);
        player.Spend(ItemData.GOLD, uint.Parse(row!.cost));
        var self = season.Fighter(player.Id, Now);
        self.ProtectedUntil = Math.Max(self.ProtectedUntil, Now) + row.time;
        season.Note(Bought, Now, own.Members[player.Id].Office, player.Name);
        return new() { time = (uint)self.ProtectedUntil };
    }

    [Route]
    Response15857 Tasks(Request15857 ask, Player player)
    {
        CountHold(player);
        return new()
        {
            missionList = [.. World.Tables.All<JSCZhengbataskCfg>().Values.OrderBy(static row => row.id).Select(row => TaskOf(row, player))
                .Select(static task => new Response15857.Mission { missionID = task.missionID, kind = task.kind, count = task.count, state = task.state })],
        };
    }

    [Route]
    Response15858 Claim(Request15858 ask, Player player)
    {
        CountHold(player);
        var row = World.Tables.Find<JSCZhengbataskCfg>((int)ask.missionID);
        Refuse.If(row == null || TaskOf(row, player).state != MissionRecord.Completed, Code.NothingToClaim);
        player.War.Claimed.Add(ask.missionID);
        var won = Rewards(row!).Where(static it => it is { Item: > 0, Count: > 0 }).ToList();
        foreach (var (item, count) in won) player.Give((uint)item, (uint)count, World);
        return new() { itemList = [.. won.Select(static it => new ItemRecord { itemID = (uint)it.Item, itemNum = (uint)it.Count })] };
    }

    static (int Item, int Count)[] Rewards(JSCZhengbataskCfg row) =>
    [
        (row.reward1, row.reward1count), (row.reward2, row.reward2count), (row.reward3, row.reward3count), ((int)ItemData.ACTIVEVALUE, row.activepoint),
        ((int)ItemData.COPPERID, row.copper), ((int)ItemData.POWER, row.pyenergy), ((int)ItemData.ENERGY, row.spenergy), ((int)ItemData.GOLD, row.Gold),
    ];

    [Route]
    Response15859 Withdraw(Request15859 ask, Player player)
    {
        var (season, own) = (Open(player), player.OwnAlliance(World));
        var at = Find(ask.buildIndex, season);
        Refuse.If(at == null || at.Value.Building.Holder == 0, Code.TargetIsGone);
        var building = at!.Value.Building;
        if (building.Holder != player.Id)
        {
            var office = own.Members[player.Id].Office;
            Refuse.Unless(own.Members.TryGetValue(building.Holder, out var holder) && office < Office.Member && office < holder.Office, Code.HolderStays);
            var place = PlaceOf(at.Value.City, at.Value.Type, World);
            Person.Played(building.Holder, World)?.Report(World, WithdrawnLetter, $"{player.Name}让你撤出了{place}。");
        }
        Leave(building, World);
        Tell(season, World);
        return new() { buildIndex = ask.buildIndex };
    }

    /// <summary>An order to plunder gives a try back.</summary>
    /// <returns>False for any other item.</returns>
    public static bool Use(uint item, uint count, Player player, World world)
    {
        var desk = world.Features.OfType<AllianceWarDesk>().Single();
        if (item != desk.Rule(PlunderOrder)) return false;
        desk.Open(player);      // the next season begins with all tries
        var war = desk.Own(player);
        Refuse.If(war.Plunders + count > desk.Rule(MostPlunders), Code.BadRequest);
        player.Pay(((int)item, (int)count));
        war.Plunders += count;
        return true;
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (IsWar(stage)) Refuse.If(player.War.Attack == null, Code.TargetIsGone);
        return null;
    }

    /// <summary>What it brought was told on the war's own route.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player) => IsWar(stage) ? new() { itemList = [] } : null;

    static bool IsWar(JSCCheckpointCfg stage) =>
        StageRules.KindOf(stage) is >= FunctionType.CBT_zhengba_building_boss and <= FunctionType.CBT_zhengba_player_lueduo;

    /// <summary>The season, if it runs and the player may fight in it.</summary>
    WarSeason Open(Player player)
    {
        var season = Season;
        Refuse.Unless(season.StateAt(Now) == ZhengbaManager.ActivityState.open && player.HasOpened(Function.AllianceWar, World), Code.WarIsClosed);
        return season;
    }

    /// <summary>The player's part in this season, with the tries that have come back.</summary>
    WarState Own(Player player)
    {
        var (season, most) = (Season, (uint)Rule(MostPlunders));
        if (player.War.Season != season.Begins)
            player.War = new() { Season = season.Begins, Plunders = most, Paid = player.War.Paid, Done = player.War.Done, Claimed = player.War.Claimed };
        var war = player.War;
        for (; war.Plunders < most && war.PlundersSince + PlunderReturns <= Now; war.PlundersSince += PlunderReturns) war.Plunders++;
        return war;
    }

    uint HurtGuardian(WarAttack attack, uint left, Player player, WarSeason season)
    {
        Did(WarDeed.GuardianFought, player);
        var hurt = attack.Hurt(left);
        if (Find(attack.Building, season) is { Building.State: WarBuilding.OfGuardian } at)
        {
            var (city, building, type) = at;
            building.Guardian -= Math.Min(building.Guardian, hurt);
            if (building.Guardian == 0) TakeOver(city, type, player, season);
        }
        return (hurt + PerGuardianPart - 1) / PerGuardianPart;      // a scratch is worth something too
    }

    uint TakeFrom(WarAttack attack, Player player, WarSeason season)
    {
        if (Find(attack.Building, season) is { } at && at.Building.Holder == attack.Target) TakeOver(at.City, at.Type, player, season);
        return LootForChallenge;      // he has won his fight, also when somebody else was faster
    }

    Response15855 Occupy(string? key, Player player, WarSeason season)
    {
        var own = player.OwnAlliance(World);
        Own(player);
        var at = Find(key, season);
        Refuse.If(at is not { Building.State: WarBuilding.Free }, Code.TargetIsGone);
        TakeOver(at!.Value.City, at.Value.Type, player, season, isGain: at.Value.Building.LeftBy != own.Id);
        Tell(season, World);
        return Won(0, player);
    }

    /// <param name="isGain">False for what the alliance had just left: going in and out doesn't let its city grow.</param>
    void TakeOver(WarCity city, int type, Player player, WarSeason season, bool isGain = true)
    {
        Take(city, type, player.Id, season, World, Now);
        if (player.AllianceIn(World) is not { } own) Leave(city.Buildings[type - 1], World);      // sent away while he fought: now it is free
        else if (isGain) CityOf(own, season, World).Exp += ExpForTaking;
        Did(WarDeed.BuildingTaken, player);
    }

    uint Challenge(WarAttack attack, uint left, Request15855 result, Player player, WarSeason season)
    {
        var (target, fighter) = (attack.Target, season.Fighter(attack.Target, Now));
        if (fighter.Blood == 0) return left == 0 ? LootForChallenge : 0;      // somebody else was faster
        foreach (var hero in result.heroList ?? [])
            fighter.Heroes[(uint)hero.heroId] = Math.Min(fighter.Heroes.GetValueOrDefault((uint)hero.heroId, uint.MaxValue), (uint)Math.Max(0, hero.hp));
        fighter.Blood -= Math.Min(fighter.Blood, attack.Hurt(left));
        if (fighter.Blood > 0) return 0;
        if (Person.Played(target, World) is { } loser)
        {
            var lost = season.Cities.SelectMany(static city => city.Buildings.Select((building, i) => (City: city, building.Holder, Type: i + 1)))
                .Where(it => it.Holder == target).Select(it => $"你守的{PlaceOf(it.City, it.Type, World)}也空了出来。");
            loser.Report(World, BeatenLetter, $"{player.Name}击败了你。{string.Concat(lost)}");
        }
        Beat(target, season, World);
        var city = season.Cities.Find(it => World.Shared<Alliances>().Find(it.Alliance, World)!.Members.ContainsKey(target));
        if (city != null && World.Shared<Alliances>().Find(city.Alliance, World) is { } beaten
            && beaten.Members.Keys.All(id => season.Fighter(id, Now).Blood == 0))
            season.Note(Fell, Now, beaten.Name);
        return LootForChallenge;
    }

    uint Plunder(WarAttack attack, uint left, Player player, WarSeason season)
    {
        var (target, fighter) = (attack.Target, season.Fighter(attack.Target, Now));
        var isFirst = fighter.Stores >= attack.Before;
        var taken = Math.Min(fighter.Stores, attack.Hurt(left));
        fighter.Stores -= taken;
        var loot = Loot * taken / WarBuilding.Full;
        if (left == 0 && !isFirst) loot = Math.Max(loot, LootForChallenge);      // he has won his fight, also when somebody else was faster
        if (loot == 0) return 0;
        Did(WarDeed.Plundered, player);
        season.Note(Plundered, Now, player.Name, Person.Of(target, World).name, loot);
        return loot;
    }

    Response15855 Won(uint supplies, Player player)
    {
        player.Give(ItemData.ZHENGBA_WUZI, supplies, World);
        return new() { itemList = supplies == 0 ? [] : [new() { itemID = ItemData.ZHENGBA_WUZI, itemNum = supplies }] };
    }

    static void Did(WarDeed deed, Player player) => player.War.Done[deed] = player.War.Done.GetValueOrDefault(deed) + 1;

    static MissionRecord TaskOf(JSCZhengbataskCfg row, Player player) =>
        Player.Mission(row.id, TASK_KIND.TK_ZHENGBA, player.War.Done.GetValueOrDefault((WarDeed)row.mtype), row.paramater1, player.War.Claimed);

    void CountHold(Player player)
    {
        if (Season.HeldBy(player.Id) is { } held) player.CountHold(held, Player.Today(World), World);
    }

    int Rule(int id) => World.Tables.Find<JSCCitybattleConfigCfg>(id)?.int_value ?? 0;
}
