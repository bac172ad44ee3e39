using System.Numerics;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Draws players from the tables: names, levels, heroes. The same place always gives the same player, who rises and trains while
/// the server grows older. How strong they are is said in content/tables/balance/others.tsv.
/// </summary>
sealed class RobotMaker
{
    // What the words of the table are for.
    const int Surname = 1, GivenName = 2, ShortName = 3, Trait = 4, Creature = 5, Union = 6;

    const int Most = 1000;

    /// <summary>Places from here on are for people of other servers.</summary>
    public const int Strangers = 4 * Most;

    // Each alliance has a member in so many places, and the places left over belong to none. Abroad it is a multiple of the other servers' number, so that an
    // alliance comes from one of them.
    const int AllianceCount = 40, PlacesPerMember = 48, PlacesPerMemberAbroad = 49;
    const int FirstLevels = 10;      // alliances begin at one of these, and have the rest before them
    const int Shuffle = 7919;      // a prime that no list's length is a multiple of: every place gets a name of its own
    const int Hour = 3600;
    const int LevelsPerRefinement = 10;
    const int MostSoulStars = 5, SoulsOfSuit = 4;

    const double Hundredths = 100;

    readonly TableFile tables;
    readonly UsualPlayer usual;
    readonly JSCOthersCfg others;
    readonly (double Level, double Share)[] helpsInFights;
    readonly ILookup<int, string> words;
    readonly string[] people, nicknames;
    readonly JSCHerosCfg[] heroes;
    readonly Dictionary<EQUIP_TYPE, uint[]> gear;      // what can be worn in a place, the plainest first
    readonly JSCItemCfg[][] suits;      // of defense souls
    readonly int treasuresFrom, soulsFrom;
    readonly int[] highestStars;
    readonly int levels, vipLevels, titles;
    readonly RobotAlliance[] alliancesAbroad;

