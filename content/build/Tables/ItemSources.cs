using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Finds out where every item can be got, by the tables that give things away. From that come the ways that "where to get
/// it" shows, wherever a row of "item" names none of its own; and warnings about what can't be got at all.
/// </summary>
public sealed class ItemSources
{
    /// <summary>A source without a screen that leads there: letters, calendars, events, tasks.</summary>
    const int NoWay = 0;

    /// <summary>A chest that opens once, for a chapter or a line-up.</summary>
    const int Once = -1;
    const int MostWays = 4, MostStages = 12, FirstItem = 1_000_000, FirstWeapon = 3190000, FirstStage = 1001, LastStage = 1999,
        FirstGeneral = 7001, LastGeneral = 7999;

    // Rows of "propGetway".
    const int Friends = 17, Road = 1, Elite = 2, Snatching = 4, Arena = 5, Tower = 6, Recruit = 7, Daily = 8, Alliance = 9, Fame = 14, Island = 16,
        Caravan = 18, Hatching = 21, Trial = 22, Bosses = 23, Prayer = 24, Elements = 27, Generals = 34, Meals = 35, SoulsApart = 36, BuyStamina = 37,
        BuyEnergy = 38, Ascension = 39, Boxes = 46, Forge = 47;

    /// <summary>The tables that give things, and where a player goes for it. Columns that name a price don't count.</summary>
    static readonly Dictionary<string, int> givers = new()
    {
        ["towerbox"] = Tower, ["super_zhaomu"] = Recruit, ["Pet_gain"] = Hatching, ["HallofFame_Reward"] = Fame, ["HallofFame_items"] = Fame,
            ["BossReward"] = Bosses, ["JJCIntegral"] = Arena, ["JJCReward"] = Arena,
        ["escort_rewards"] = Caravan, ["enemy_drop"] = Road, ["Pet_gain_box"] = Hatching,
        ["union_level_loot"] = NoWay, ["union_worldBoss_rewards"] = NoWay, ["union_upgrade"] = NoWay,
        ["dailytask"] = NoWay, ["archievetask"] = NoWay, ["achievement_bouns"] = NoWay, ["mail"] = NoWay, ["sign_daily"] = NoWay, ["SignTotal"] = NoWay,
            ["SevenSign"] = NoWay, ["shake"] = NoWay, ["FreeVIP"] = NoWay,
        ["activitytask"] = NoWay, ["activity_exchange"] = NoWay, ["activity_gacha_gift"] = NoWay, ["activity_rushlevel_gift"] = NoWay,
            ["activity_challenge_goods"] = NoWay, ["CarnivalGoods"] = NoWay, ["CarnivalAllReward"] = NoWay,
        ["moneytree"] = NoWay, ["moneytree_exchange"] = NoWay, ["ExpenseTotal"] = NoWay, ["ExpenseRankExchange"] = NoWay, ["FightingRank"] = NoWay,
            ["JifenRank_Jifen_Reward"] = NoWay, ["JifenRank_Rank_Reward"] = NoWay,
        ["7daysrank_rewards"] = NoWay, ["Rewardorder_item"] = NoWay, ["turntable"] = NoWay, ["lucky_treasure_reward"] = NoWay,
            ["discount_turntable_reward"] = NoWay, ["crossdig_bonus"] = NoWay, ["crosspvp_bonus"] = NoWay,
        ["cross_boss_reward"] = NoWay, ["Recommendhero"] = NoWay, ["allpick"] = NoWay, ["TopTen_Rank_Reward"] = NoWay, ["TopTen_Jingcai_Reward"] = NoWay,
            ["exclusiveGift"] = NoWay, ["VipGift"] = NoWay, ["golden_eggs"] = NoWay,
        ["GrowthFund"] = NoWay, ["activity_limited_time"] = NoWay, ["activity_limited_time_rank"] = NoWay, ["quiz_config"] = NoWay, ["zhengbatask"] = NoWay,
            ["vip"] = NoWay, ["first_charge_activity"] = Once, ["CrossPvpRevard"] = NoWay,
    };

