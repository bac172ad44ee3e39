using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

// Everything that makes his heroes stronger, the four who begin the fights first.
sealed partial class YearPlayer
{
    const int Fighters = PlacedHeroRecord.Fighters, LeastGainOfStone = 8;
    const uint SoulStone = 1130010;
    const string Awakening = "awakening";

    readonly HashSet<(uint Hero, string Way)> completed = [];

    /// <summary>The heroes of the line-up, the best first.</summary>
    List<OwnedHero> Team { get; set; } = [];

    JSCHerosCfg Row(OwnedHero hero) => world.Tables.Find<JSCHerosCfg>((int)hero.Id)!;

    /// <summary>What a hero can become: aptitude and stars multiply what levels give.</summary>
    double Promise(OwnedHero hero) => (Row(hero).intelligence - 12.0) * hero.Stars + hero.Level / 50.0;

    /// <summary>Chips of the best heroes are worth most, those of his fighters still more; 0 when it is no chip.</summary>
    double WorthOfChip(uint item) =>
        world.Tables.Find<JSCItemCfg>((int)item) is { type: (int)PROP_TYPE.PT_HERO_CHIP } chip && world.Tables.Find<JSCHerosCfg>(chip.hero_id) is { } hero
        ? hero.intelligence + (Team.Take(Fighters).Any(own => own.Id == hero.id) ? 20 : 0) : 0;

    void Grow()
    {
        OpenBag();
        Gather();
        foreach (var hero in Team) Raise(hero);
        Teach();
        if (Day > FirstDays && !isEvening) return;      // the small things can wait
        Dress();
        foreach (var hero in Team.Take(Fighters)) Equip(hero);
        Fetch();
        Keep();
        Train();
        player.UpdateHeroes(world);      // nobody's client is told, so it doesn't follow each request
    }

    void OpenBag()
    {
        ItemRecord[] spoils = [.. player.Bag.Where(held => held.Value > 0 && world.Tables.Find<JSCItemCfg>((int)held.Key) is { price: > 0 })
            .Select(static held => new ItemRecord { itemID = held.Key, itemNum = held.Value })];
        if (spoils.Length > 0) Do(new Request12069 { itemList = spoils });
        foreach (var (item, count) in player.Bag.Where(static held => held.Value > 0).ToList())
            switch ((PROP_TYPE)(world.Tables.Find<JSCItemCfg>((int)item)?.type ?? 0))
            {
                case PROP_TYPE.PT_JINBI or PROP_TYPE.PT_YUANBAO or PROP_TYPE.PT_VIP_ADD_EXP or PROP_TYPE.PT_TITLE or PROP_TYPE.PT_BAOWUDAIZI:
                    Do(new Request10005 { itemID = item, num = count });
                    break;
                case PROP_TYPE.PT_TILI when player.Stamina < 30: case PROP_TYPE.PT_JINGLI when player.Energy < 4:
                    Do(new Request10005 { itemID = item, num = 1 });
                    break;
                case PROP_TYPE.PT_CHIP_BOX or PROP_TYPE.PT_ALLBOX or PROP_TYPE.PT_LINGYUBOX: Do(new Request10019 { itemID = item, num = count }); break;
                case PROP_TYPE.PT_CHOICEBOX: Do(new Request10019 { itemID = item, num = count, optParams = new() { selects = [1] } }); break;
            }
    }

    /// <summary>New heroes join, all get their stars, and the best stand in front.</summary>
    void Gather()
    {
        foreach (var row in world.Tables.All<JSCHerosCfg>().Values)
            if (row.unadd != 0 && !player.Heroes.ContainsKey((uint)row.id) && player.Holds((uint)row.next_ship) >= row.piece_call
                && Do(new Request10331 { heroID = (uint)row.id })) Tell($"hero {row.name}");
        foreach (var hero in Team.Concat(player.Heroes.Values).ToList()) TakeAnyChips(hero);
        foreach (var hero in player.Heroes.Values.ToList())
            Repeat(() => player.Holds((uint)Row(hero).next_ship) >= 10 && Step(hero, "all stars", new Request10317 { heroID = hero.Id }), 14);
        var places = player.Lineup.Count(static place => place >= 0);
        Team = [.. player.Heroes.Values.OrderByDescending(Promise).Take(places)];
        var open = Enumerable.Range(0, player.Lineup.Length).Where(i => player.Lineup[i] >= 0).ToList();
        FightingRecord[] wanted = [.. Team.Select((hero, i) => new FightingRecord { location = (uint)open[i] + 1, heroID = (int)hero.Id })];
        if (wanted.Any(place => player.Lineup[place.location - 1] != place.heroID)) Do(new Request10305 { fightingList = wanted });
    }

