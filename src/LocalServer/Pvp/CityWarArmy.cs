using System.Numerics;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Somebody who holds an office. The city is 0 while he waits for his king's word.</summary>
sealed record Soldier(uint Id, uint Country, uint Office, uint City, uint Score);

/// <summary>
/// All who hold an office, as they stand in the war now. Nothing is kept of robots: where they are, how many points and which bonuses they have follows
/// from how much of the war is over. Who finds it too hard, or too easy, finds the numbers here.
/// </summary>
sealed class CityWarArmy(CityWarBook book, World world)
{
    public const int Countries = 4;

    Soldier[]? soldiers;

    public Soldier[] Soldiers => soldiers ??= Muster();

    public Soldier? Find(uint id) => Array.Find(Soldiers, soldier => soldier.Id == id);

    /// <summary>Whose points count: those of players where they have won the first of them, whatever has become of their offices since.</summary>
    public Soldier[] Fighters =>
    [
        .. Soldiers.Where(soldier => !book.Served.ContainsKey(soldier.Id)),
        .. book.Served.Select(it => new Soldier(it.Key, it.Value.Country, it.Value.Office, it.Value.City, book.Scores.GetValueOrDefault(it.Key))),
    ];

    /// <summary>The countries by their points in a city, the best first.</summary>
    public static (uint Country, long Score)[] Places(Soldier[] fighters, uint city) =>
        [.. Enumerable.Range(1, Countries)
            .Select(country => ((uint)country,
                fighters.Where(soldier => soldier.City == city && soldier.Country == country).Sum(static soldier => (long)soldier.Score)))
            .OrderByDescending(static place => place.Item2)];

    public bool IsPerson(uint id) => world.Tables.Find<JSCContestRobotCfg>((int)id) == null && world.Robots.Find(id) == null;

    public (string Name, string Icon, uint Level, uint Power, bool IsRow) Face(uint id)
    {
        if (world.Tables.Find<JSCContestRobotCfg>((int)id) is { } row) return (row.name, row.head, (uint)row.level, (uint)row.Power, true);
        var person = ArenaEntrant.Of(id, world);
        return (person.Name, person.Icon, person.Level, person.Power, false);
    }

    /// <summary>Robots are said to have won 20 points a fight, rounded up: who has any has fought.</summary>
    public uint FightsOf(Soldier soldier)
    {
        const uint points = 20;
        return IsPerson(soldier.Id) ? WarOf(soldier.Id).Fights : (soldier.Score + points - 1) / points;
    }

    public uint TeamBonus(Soldier member, JSCCityBuffCfg bonus) =>
        Math.Min((uint)Math.Max(0, bonus.limit),
            book.TeamBonuses.GetValueOrDefault($"{member.Country}-{member.City}-{bonus.id}") + BoughtByRobots(member.Country * 10 + member.City, bonus));

    public uint OwnBonus(Soldier soldier, JSCCityBuffCfg bonus) =>
        IsPerson(soldier.Id) ? WarOf(soldier.Id).Bonuses.GetValueOrDefault((uint)bonus.id) : BoughtByRobots(soldier.Id, bonus);

    /// <summary>What a player has done in this week's war. Who hasn't looked at it yet still has the last one's.</summary>
    CityWarState WarOf(uint player) => world.Players.See(player).CountryWar is { } war && war.Week == book.Week ? war : new();

    Soldier[] Muster()
    {
        var isWar = world.Clock.Now >= book.At(CityWarRules.War);
        var holders = OfficeSeats.Of(world).Holders;
        var strongest = holders.Values.Where(id => !IsPerson(id)).Max(id => (uint?)Face(id).Power) ?? 0;      // nobody loses points as a player grows
        return [.. holders.Select(held =>
        {
            var (country, office) = OfficeSeats.Parse(held.Key);
            var city = book.Cities.TryGetValue(held.Value, out var chosen) ? chosen : Usual(held.Value, isWar);
            if (isWar && city == 0) city = 1;
            return new Soldier(held.Value, country, office, city,
                book.Scores.TryGetValue(held.Value, out var score) ? score : IsPerson(held.Value) ? 0 : ScoreOf(held.Value, office, strongest));
        })];
    }

    /// <summary>Larger cities draw more people. Some wait for their king's word until the war begins.</summary>
    uint Usual(uint id, bool isWar)
    {
        if (IsPerson(id)) return 0;
        var chance = (int)(BitOperations.Crc32C(7, id) % 100);
        if (!isWar && chance % 5 == 0) return 0;
        var cities = world.Tables.All<JSCCityCfg>().Values.OrderBy(static row => row.id);
        return (uint)Lottery.Draw(cities, static row => row.maxPersonNum, all => chance * all / 100).id;
    }

    /// <summary>Robots fight all weekend. Who is strong wins more often, high officials get more for it, and some have luck.</summary>
    uint ScoreOf(uint id, uint office, uint strongest)
    {
        const int most = 600, offices = 7;
        const double byOffice = 0.3, byLuck = 0.3;
        var rank = 1 - (office - 1.0) / offices;
        return (uint)(most * Progress * Face(id).Power / Math.Max(1, strongest) * (1 - byOffice - byLuck + byOffice * rank + byLuck * Luck(id)));
    }

    /// <summary>Robots buy bonuses as the war goes on, for themselves and for their teams, and leave some for others to buy.</summary>
    /// <param name="buyer">A robot, or a team.</param>
    uint BoughtByRobots(uint buyer, JSCCityBuffCfg bonus)
    {
        const double most = 0.6;
        return (uint)(Math.Max(0, bonus.limit) * most * Luck(BitOperations.Crc32C(buyer, (uint)bonus.id)) * Progress);
    }

    /// <summary>How much of the war is over, from 0 to 1.</summary>
    double Progress
    {
        get
        {
            var (begins, ends) = (book.At(CityWarRules.War), book.At(CityWarRules.Peace));
            return Math.Clamp((world.Clock.Now - begins) / (double)(ends - begins), 0, 1);
        }
    }

    /// <summary>The same all week, from 0 to 1.</summary>
    double Luck(uint of)
    {
        const int steps = 1000;
        return BitOperations.Crc32C(of, (uint)(book.Week / GameDay.Length)) % steps / (double)steps;
    }
}