    /// <summary>What the server counts out by itself.</summary>
    static readonly (uint Item, int[] Ways)[] counted =
    [
        (ItemData.GOLD, [Arena, Tower, Island]), (ItemData.COPPERID, [Daily, Tower]), (ItemData.EXPLOIT, [Tower]), (ItemData.HONOR, [Arena]),
            (ItemData.CONTRIBUTE, [Alliance]), (ItemData.GODEQUIPBEST, [Trial]),
        (ItemData.POWER, [BuyStamina, Meals, Friends]), (ItemData.ENERGY, [BuyEnergy]), (ItemData.ACTIVEVALUE, [NoWay]), (ItemData.SKILLPOINT, [NoWay]),
        (ItemData.SALARY, [NoWay]), (ItemData.HEROSOUL, [Recruit, Fame]), (ItemData.PETRESOLVE, [Hatching]), (4000010, [Prayer]),
        (7061001, [SoulsApart]), (1130020, [NoWay]),
    ];

    /// <summary>Items that are heroes have their numbers from here on.</summary>
    public const int FirstHeroItem = 2040000;

    readonly Dictionary<int, List<int>> ways = [];
    readonly TableSet tables;
    readonly HashSet<int> items;

    /// <summary>The stages as they follow each other.</summary>
    readonly Dictionary<int, int> road = [];

    public ItemSources(TableSet tables)
    {
        this.tables = tables;
        items = [.. tables.Rows<JSCItemCfg>().Select(static row => row.id)];
        foreach (var (item, there) in counted) foreach (var way in there) Add((int)item, way);
        Stages();
        Shops();
        foreach (var table in tables.Tables)
            if (givers.TryGetValue(table.Name, out var way)) foreach (var row in table.Rows) AddAll(table, row, way);
        foreach (var hero in tables.Rows<JSCBottomRecruitCfg>().SelectMany(static row => Util.GetArticle_Int(row.touchHeros)))
            Add(FirstHeroItem + hero, Recruit);
        if (tables.Rows<JSCGachaLookCfg>().FirstOrDefault(static row => row.id == 2) is { } stones)
            foreach (var stone in Util.GetArticle_Int($"{stones.level1},{stones.level2},{stones.level3}")) Add(stone, Prayer);
        foreach (var chip in tables.Rows<JSCItemCfg>().Where(static row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP)) Add(chip.id, Snatching);
        foreach (var row in tables.Rows<JSCTreasuresRefine2Cfg>()) Add(row.convertItemID, NoWay);      // from the furnace
        while (Follow()) { }
        foreach (var hero in tables.Rows<JSCHerosCfg>().Where(static row => row.feishengHeroId > 0)) Add(hero.next_ship, Ascension);
        // A hero who is there grows with chips of any hero too, which is the way when his own lie nowhere.
        foreach (var row in tables.Rows<JSCExchangeCfg>().Where(row => row.type == JSCExchangeCfg.HeroChips && !ways.ContainsKey(row.itemID)))
            Pass(row.needItemID_1, row.itemID);
    }

    void Add(int item, int way)
    {
        if (!items.Contains(item)) return;
        if (!ways.TryGetValue(item, out var known)) ways[item] = known = [];
        if (!known.Contains(way)) known.Add(way);
    }

    /// <summary>Everything in a row that is an item's id, except prices.</summary>
    void AddAll(Table table, object[] row, int way)
    {
        for (var i = 0; i < row.Length; i++)
        {
            var name = table.Columns[i].Name;
            if (name.Contains("need", StringComparison.OrdinalIgnoreCase) || name.Contains("cost", StringComparison.OrdinalIgnoreCase)
                || name.Contains("consume", StringComparison.OrdinalIgnoreCase))
                continue;
            if (row[i] is int number) Add(number, way);
            else if (row[i] is string text && text.Any(char.IsDigit))
                foreach (var part in text.Split(',', ';', '|')) if (int.TryParse(part, out var id) && id > FirstItem) Add(id, way);
        }
    }