    /// <summary>Chips that stand for those of any hero go to the best first.</summary>
    void TakeAnyChips(OwnedHero hero)
    {
        if (world.Tables.Find<JSCExchangeCfg>(world.Tables.Find<JSCItemCfg>(Row(hero).next_ship)!.exchangeID) is { needItemNum_1: > 0 } row
            && player.Holds((uint)row.needItemID_1) / (uint)row.needItemNum_1 is > 0 and var count)
            Do(new Request10029 { exchangeID = (uint)row.id, exchangeNum = count });
    }

    /// <summary>A weapon's soul is refined with the best that its awakening leaves; what makes it worse he doesn't keep.</summary>
    bool Refine(uint hero)
    {
        foreach (var grade in completed.Contains((hero, Awakening)) ? new[] { 3u, 2u, 1u } : [2u, 1u])
        {
            if (Ask<Response10407>(new Request10407 { heroID = hero, type = grade, times = 10 }) is not { } result) continue;
            return 0.5 * result.attack_add + 1.5 * (result.phy_def_add + result.mag_def_add) + 0.1 * result.hp_add <= 0
                || Do(new Request10409 { heroID = hero });
        }
        return false;
    }

    /// <summary>What gathers in a martial soul fades overnight, so he saves the stones for a whole level.</summary>
    uint StonesForSoul(uint level) => world.Tables.Find<JSCWuhunCfg>((int)level) is { } row ? (uint)(row.wuhun_maximum / LeastGainOfStone * row.item_use) : 0;

    /// <summary>A step of a way that has an end, which is news when a hero gets there.</summary>
    bool Step(OwnedHero hero, string way, Message ask)
    {
        var code = world.Routes.Answer(RouteOf(ask), RecordJson.WriteBytes(ask), player, isUndone: false).Code;
        if (code == Code.AtItsEnd && completed.Add((hero.Id, way))) Tell($"{Row(hero).name} has completed {way}");
        return code == 0;
    }

    void Raise(OwnedHero hero)
    {
        var id = hero.Id;
        if (hero.Level < player.Level) Do(new Request10327 { heroID = id, upLv = 100 });
        if (IsOpen(Function.Evolution)) Repeat(() => Step(hero, "evolution", new Request10315 { heroID = id }), 20);
        if (IsOpen(Function.HeroAdvance)) Repeat(() => Step(hero, "ascension", new Request15903 { heroID = id }), 6);
        if (IsOpen(Function.ArmyRanks)) Repeat(() => Step(hero, "army rank", new Request15860 { heroID = id }), 100);
        if (Team.IndexOf(hero) >= Fighters) return;
        if (IsOpen(Function.MartialSouls) && Team.Take(Fighters).Min(static own => own.Soul) == hero.Soul && player.Holds(SoulStone) >= StonesForSoul(hero.Soul))
            Repeat(() => Do(new Request10309 { heroID = id }) && hero.SoulValue > 0, 300);
        if (IsOpen(Function.BattleSouls))
            foreach (var soul in BattleSouls.Of(hero, world).ToList()) Repeat(() => Do(new Request10471 { heroID = id, zhanhunID = (uint)soul.id }), 50);
        if (IsOpen(Function.DivineWeapons))
        {
            Repeat(() => Do(new Request10401 { heroID = id, upLv = 10 }), 20);
            Do(new Request10401 { heroID = id, upLv = 1 });
            Repeat(() => Step(hero, Awakening, new Request10403 { heroID = id }), 9);
            Repeat(() => Refine(id), 5);
        }
        if (IsOpen(Function.HeroTraining)) Repeat(() => Exercise(id), 30);
    }