    public RobotMaker(TableFile tables)
    {
        this.tables = tables;
        usual = new UsualPlayer(tables);
        others = usual.Others;
        helpsInFights = [.. UsualPlayer.Curve(others.helpsInFights).Select(static it => (it.At, it.Value / Hundredths))];
        words = tables.All<JSCRoleNameCfg>().Values.OrderBy(static row => row.id).ToLookup(static row => row.type, static row => row.word);
        people = [.. Pairs(Surname, ShortName)];
        nicknames = [.. Pairs(Trait, Creature)];
        heroes = [.. tables.All<JSCHerosCfg>().Values.Where(static hero => hero is { unadd: not 0, feishengType: 0 }).OrderBy(static hero => hero.id)];
        gear = tables.All<JSCItemCfg>().Values
            .Where(static item => (PROP_TYPE)item.type is PROP_TYPE.PT_EQUIP or PROP_TYPE.PT_BAOWU
            && (EQUIP_TYPE)item.item_type is >= EQUIP_TYPE.ET_WEAPON and <= EQUIP_TYPE.ET_RIGHT)
            .OrderBy(static item => item.quality).ThenBy(static item => item.id)
            .GroupBy(static item => (EQUIP_TYPE)item.item_type).ToDictionary(static place => place.Key,
            static place => place.Select(static item => (uint)item.id).ToArray());
        treasuresFrom = tables.Find<JSCFunctionCfg>((int)Function.Treasures)?.level ?? 0;
        soulsFrom = tables.Find<JSCFunctionCfg>((int)Function.DefenseSouls)?.level ?? 0;
        suits = [.. tables.All<JSCItemCfg>().Values.Where(static item => (PROP_TYPE)item.type == PROP_TYPE.PT_DEFSOUL && item.suit != 0)
            .GroupBy(static item => item.suit)
            .Where(static suit => suit.Count() == SoulsOfSuit).OrderBy(static suit => suit.Key)
            .Select(static suit => suit.OrderBy(static soul => soul.item_type).ToArray())];
        highestStars = [.. (tables.Find<JSCAllConfigCfg>((int)Config.hero_stars)?.string_value ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(int.Parse)];
        levels = tables.All<JSCLeadUpgradeCfg>().Count;
        vipLevels = tables.All<JSCVipCfg>().Count;
        titles = tables.All<JSCTitleCfg>().Count;
        Count = heroes.Length == 0 || levels == 0 ? 0 : Math.Min(Most, Math.Min(people.Length, nicknames.Length));
        Alliances = Count == 0 ? [] : [.. Enumerable.Range(0, AllianceCount).Select(MakeAlliance)];
        alliancesAbroad = Count == 0 ? [] : [.. Enumerable.Range(AllianceCount, AllianceCount).Select(MakeAlliance)];
    }

    public int Count { get; }
    public RobotAlliance[] Alliances { get; }

    /// <summary>The first place of a level.</summary>
    public int FirstOf(uint level, int day) => (int)Math.Clamp(((level - 1L) * Count + Highest(day) - 1) / Math.Max(1, Highest(day)), 0, Count);

    /// <summary>The level that the first of all have reached.</summary>
    int Highest(int day)
    {
        var (first, last) = (others.leadAtFirst / Hundredths, others.leadAtLast / Hundredths);
        return (int)Math.Min(levels, usual.LevelOn(day) * (1 + last + (first - last) * Math.Exp((1 - day) / (double)others.leadDays)));
    }

    public string NameOf(int place)
    {
        // Each place has two names: one is for the player here, the other for the stranger.
        var names = ChanceOf(place % Strangers).Next(2) == 0 == place < Strangers ? people : nicknames;
        return names[(int)((long)(place % Strangers) * Shuffle % names.Length)];
    }

    /// <param name="day">The server's, from 1.</param>
    public Robot Make(uint id, int place, int day)
    {
        var random = ChanceOf(place + Most);
        var (country, level) = (CountryOf(place), LevelOf(place, day));
        var progress = (double)level / levels;
        return new()
        {
            Id = id,
            Name = NameOf(place),
            Country = (uint)country,
            Level = (uint)level,
            VipLevel = (uint)(vipLevels * progress * Math.Pow(random.NextDouble(), 2)),      // most have paid little
            Title = (uint)(titles * progress * random.NextDouble()),
            Alliance = place < Strangers
                ? Alliances.ElementAtOrDefault(place % PlacesPerMember)
                : alliancesAbroad.ElementAtOrDefault(place % Strangers % PlacesPerMemberAbroad),
            Heroes = MakeTeam(place, day, tables.Find<JSCLeadUpgradeCfg>(level)!.team),
            Hours = (random.Next(24 * Hour), random.Next(Hour, 5 * Hour)),
        };
    }

    static int CountryOf(int place) => ChanceOf(place + Most).Next(1, 5);

    public int LevelOf(int place, int day) => 1 + place % Strangers * Highest(day) / Count;

    /// <summary>So many heroes of his, those of his line-up first. However many fight, together they have his power.</summary>
    public RobotHero[] MakeTeam(int place, int day, int count)
    {
        var level = LevelOf(place, day);
        return Train(Lineup(place, level, count), level, GoalOf(place, level));
    }

    /// <summary>Neighbouring seeds begin alike, so they are scattered first.</summary>
    static Random ChanceOf(int number) => new((int)BitOperations.Crc32C(0, (uint)number));

    double GoalOf(int place, int level)
    {
        var (least, most) = place < Strangers
            ? (others.leastPower / Hundredths, others.mostPower / Hundredths)
            : (others.leastAbroad / Hundredths, others.mostAbroad / Hundredths);
        return usual.PowerAt(level) * (least + (most - least) * ChanceOf(place + 2 * Most).NextDouble());
    }

    /// <summary>
    /// What the heroes have got beside levels, stars and gear makes them stronger alike. A player's power is partly that of his helpers,
    /// who don't fight; so is theirs.
    /// </summary>
    RobotHero[] Train(RobotHero[] heroes, int level, double goal)
    {
        var share = UsualPlayer.Between(helpsInFights, level);
        var times = goal / Math.Max(1, heroes.Sum(static hero => (double)hero.Power));
        return [.. heroes.Select(hero =>
        {
            var grown = (uint)(hero.Power * times);
            HeroStats.Strengthen(hero.Attributes, times > 1 ? 1 + (times - 1) * share : times);
            return hero with { Support = grown - Math.Min(grown, HeroStats.Power(hero.Attributes)) };
        })];
    }

    /// <summary>Whom somebody likes stays with him while his team grows; people of his own country before others.</summary>
    RobotHero[] Lineup(int place, int level, int count)
    {
        var (random, country, bestGrade) = (ChanceOf(place + 3 * Most), CountryOf(place), 3 + place % Strangers * levels / Count / 20);
        var chosen = heroes.Where(hero => hero.quatilyforshow <= bestGrade)
            .OrderByDescending(hero => hero.quatilyforshow + 4 * random.NextDouble() + (hero.country == country ? 2 : 0))
            .Take(count).ToArray();
        return [.. chosen.Select(hero => Grow(hero, random, level, (double)level / levels))];
    }

    RobotHero Grow(JSCHerosCfg hero, Random random, int level, double progress)
    {
        var heroLevel = (uint)Math.Max(1, level - random.Next(3));
        var room = highestStars.ElementAtOrDefault(hero.quatilyforshow - 1) - hero.star_level;
        var share = progress * (0.5 + 0.5 * random.NextDouble());
        var star = (uint)(hero.star_level + Math.Max(0, room) * share);
        var evolve = 1u;
        while (tables.Find<JSCHeroEvolveCfg>(hero.id * 100 + (int)evolve + 1)?.openLevel <= heroLevel) evolve++;
        return new(hero, heroLevel, star, evolve, HeroStats.Of(tables, hero, heroLevel, star, evolve), GearFor((uint)hero.id, heroLevel, progress),
            SoulsFor((uint)hero.id, heroLevel, progress));
    }

    /// <summary>A piece for every place that is open at the hero's level: the further the player, the finer.</summary>
    OwnedPiece[] GearFor(uint hero, uint level, double progress) =>
    [
        .. gear.Where(place => place.Key < EQUIP_TYPE.ET_LEFT || level >= treasuresFrom).Select(place => new OwnedPiece
        {
            Id = $"{hero}-{(int)place.Key}", Item = place.Value[Math.Min(place.Value.Length - 1, (int)((place.Value.Length + 1) * progress))], Hero = hero,
            Level = level, Refined = (uint)(level * (1 + progress) / LevelsPerRefinement),
        }),
    ];

    /// <summary>A whole suit of defense souls, once they are open.</summary>
    OwnedSoul[] SoulsFor(uint hero, uint level, double progress)
    {
        if (suits.Length == 0 || level < soulsFrom) return [];
        var stars = (uint)(MostSoulStars * progress * progress);
        return [.. suits[hero % (uint)suits.Length]
            .Select(soul => new OwnedSoul { Id = $"{hero}-soul{soul.item_type}", Item = (uint)soul.id, Hero = hero, Level = level / 2, Stars = stars })];
    }

    RobotAlliance MakeAlliance(int index)
    {
        string[] given = [.. words[GivenName]], unions = [.. words[Union]],
            flags = [.. tables.All<JSCUnionFlagCfg>().Values.OrderBy(static row => row.id).Select(static row => row.flag)];
        var name = given[index % given.Length] + unions[(index + index / given.Length) % unions.Length];      // the second round ends in other words
        return new((uint)index + 1, name, flags[index % flags.Length], 1 + (uint)(index % FirstLevels));
    }

    IEnumerable<string> Pairs(int first, int second) => words[first].SelectMany(_ => words[second], static (a, b) => a + b);
}