    void Stages()
    {
        var loot = tables.Of<JSCLootCfg>();
        var boxes = tables.Of<JSCSpecialBoxCfg>();
        foreach (var row in tables.Rows<JSCCheckpointCfg>())
        {
            road.Add(row.id, road.Count);
            int? way = (FunctionType)row.bigType switch
            {
                FunctionType.CBT_normal when row.id is >= FirstStage and <= LastStage => row.id,
                FunctionType.CBT_elite => Elite, FunctionType.CBT_vorud => Elements, FunctionType.CBT_mingjiang => row.id,
                FunctionType.CBT_Friend_boss => Bosses, FunctionType.CBT_Ridere => Tower,
                FunctionType.CBT_daily_exp or FunctionType.CBT_daily_copper or FunctionType.CBT_daily_baowu_exp or FunctionType.CBT_daily_equip_refine => Daily,
                _ => null,
            };
            if (way is not { } there) continue;
            foreach (var item in Util.GetArticle_Int(row.rewardArr)) Add(item, there);
            Add(row.firsttimedrop, Once);
            AddRow(loot, row.dropId, there is >= FirstStage and <= LastStage ? Road : there);
        }
        foreach (var floor in tables.Rows<JSCTrialrobotCfg>()) foreach (var item in Util.GetArticle_Int(floor.drop_show)) Add(item, Trial);
        AddRow(loot, 401, Arena);
        AddRow(loot, 402, Snatching);
        AddRow(loot, 403, NoWay);
        var single = OpenedOnce().ToHashSet();
        foreach (var row in boxes.Rows)
            AddAll(boxes, row, (int)row[0] switch
            {
                var box when single.Contains(box) => Once,
                >= 8200 and < 8300 => Tower, >= 8300 and < 8400 => Hatching, >= 8600 and < 8700 => Island, >= 8751 and < 8800 => Bosses,
                >= 8801 and <= 8804 => Alliance, _ => NoWay,
            });
    }

    /// <summary>The chests of stages, chapters and recommended line-ups.</summary>
    public IEnumerable<int> OpenedOnce() => tables.Rows<JSCCheckpointCfg>().Select(static row => row.boxID)
        .Concat(tables.Rows<JSCChapterCfg>().SelectMany(static row => new[] { row.boxRewards1, row.boxRewards2, row.boxRewards3 }))
        .Concat(tables.Rows<JSCChapterRewardCfg>().Select(static row => row.reward))
        .Concat(tables.Rows<JSCRecommendheroCfg>().Select(static row => row.rewardid));

    void AddRow(Table table, int id, int way)
    {
        if (table.Rows.Find(row => (int)row[0] == id) is { } row) AddAll(table, row, way);
    }

    /// <summary>A shop has a way of its own when it is always there.</summary>
    void Shops()
    {
        const int shop = 3;
        var doors = tables.Rows<JSCPropGetwayCfg>().Where(static way => way.sysType == shop).ToDictionary(static way => way.param1, static way => way.id);
        var shops = tables.Rows<JSCShoppingCfg>().ToDictionary(static row => row.type, static row => row.id);
        foreach (var goods in tables.Rows<JSCGoodsCfg>())
            Add(goods.shopItemID, shops.TryGetValue(goods.type, out var id) && doors.TryGetValue(id, out var way) ? way : NoWay);
    }