    /// <summary>Points for skills go to whichever is furthest behind, of the fighters first.</summary>
    void Teach()
    {
        foreach (var hero in Team)
            while (Lessons(hero).Where(skill => skill.level < hero.Level).MinBy(static skill => skill.level) is { } next)
                if (!Do(new Request10503 { heroID = hero.Id, skillID = next.skillID })) return;
    }

    /// <summary>The skills that points can raise.</summary>
    IEnumerable<SkillRecord> Lessons(OwnedHero hero) => LocalServer.HeroRecords.Skills(hero, world)
        .Where(skill => world.Tables.Find<JSCSkillCfg>((int)skill.skillID) is { type: 0 or 1 or 5, upgrade_begin: > 0 });

    /// <summary>Ten trainings at once; he keeps those that are worth something.</summary>
    bool Exercise(uint hero)
    {
        if (Ask<Response10321>(new Request10321 { heroID = hero, times = 10 }) is not { } results) return false;
        var good = results.addAtts.Index()
            .Where(static it => 0.5 * it.Item.attack_add + 1.5 * (it.Item.phy_def_add + it.Item.mag_def_add) + 0.1 * it.Item.hp_add > 0)
            .Select(static it => (uint)it.Index).ToArray();
        return Do(new Request10325 { heroID = hero, saveArr = good });
    }

    /// <summary>Treasures that nobody has worked on become better ones for essence, and so does the best equipment.</summary>
    void Improve()
    {
        const int bestEquipment = 300041;
        foreach (var row in world.Tables.All<JSCExchangeCfg>().Values.Where(static row => row.type is JSCExchangeCfg.Treasure
            || row.type is JSCExchangeCfg.Equipment && row.id >= bestEquipment).OrderByDescending(static row => row.id))
            Repeat(() => Spare(piece => piece.Hero == 0 && piece.Item == row.needItemID_1).FirstOrDefault() is { } piece
                && Do(new Request10065 { ExchageID = (uint)row.id, EquipId = piece }), 8);
    }

    /// <summary>Puts chips together, and gives every fighter the best that nobody better wears.</summary>
    void Dress()
    {
        if (!IsOpen(Function.Equipment)) return;
        foreach (var row in world.Tables.All<JSCExchangeCfg>().Values.Where(static row => row.id is > 101000 and < 202000)
            .OrderByDescending(static row => row.id))
            Repeat(() => player.Holds((uint)row.needItemID_1) >= row.needItemNum_1 && Do(new Request10029 { exchangeID = (uint)row.id, exchangeNum = 1 }), 10);
        Improve();
        foreach (var places in player.Equipment.Owned.Values.Where(piece => Item(piece).item_type <= (int)EQUIP_TYPE.ET_RIGHT)
            .GroupBy(piece => Item(piece).item_type).ToList())
            foreach (var (hero, piece) in Team.Take(Fighters)
                .Zip(places.OrderByDescending(piece => Item(piece).level).ThenByDescending(static piece => piece.Level).ToList()))
                if (piece.Hero != hero.Id
                    && (piece.Hero == 0 || !Team.Take(Fighters).Any(own => own.Id == piece.Hero)
                    || Item(piece).level > (player.WornBy(hero.Id).FirstOrDefault(worn => Item(worn).item_type == places.Key) is { } worn
                    ? Item(worn).level
                    : 0)))
                    Do(new Request10015 { heroID = hero.Id, equipID = piece.Id });
    }

    JSCItemCfg Item(OwnedPiece piece) => world.Tables.Find<JSCItemCfg>((int)piece.Item)!;

    void Equip(OwnedHero hero)
    {
        if (hero.Id == 0 || !player.WornBy(hero.Id).Any()) return;
        foreach (var piece in player.WornBy(hero.Id).ToList())
            if (Item(piece).type == (int)PROP_TYPE.PT_EQUIP)
            {
                if (IsOpen(Function.Refining)) Repeat(() => Do(new Request10009 { equipID = piece.Id, upLevel = 5 }), 20);
                if (IsOpen(Function.EquipmentStars))
                    Repeat(() => Spare(other => other.Item == piece.Item).Take(1).ToArray() is { Length: 1 } copy
                        && Do(new Request14551 { equipID = piece.Id, costEquipIDList = copy }), 5);
                if (IsOpen(Function.Gems)) Do(new Request14605 { equipID = piece.Id });
            }
            else
            {
                var food = Spare(other => Item(other).item_type > (int)EQUIP_TYPE.ET_RIGHT || Item(other).type == (int)PROP_TYPE.PT_BAOWU
                    && Item(other).level <= 4 && other.Item != piece.Item).Take(50).ToArray();
                if (food.Length > 0) Do(new Request10011 { equipID = piece.Id, costItemList = food });
                Repeat(() => Do(new Request10013
                {
                    equipID = piece.Id, costItemList = [.. Spare(other => other.Item == piece.Item).Take(piece.Refined < 2 ? 0 : 1)]
                }), 20);
            }
        // To the player's level first: something has to be left for the others.
        var worn = player.WornBy(hero.Id).Where(piece => Item(piece).type == (int)PROP_TYPE.PT_EQUIP).ToList();
        var end = worn.Exists(piece => piece.Level < player.Level) ? player.Level : 2 * player.Level;
        while (worn.Count(piece => piece.Level < end && Do(new Request10007 { equipID = piece.Id })) > 0) { }
    }

    /// <summary>Gear that better gear has replaced still holds its copper and stones: the furnace returns them.</summary>
    void Fetch()
    {
        if (!IsOpen(Function.Recovery)) return;
        foreach (var old in player.Equipment.Owned.Values.Where(piece => piece is { Hero: 0, IsPlain: false } && Item(piece).type == (int)PROP_TYPE.PT_EQUIP)
            .Select(static piece => piece.Id).Chunk(RecoveryRules.Places).ToList()) Do(new Request10039 { equipList = old });
    }

    IEnumerable<string> Spare(Func<OwnedPiece, bool> isWanted) =>
        player.Equipment.Owned.Values.Where(piece => piece.IsPlain && isWanted(piece)).Select(static piece => piece.Id);

    /// <summary>Pets: eggs from the best open nest that copper and gold leave something for, one pet to a fighter.</summary>
    void Keep()
    {
        if (!IsOpen(Function.Pets)) return;
        Repeat(() => world.Tables.All<JSCPetGainCfg>().Values.OrderByDescending(static nest => nest.id)
            .Any(nest => player.Holds((uint)nest.cost_item) > (nest.cost_item == Copper ? 4 * nest.cost_num : nest.cost_num + GoldKept)
                && Do(new Request15609 { gainType = (uint)nest.id })), 60);
        for (var box = 1u; box <= 12; box++) Do(new Request15611 { progressID = box });
        foreach (var kind in world.Tables.All<JSCPetsCfg>().Values)
            Repeat(() => player.Holds((uint)kind.compose_chipId) >= kind.compose_chip_num && Do(new Request15613 { petItemID = (uint)kind.id }), 20);
        double Worth(OwnedPet pet) => world.Tables.Find<JSCPetsCfg>((int)pet.Kind)!.attack * (pet.Stars + pet.Level / 4.0);
        // copies feed its stars
        var best = Team.Take(Fighters)
            .Zip(player.Pets.Owned.OrderByDescending(pet => Worth(pet.Value)).DistinctBy(static pet => pet.Value.Kind).ToList()).ToList();
        foreach (var (hero, pet) in best)
            if (pet.Value.Hero != hero.Id) Do(new Request15601 { petID = pet.Key, heroID = hero.Id });
        foreach (var (_, pet) in best)
        {
            Repeat(() => player.Pets.Owned[pet.Key].Level is var level && Do(new Request15615 { petID = pet.Key, upLvTimes = 10 })
                && player.Pets.Owned[pet.Key].Level > level, 10);
            Repeat(() => StarOf(pet), 10);
            Repeat(() => Do(new Request15619 { petID = pet.Key }) || Do(new Request15621 { petID = pet.Key }), 100);
        }
        var idle = player.Pets.Owned.Where(static pet => pet.Value is { Hero: 0, IsGrown: false }).Select(static pet => pet.Key).Skip(60).ToArray();
        if (idle.Length > 0) Do(new Request15605 { petIDs = idle });
    }