    /// <summary>What is put together, upgraded, or lies in a box comes from where its parts come from.</summary>
    /// <returns>Whether anything was found.</returns>
    bool Follow()
    {
        var before = ways.Values.Sum(static known => known.Count);
        foreach (var row in tables.Rows<JSCExchangeCfg>().Where(static row => row.type != JSCExchangeCfg.HeroChips))
        {
            if (!new[] { row.needItemID_1, row.needItemID_2, row.needItemID_3, row.needItemID_4, row.needItemID_5,
                row.needItemID_6 }.All(part => part <= 0 || ways.ContainsKey(part)))
                continue;
            if (row.needItemID_1 == ItemData.GOLD) Add(row.itemID, NoWay);      // where gold lies, what it buys does not
            else Pass(row.needItemID_1, row.itemID);
            if (row.type is JSCExchangeCfg.Equipment or JSCExchangeCfg.Treasure) Add(row.itemID, Forge);
        }
        // These never lie in the bag.
        var opened = tables.Rows<JSCActivityLimitedTimeCfg>()
            .SelectMany(static row => new[] { row.normalBoxID, row.advancedBoxID_1, row.advancedBoxID_2 }).ToHashSet();
        foreach (var box in tables.Rows<JSCItemCfg>().Where(static row => row.prize != ""))
            foreach (var prize in Items.GetItemList(box.prize))
            {
                Pass(box.id, (int)prize.id);
                if (ways.ContainsKey(box.id) && !opened.Contains(box.id)) Add((int)prize.id, Boxes);
            }
        foreach (var gem in tables.Rows<JSCEquipGemCfg>()) Pass(gem.id, gem.next_level_id);
        var jades = tables.Of<JSCYushiheziCfg>();
        foreach (var row in tables.Rows<JSCYushiheziCfg>())
            if (ways.TryGetValue(row.boxItemID, out var there))
                foreach (var way in there.ToList()) AddRow(jades, row.id, way);
        foreach (var pet in tables.Rows<JSCPetsCfg>()) Pass(pet.compose_chipId, pet.id);
        foreach (var hero in tables.Rows<JSCHerosCfg>())
        {
            Pass(hero.next_ship, FirstHeroItem + hero.id);
            Pass(FirstHeroItem + hero.id, hero.next_ship);      // who is there already leaves chips
            if (hero.feishengHeroId > 0) Pass(FirstWeapon + hero.feishengHeroId, FirstWeapon + hero.id);      // it ascends with him
        }
        return ways.Values.Sum(static known => known.Count) > before;
    }

    void Pass(int from, int to)
    {
        if (ways.TryGetValue(from, out var there))
            foreach (var way in there.ToList()) Add(to, way);
    }

    /// <summary>Whether there is always a next time.</summary>
    public bool ComesAgain(int item) => ways.GetValueOrDefault(item, []).Exists(static way => way is not (Once or Boxes));

    static bool IsGeneral(int way) => way is >= FirstGeneral and <= LastGeneral;

    /// <summary>Single stages first, the earliest of them, or a general who alone has it, then the places that are open every day, then shops.</summary>
    IEnumerable<int> Best(int item)
    {
        var known = ways.GetValueOrDefault(item, []).Where(static way => way > NoWay).ToList();
        if (known.Count(IsGeneral) > 1) known = [.. known.Where(static way => !IsGeneral(way)), Generals];
        var stages = known.Where(static way => way is >= FirstStage and <= LastStage).OrderBy(way => road[way]).ToList();
        // What every stage brings is found on the road.
        IEnumerable<int> near = stages.Count > MostStages ? [Road] : stages.Take(2);
        return near.Concat(known.Where(static way => way is < FirstStage or > LastStage)
            .OrderBy(static way => !IsGeneral(way)).ThenBy(static way => way is >= 25 and <= 33).ThenBy(static way => way)).Distinct().Take(MostWays);
    }

    /// <summary>Fills in the ways of all items that name none.</summary>
    /// <returns>What can't be got, and ways that lead to the wrong place.</returns>
    public List<string> Apply()
    {
        List<string> warnings = [];
        var table = tables.Of<JSCItemCfg>();
        var (column, type, name) = (table.Position("getwayArr"), table.Position("type"), table.Position("name"));
        foreach (var row in table.Rows)
        {
            var (id, place) = ((int)row[0], table.PlaceOf((int)row[0]));
            if ((PROP_TYPE)row[type] is PROP_TYPE.PT_TITLE) continue;      // titles are earned
            if (!ways.ContainsKey(id)) warnings.Add(Warning(place, $"nothing yields {row[name]}"));
            var named = Util.GetArticle_Int((string)row[column]);
            if (named.Length == 0) row[column] = string.Join(',', Best(id));
            else
                foreach (var way in named.Where(way => !Leads(way, id)))
                    warnings.Add(Warning(place, $"{row[name]} isn't to be had where way {way} of propGetway leads"));
        }
        return warnings;
    }

    bool Leads(int way, int item) => ways.GetValueOrDefault(item, []) is var known
        && (known.Contains(way) || way == Road && known.Exists(static it => it is >= FirstStage and <= LastStage)
            || way == Generals && known.Exists(IsGeneral));

    static string Warning(Place place, string message) => place.Error(message).Message.Replace(": error: ", ": warning: ", StringComparison.Ordinal);
}