    bool StarOf(KeyValuePair<string, OwnedPet> pet)
    {
        var step = world.Tables.Find<JSCPetUpStarCfg>((int)pet.Value.Stars + world.Tables.Find<JSCPetsCfg>((int)pet.Value.Kind)!.star_start_id - 1);
        if (step == null || player.Holds((uint)step.cost_item1) < step.cost_num1) return false;
        var given = player.Pets.Owned.Where(other => other.Key != pet.Key && other.Value is { Hero: 0, IsGrown: false } && other.Value.Kind == step.cost_item2)
            .Take(step.cost_num2).Select(static other => other.Key).ToArray();
        return given.Length == step.cost_num2 && Do(new Request15617 { petID = pet.Key, usePetIDs = given });
    }

    /// <summary>What all heroes gain by: stars to train under, formations, fate stones, souls.</summary>
    void Train()
    {
        for (var star = 1u; star <= 4; star++) Repeat(() => Do(new Request10453 { type = star }), 10);
        if (IsOpen(Function.Formations))
            foreach (var formation in world.Tables.All<JSCEmbattleCfg>().Values)
                foreach (var id in formation.NodeIds)
                    if (world.Tables.Find<JSCEmbattleNodeCfg>(id) is { } node)
                        Repeat(() => player.FormationNodes.GetValueOrDefault(id) is var level && level < node.addtimes
                            && player.Holds(ItemData.TRIGTAMNOTE) >= node.PriceAfter(level)
                            && Do(new Request10707 { embattleID = (uint)formation.id, embattleNodeID = (uint)id }), 50);
        if (IsOpen(Function.FateStones)) WearStones();
        if (IsOpen(Function.DefenseSouls)) WearSouls();
        foreach (var hero in player.Heroes.Values.Except(Team).ToList())
            if (player.Holds((uint)Row(hero).next_ship) > 500)
                Do(new Request15862 { chipId = (uint)Row(hero).next_ship, chipNum = player.Holds((uint)Row(hero).next_ship) - 500 });
        if (IsOpen(Function.Gems))
            foreach (var gem in world.Tables.All<JSCEquipGemCfg>().Values.Where(static gem => gem.next_level_id > 0))
                if (player.Holds((uint)gem.id) / Math.Max(1, gem.levelup_cost) is > 0 and var times)
                    Do(new Request14607 { itemID = (uint)gem.id, num = (uint)times });
    }

    void WearStones()
    {
        Do(new Request10961 { type = 0 });
        foreach (var hero in Team.Take(Fighters))
            for (var page = 1u; page <= FateStoneRules.Pages; page++)
            {
                var stones = player.FateStones.Owned.Values.Where(stone => stone.Hero == 0
                    || stone.Hero == hero.Id && FateStoneRules.SlotsOf((int)page).Contains((int)stone.Place - 1))
                    .OrderByDescending(static stone => (stone.Hero != 0, stone.Level)).DistinctBy(stone => world.Tables.Find<JSCItemCfg>((int)stone.Item)!.sort)
                    .Select(static stone => stone.Id).ToArray();
                if (stones.Length > 0) Do(new Request10967 { heroID = hero.Id, tabsID = page, runeIDList = stones });
            }
        foreach (var stone in player.FateStones.Owned.Values.Where(static stone => stone.Hero != 0).OrderBy(static stone => stone.Level).ToList())
            if (player.Holds(MingGeData.runePropID) > 0) Do(new Request10955 { runeID = stone.Id });
        if (player.FateStones.Owned.Count > 80) Do(new Request10965 { level = 3 });
    }

    void WearSouls()
    {
        foreach (var hero in Team.Take(Fighters))
            for (var place = 1; place <= 4; place++)
            {
                if (player.SoulsOf(hero.Id).Any(soul => world.Tables.Find<JSCItemCfg>((int)soul.Item)!.item_type == place)) continue;
                if (player.DefenseSouls.Owned.Values.FirstOrDefault(soul => soul.Hero == 0
                    && world.Tables.Find<JSCItemCfg>((int)soul.Item) is { type: (int)PROP_TYPE.PT_DEFSOUL } row && row.item_type == place) is { } free)
                    Do(new Request16051 { heroID = hero.Id, defSoulID = free.Id });
            }
        foreach (var soul in player.DefenseSouls.Owned.Values.Where(static soul => soul.Hero != 0).OrderBy(static soul => soul.Level).ToList())
            Do(new Request16055 { defSoulID = soul.Id, times = 5 });
    }
}
