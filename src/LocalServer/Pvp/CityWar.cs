using System.Numerics;
using System.Text.Json.Serialization;
using Bannerhall.Game;
using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.LocalServer;

/// <summary>The war of this week, for everybody. Who holds an office takes part.</summary>
public sealed class CityWarBook
{
    public long Week { get; set; }

    /// <summary>Where people were sent, or went, by their own choice or their king's; 0 for nowhere.</summary>
    public Dictionary<uint, uint> Cities { get; set; } = [];

    /// <summary>How much a country wants a city: "2-5".</summary>
    public Dictionary<string, uint> Flags { get; set; } = [];

    /// <summary>Bonuses of a whole team: "2-5-21".</summary>
    public Dictionary<string, uint> TeamBonuses { get; set; } = [];

    /// <summary>Points of players; robots need no book.</summary>
    public Dictionary<uint, uint> Scores { get; set; } = [];

    /// <summary>For whom these players have fought. They are paid for that, whatever has become of their offices since.</summary>
    public Dictionary<uint, WarService> Served { get; set; } = [];
    public bool IsPaid { get; set; }
}

public sealed record WarService(uint Country, uint Office, uint City);

public sealed class CityWarState
{
    public long Week { get; set; }
    public uint Fights { get; set; }
    public uint Streak { get; set; }

    /// <summary>Of today.</summary>
    public uint Used { get; set; }
    public uint Bought { get; set; }
    public uint Changes { get; set; }
    public Dictionary<uint, uint> Bonuses { get; set; } = [];

    /// <summary>On offer, the hardest first.</summary>
    public List<uint> Rivals { get; set; } = [];

    /// <summary>Whom the player fights now; 0 for nobody.</summary>
    public uint Rival { get; set; }
}

partial class Player
{
    public CityWarState CountryWar { get; set; } = new();

    /// <summary>The client knows that it may fight now, or that it may not.</summary>
    [JsonIgnore] internal bool KnowsOfCityFights { get; set; }
}

/// <summary>The weekly war of the four countries over five cities.</summary>
sealed class CityWar : Feature
{
    const uint Won = 1, Marshal = 3, King = 1;
    const int Countries = 4, Cities = 5, Rivals = 3, BetweenLooks = 60, Hour = 3600;
    const int LastBattle = 300;      // seconds that those have to finish who began in time
    const int BeforeCountries = 70247;      // the text before their names
    const int ScoreLetter = 45, CityLetter = 46, VictoryLetter = 47;

    CAMPFIGHT_OPEN_STATE Phase => CityWarRules.PhaseAt(Now);

    long WeekBegins => GameDay.WeekOf(Now);

    /// <param name="week">When it begins.</param>
    /// <param name="hour">One of <see cref="CityWarRules"/>.</param>
    static long At(long week, int hour) => GameDay.Midnight(week) + hour * Hour;

    public override void BeginDay(Player player) => (player.CountryWar.Used, player.CountryWar.Bought, player.CountryWar.Changes) = (0, 0, 0);

    /// <summary>Letters of a war that has ended meanwhile; and in time for who stays signed in.</summary>
    public override void Greet(Player player)
    {
        Current();
        player.KnowsOfCityFights = Phase == FIGHTING && player.OfficeRank > 0;      // the client asks by itself when it comes
        Always(BetweenLooks, () =>
        {
            Current();
            foreach (var online in World.Players.Online.Where(online => online.OfficeRank > 0 && online.KnowsOfCityFights != (Phase == FIGHTING)))
            {
                World.Watched(online).KnowsOfCityFights = !online.KnowsOfCityFights;
                Tell(online);
            }
        });
    }

    /// <summary>"citywar 3": time goes on to that phase of the war.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "citywar" || numbers[0] > 3) return false;
        while ((uint)Phase != numbers[0]) World.Clock.Advance(TimeSpan.FromHours(1));
        return true;
    }

    CityWarBook Current()
    {
        var book = World.Shared<CityWarBook>();
        if (book.Week != 0 && !book.IsPaid && (book.Week != WeekBegins || Now >= At(WeekBegins, CityWarRules.Peace) + LastBattle))
        {
            book.IsPaid = true;
            Pay(book);
        }
        if (book.Week == WeekBegins) return book;
        (book.Week, book.IsPaid) = (WeekBegins, false);
        book.Cities.Clear();
        book.Flags.Clear();
        book.TeamBonuses.Clear();
        book.Scores.Clear();
        book.Served.Clear();
        return book;
    }

    sealed record Soldier(uint Id, uint Country, uint Office, uint City, uint Score);

    /// <summary>All who hold an office, with where they are.</summary>
    Soldier[] Army(CityWarBook book)
    {
        var isWar = Now >= At(book.Week, CityWarRules.War);
        var holders = OfficeSeats.Of(World).Holders;
        var strongest = holders.Values.Where(id => !IsPerson(id)).Max(id => (uint?)Face(id).Power) ?? 0;      // nobody loses points as a player grows
        return [.. holders.Select(held =>
        {
            var (country, office) = OfficeSeats.Parse(held.Key);
            var city = book.Cities.TryGetValue(held.Value, out var chosen) ? chosen : Usual(held.Value, isWar);
            if (isWar && city == 0) city = 1;
            return new Soldier(held.Value, country, office, city,
                book.Scores.TryGetValue(held.Value, out var score) ? score : IsPerson(held.Value) ? 0 : ScoreOf(held.Value, office, strongest, book));
        })];
    }

    /// <summary>Larger cities draw more people. Some wait for their king's word until the war begins.</summary>
    uint Usual(uint id, bool isWar)
    {
        if (IsPerson(id)) return 0;
        var chance = (int)(BitOperations.Crc32C(7, id) % 100);
        if (!isWar && chance % 5 == 0) return 0;
        var cities = World.Tables.All<JSCCityCfg>().Values.OrderBy(static row => row.id);
        return (uint)Lottery.Draw(cities, static row => row.maxPersonNum, all => chance * all / 100).id;
    }

    /// <summary>Robots fight all weekend. Who is strong wins more often, high officials get more for it, and some have luck.</summary>
    uint ScoreOf(uint id, uint office, uint strongest, CityWarBook book)
    {
        const int most = 600, offices = 7;
        const double byOffice = 0.3, byLuck = 0.3;
        var rank = 1 - (office - 1.0) / offices;
        return (uint)(most * Progress(book) * Face(id).Power / Math.Max(1, strongest)
            * (1 - byOffice - byLuck + byOffice * rank + byLuck * Luck(id, book)));
    }

    /// <summary>How much of the war is over, from 0 to 1.</summary>
    double Progress(CityWarBook book)
    {
        var (begins, ends) = (At(book.Week, CityWarRules.War), At(book.Week, CityWarRules.Peace));
        return Math.Clamp((Now - begins) / (double)(ends - begins), 0, 1);
    }

    /// <summary>The same all week, from 0 to 1.</summary>
    static double Luck(uint of, CityWarBook book)
    {
        const int steps = 1000;
        return BitOperations.Crc32C(of, (uint)(book.Week / GameDay.Length)) % steps / (double)steps;
    }

    /// <summary>Robots buy bonuses as the war goes on, for themselves and for their teams, and leave some for others to buy.</summary>
    /// <param name="buyer">A robot, or a team.</param>
    uint BoughtByRobots(uint buyer, JSCCityBuffCfg bonus, CityWarBook book)
    {
        const double most = 0.6;
        return (uint)(Math.Max(0, bonus.limit) * most * Luck(BitOperations.Crc32C(buyer, (uint)bonus.id), book) * Progress(book));
    }

    uint TeamBonus(Soldier member, JSCCityBuffCfg bonus, CityWarBook book) =>
        Math.Min((uint)Math.Max(0, bonus.limit),
            book.TeamBonuses.GetValueOrDefault($"{member.Country}-{member.City}-{bonus.id}") + BoughtByRobots(member.Country * 10 + member.City, bonus, book));

    uint OwnBonus(Soldier soldier, JSCCityBuffCfg bonus, CityWarBook book) =>
        IsPerson(soldier.Id) ? WarOf(soldier.Id).Bonuses.GetValueOrDefault((uint)bonus.id) : BoughtByRobots(soldier.Id, bonus, book);

    /// <summary>What a player has done in this week's war. Who hasn't looked at it yet still has the last one's.</summary>
    CityWarState WarOf(uint player) => World.Players.See(player).CountryWar is { } war && war.Week == World.Shared<CityWarBook>().Week ? war : new();

    bool IsPerson(uint id) => World.Tables.Find<JSCContestRobotCfg>((int)id) == null && World.Robots.Find(id) == null;

    /// <summary>The player as a soldier of this week's war, which he begins without the fights and bonuses of the last one.</summary>
    Soldier Enlist(Player player)
    {
        Refuse.If(player.OfficeRank == 0, Code.NeedsOffice);
        var (book, war) = (Current(), player.CountryWar);
        if (war.Week != book.Week)
        {
            (war.Week, war.Fights, war.Streak, war.Rival) = (book.Week, 0, 0, 0);
            war.Bonuses.Clear();
            war.Rivals.Clear();
        }
        var own = Array.Find(Army(book), soldier => soldier.Id == player.Id);
        return own ?? throw new Refusal(Code.NeedsOffice);
    }

    void Need(CAMPFIGHT_OPEN_STATE phase) => Refuse.Unless(Phase == phase, Code.WrongPhase);

    /// <summary>Bonuses end with the war: nobody pays for one that he can't use any more.</summary>
    void NeedWarAhead() => Refuse.If(Phase == UNOPEN, Code.WrongPhase);

    uint Left(Player player) => (uint)Math.Max(0, Setting(Config.citywar_attempts) + player.CountryWar.Bought - player.CountryWar.Used);

    T Record<T>(Player player) where T : CityWarRecord, new()
    {
        var (own, book, war) = (Enlist(player), Current(), player.CountryWar);
        return new()
        {
            city = own.City, score = own.Score, fightTimes = war.Fights, buyFightTimes = war.Bought,
            remainTimes = Phase == FIGHTING ? Left(player) : 0, winStreak = war.Streak,
            resetEnemyTimes = (uint)Math.Max(0, Setting(Config.citywar_changes) - war.Changes),
            buffs = Bonuses(row => OwnBonus(own, row, book), forTeam: false),
            nationBuffs = Bonuses(row => TeamBonus(own, row, book), forTeam: true),
        };
    }

    CityBuffRecord[] Bonuses(Func<JSCCityBuffCfg, uint> count, bool forTeam) =>
        [.. World.Tables.All<JSCCityBuffCfg>().Values.Where(row => row.type == (forTeam ? 2 : 1))
            .Select(row => new CityBuffRecord { buffID = (uint)row.id, count = count(row) })];

    [Route]
    Response13201 ShowOwn(Request13201 ask, Player player) => Record<Response13201>(player);

    void Tell(Player player)
    {
        World.Watched(player);      // his war may begin with it
        player.Push(Record<Push13202>(player));
    }

    [Route]
    Response13223 ShowPhase(Request13223 ask, Player player)
    {
        int[] ends = [CityWarRules.Joining, CityWarRules.Staffing, CityWarRules.War, CityWarRules.Peace, 7 * 24 + CityWarRules.Joining];
        return new() { stage = (uint)Phase, time = (uint)(ends.Select(hour => At(WeekBegins, hour)).First(end => Now < end) - Now) };
    }

    /// <summary>A city belongs to whose soldiers have the most points there.</summary>
    [Route]
    Response13233 ShowCities(Request13233 ask, Player player)
    {
        var book = Current();
        var (army, country) = (Army(book), player.Office.Country);
        var fighters = Fighters(army, book);
        return new()
        {
            fightStage = (uint)Phase,
            cityList = [.. Enumerable.Range(1, Cities).Select(city =>
            {
                var places = Places(fighters, (uint)city);
                return new Response13233.City
                {
                    city = (uint)city, nation = places[0].Score > 0 ? places[0].Country : 0,
                    memberCount = (uint)army.Count(soldier => soldier.City == city && soldier.Country == country),
                    flag = book.Flags.GetValueOrDefault($"{country}-{city}", (uint)CITY_SIGN_STATE.NORMAL),
                    rank = (uint)Array.FindIndex(places, place => place.Country == country) + 1,
                };
            })],
        };
    }

    /// <summary>Points count where players have won the first of them, whatever has become of their offices since.</summary>
    static Soldier[] Fighters(Soldier[] army, CityWarBook book) =>
    [
        .. army.Where(soldier => !book.Served.ContainsKey(soldier.Id)),
        .. book.Served.Select(it => new Soldier(it.Key, it.Value.Country, it.Value.Office, it.Value.City, book.Scores.GetValueOrDefault(it.Key))),
    ];

    static (uint Country, long Score)[] Places(Soldier[] army, uint city) =>
        [.. Enumerable.Range(1, Countries)
            .Select(country => ((uint)country,
            army.Where(soldier => soldier.City == city && soldier.Country == country).Sum(static soldier => (long)soldier.Score)))
            .OrderByDescending(static place => place.Item2)];

    [Route]
    Response13203 ShowCountry(Request13203 ask, Player player) => new() { teamList = Teams(team => team.Country == ask.nation) };

    [Route]
    Response13205 ShowCity(Request13205 ask, Player player) => new() { teamList = Teams(team => team.City == ask.city) };

    /// <summary>The highest official leads.</summary>
    CityTeamRecord[] Teams(Func<Soldier, bool> chosen)
    {
        var army = Army(Current());
        var scores = Fighters(army, Current()).ToLookup(static soldier => (soldier.Country, soldier.City), static soldier => soldier.Score);
        return [.. army.Where(soldier => soldier.City > 0 && chosen(soldier)).GroupBy(static soldier => (soldier.Country, soldier.City))
            .Select(team => new CityTeamRecord
        {
            nation = team.Key.Country, city = team.Key.City, peakName = Face(team.MinBy(static soldier => soldier.Office)!.Id).Name,
            power = (uint)team.Sum(soldier => Face(soldier.Id).Power), score = (uint)scores[team.Key].Sum(static score => score),
        })];
    }

    (string Name, string Icon, uint Level, uint Power, bool IsRow) Face(uint id)
    {
        if (World.Tables.Find<JSCContestRobotCfg>((int)id) is { } row) return (row.name, row.head, (uint)row.level, (uint)row.Power, true);
        var person = ArenaEntrant.Of(id, World);
        return (person.Name, person.Icon, person.Level, person.Power, false);
    }

    [Route]
    Response13207 ShowMembers(Request13207 ask, Player player) => new()
    {
        memberList = [.. Army(Current()).Where(soldier => soldier.Country == ask.nation && (ask.city == 0 || soldier.City == ask.city)).Select(soldier =>
        {
            var face = Face(soldier.Id);
            return new Response13207.Member
            {
                roleID = soldier.Id, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power, nation = soldier.Country,
                officeType = soldier.Office, city = soldier.City,
                score = soldier.Score, fightTimes = FightsOf(soldier), isRobot = face.IsRow ? 1u : 0,
            };
        })],
    };

    // nobody has points from no fight
    uint FightsOf(Soldier soldier) => IsPerson(soldier.Id) ? WarOf(soldier.Id).Fights : (soldier.Score + 19) / 20;

    [Route]
    Response13217 ShowRanking(Request13217 ask, Player player) => new()
    {
        rankList = [.. Army(Current()).OrderByDescending(static soldier => soldier.Score).Select((soldier, place) =>
        {
            var face = Face(soldier.Id);
            return new Response13217.Rank
            {
                roleID = soldier.Id, rank = (uint)place + 1, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power,
                nation = soldier.Country, officeType = soldier.Office,
                city = soldier.City, score = soldier.Score, fightTimes = FightsOf(soldier),
            };
        })],
    };

    [Route]
    void Join(Request13227 ask, Player player)
    {
        Need(FREE_JOIN);
        var (own, book) = (Enlist(player), Current());
        Refuse.Unless(ask.city is >= 1 and <= Cities, Code.BadRequest);
        Refuse.If(Army(book).Count(soldier => soldier.Country == own.Country
            && soldier.City == ask.city) >= World.Tables.Find<JSCCityCfg>((int)ask.city)!.maxPersonNum, Code.CityIsFull);
        book.Cities[player.Id] = ask.city;
        Tell(player);
    }

    [Route]
    void Leave(Request13229 ask, Player player)
    {
        Need(FREE_JOIN);
        Current().Cities[player.Id] = 0;
        Tell(player);
    }

    /// <summary>The three highest officials say how much a city is wanted.</summary>
    [Route]
    void Mark(Request13231 ask, Player player)
    {
        Need(FREE_JOIN);
        Refuse.If(player.OfficeRank is 0 or > Marshal, Code.OnlyMarshals);
        Refuse.If(ask.city is 0 or > Cities || ask.flag > (uint)CITY_SIGN_STATE.IMPORT, Code.BadRequest);
        Current().Flags[$"{player.Office.Country}-{ask.city}"] = ask.flag;
    }

    [Route]
    void Staff(Request13209 ask, Player player)
    {
        Need(ALLOCATION);
        Refuse.If(player.OfficeRank != King, Code.OnlyMarshals);
        var (book, sent) = (Current(), (ask.roleList ?? []).ToHashSet());
        Refuse.If(ask.city is 0 or > Cities || sent.Count > World.Tables.Find<JSCCityCfg>((int)ask.city)!.maxPersonNum, Code.BadRequest);
        var own = Army(book).Where(soldier => soldier.Country == player.Office.Country).ToArray();
        Refuse.Unless(sent.IsSubsetOf(own.Select(static soldier => soldier.Id)), Code.BadRequest);
        foreach (var soldier in own)
            if (sent.Contains(soldier.Id)) book.Cities[soldier.Id] = ask.city;
            else if (soldier.City == ask.city) book.Cities[soldier.Id] = 0;
        TellCountry(player.Office.Country);
    }

    /// <summary>Somebody has decided for all who serve his country.</summary>
    void TellCountry(uint country)
    {
        foreach (var soldier in World.Players.Online.Where(online => online.OfficeRank > 0 && online.Office.Country == country).ToArray()) Tell(soldier);
    }

    [Route]
    Response13235 ShowRivals(Request13235 ask, Player player)
    {
        Need(FIGHTING);
        var own = Enlist(player);
        if (player.CountryWar.Rivals.Count == 0 || !AreEnemies(player.CountryWar.Rivals, own)) Draw(player, own);
        return new() { enemyList = Offer(player) };
    }

    [Route]
    Response13211 ChangeRivals(Request13211 ask, Player player)
    {
        Need(FIGHTING);
        var own = Enlist(player);
        Refuse.If(player.CountryWar.Changes >= Setting(Config.citywar_changes), Code.NoEntriesLeft);
        player.CountryWar.Changes++;
        Draw(player, own);
        Tell(player);
        return new() { enemyList = Offer(player) };
    }

    /// <summary>Offices change hands in the war, too: a rival may have lost his, or the player serve his country now.</summary>
    bool AreEnemies(List<uint> rivals, Soldier own)
    {
        var army = Army(Current());
        return rivals.TrueForAll(id => Array.Exists(army, soldier => soldier.Id == id && soldier.City == own.City && soldier.Country != own.Country));
    }

    /// <summary>Enemies in the same city: one who is stronger, an equal and a weaker one, as far as there are any.</summary>
    void Draw(Player player, Soldier own)
    {
        var enemies = Army(Current()).Where(soldier => soldier.City == own.City && soldier.Country != own.Country)
            .Select(soldier => (soldier.Id, Face(soldier.Id).Power)).ToList();
        if (enemies.FindAll(enemy => !player.CountryWar.Rivals.Contains(enemy.Id)) is { Count: >= Rivals } others) enemies = others;      // new faces
        player.CountryWar.Rivals = [];
        foreach (var share in new[] { 1.2, 0.9, 0.6 })
        {
            var near = enemies.OrderBy(enemy => Math.Abs(enemy.Power - player.Power * share)).Take(6).ToArray();
            if (near.Length == 0) break;
            var chosen = near[Random.Next(near.Length)];
            enemies.Remove(chosen);
            player.CountryWar.Rivals.Add(chosen.Id);
        }
        player.CountryWar.Rivals = [.. player.CountryWar.Rivals.OrderByDescending(id => Face(id).Power)];
    }

    CityEnemyRecord[] Offer(Player player)
    {
        var book = Current();
        var army = Army(book).ToLookup(static soldier => soldier.Id);
        return [.. player.CountryWar.Rivals.Where(army.Contains).Select((id, place) =>
        {
            var (soldier, face) = (army[id].First(), Face(id));
            return new CityEnemyRecord
            {
                roleID = id, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power, nation = soldier.Country, officeType = soldier.Office,
                difficulty = (uint)place + 1, isRobot = face.IsRow ? 1u : 0, buffs = Bonuses(row => OwnBonus(soldier, row, book), forTeam: false),
                nationBuffs = Bonuses(row => TeamBonus(soldier, row, book), forTeam: true),
            };
        })];
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_CampFight) return null;
        Need(FIGHTING);
        var (own, book) = (Enlist(player), Current());
        var rival = ask.optParams?.enemyID ?? 0;
        Refuse.Unless(player.CountryWar.Rivals.Contains(rival), Code.BadRequest);
        Refuse.If(Left(player) == 0, Code.NoEntriesLeft);
        // Nobody is paid for going over to the winners.
        if (book.Scores.GetValueOrDefault(player.Id) == 0) book.Served[player.Id] = new(own.Country, own.Office, own.City);
        player.CountryWar.Used++;
        player.CountryWar.Fights++;
        player.CountryWar.Rival = rival;
        Tell(player);
        return null;
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_CampFight || player.CountryWar.Rival == 0) return null;
        var (war, rival, book) = (player.CountryWar, player.CountryWar.Rival, Current());
        war.Rival = 0;
        var isWon = result.battleState == Won;
        Refuse.If(isWon && Victories.IsImpossible(player.Power, Face(rival).Power), Code.BadRequest);
        var points = isWon ? PointsFor(rival, player, book) : 0;
        war.Streak = isWon ? war.Streak + 1 : 0;
        book.Scores[player.Id] = book.Scores.GetValueOrDefault(player.Id) + points;
        if (isWon) war.Rivals.Clear();      // the next three come when he looks
        if (player.OfficeRank != 0) Tell(player);
        if (!isWon) return null;
        player.Add(ItemData.SALARY, points);
        player.Add(ItemData.COPPERID, 500 * points);
        return new() { itemList = [new() { itemID = ItemData.SALARY, itemNum = points }, new() { itemID = ItemData.COPPERID, itemNum = 500 * points }] };
    }

    /// <summary>The harder the opponent, and the higher both offices, the more.</summary>
    uint PointsFor(uint rival, Player player, CityWarBook book)
    {
        var points = Setting(player.CountryWar.Rivals.IndexOf(rival) switch
        {
            0 => Config.citywar_points_hard, 1 => Config.citywar_points_middle, _ => Config.citywar_points_easy,
        });
        var theirs = Array.Find(Army(book), soldier => soldier.Id == rival)?.Office ?? 0;
        return (uint)(points * (1 + (BonusOf(player.OfficeRank) + BonusOf(theirs)) * 0.0001f));
    }

    int BonusOf(uint office) => office == 0 ? 0 : Setting(Config.citywar_office_1 + 1 - (int)office);

    [Route]
    void BuyOwnBonus(Request13213 ask, Player player)
    {
        NeedWarAhead();
        Enlist(player);
        var row = Bonus(ask.buffID, forTeam: false);
        var count = player.CountryWar.Bonuses.GetValueOrDefault(ask.buffID);
        Refuse.If(count >= row.limit, Code.BadRequest);
        player.Spend(ItemData.GOLD, (uint)row.itemnum);
        player.CountryWar.Bonuses[ask.buffID] = count + 1;
        Tell(player);
    }

    [Route]
    void BuyTeamBonus(Request13215 ask, Player player)
    {
        NeedWarAhead();
        var (own, book, row) = (Enlist(player), Current(), Bonus(ask.buffID, forTeam: true));
        Refuse.If(own.City == 0, Code.NeedsCity);
        var key = $"{own.Country}-{own.City}-{ask.buffID}";
        Refuse.If(TeamBonus(own, row, book) >= row.limit, Code.BadRequest);
        player.Spend(ItemData.GOLD, (uint)row.itemnum);
        book.TeamBonuses[key] = book.TeamBonuses.GetValueOrDefault(key) + 1;
        TellCountry(own.Country);
    }

    JSCCityBuffCfg Bonus(uint id, bool forTeam) =>
        World.Tables.Find<JSCCityBuffCfg>((int)id) is { } row && row.type == (forTeam ? 2 : 1) ? row : throw new Refusal(Code.BadRequest);

    [Route]
    void BuyBattle(Request13225 ask, Player player)
    {
        Need(FIGHTING);
        Enlist(player);
        Refuse.If(Left(player) > 0, Code.BadRequest);
        player.Spend(ItemData.GOLD, (uint)Setting(Config.citywar_attempt_cost) * (player.CountryWar.Bought / 2 + 1));
        player.CountryWar.Bought++;
        Tell(player);
    }

    string CountryName(uint country) => World.Tables.Find<JSCTextStringCfg>(BeforeCountries + (int)country)?.value ?? "";
    string CityName(uint city) => World.Tables.Find<JSCTextStringCfg>(CityWarRules.CityText((CITY_ID)city))?.value ?? "";

    /// <summary>By places, by cities and by countries, for the players among the soldiers.</summary>
    void Pay(CityWarBook book)
    {
        Soldier[] army = [.. Fighters(Army(book), book).OrderByDescending(static soldier => soldier.Score)];
        var cities = Enumerable.Range(1, Cities).Select(city => Places(army, (uint)city)).ToArray();
        var wins = Enumerable.Range(1, Countries)
            .Select(country => (Country: (uint)country,
            Points: Enumerable.Range(1, Cities).Where(city => cities[city - 1][0] is { Score: > 0 } best && best.Country == country)
            .Sum(city => World.Tables.Find<JSCCityCfg>(city)?.winPoint ?? 0)))
            .OrderByDescending(static entry => entry.Points).ToArray();
        for (var i = 0; i < army.Length; i++)
        {
            if (army[i] is not { Score: > 0 } soldier || !IsPerson(soldier.Id) || !World.Players.Exists(soldier.Id)) continue;
            var player = World.Players.Get(soldier.Id);
            if (World.Tables.All<JSCPersonalScoreRewardCfg>().Values.FirstOrDefault(row => row.min <= i + 1 && i + 1 <= row.max) is { } place)
                player.Send(World, ScoreLetter, Standing.Of(i + 1, soldier.Score),
                    ((uint)place.itemID1, (uint)place.itemNum1), ((uint)place.itemID2, (uint)place.itemNum2),
                    ((uint)place.itemID3, (uint)place.itemNum3), ((uint)place.itemID4, (uint)place.itemNum4));
            var rank = Array.FindIndex(cities[soldier.City - 1], entry => entry.Country == soldier.Country) + 1;
            if (World.Tables.Find<JSCCityRewardsCfg>((int)(soldier.City - 1) * Countries + rank) is { } city)
                player.Send(World, CityLetter, Standing.Of(rank, who: $"你在{CityName(soldier.City)}作战，{CountryName(soldier.Country)}在那里"),
                    ((uint)city.itemid, (uint)city.itemnum));
            // Equals share a place, as the ranking shows them; who has won nothing is last.
            var won = wins.First(entry => entry.Country == soldier.Country).Points;
            var victory = won == 0 ? Countries : wins.Count(entry => entry.Points > won) + 1;
            if (World.Tables.All<JSCWinScoreRewardCfg>().Values.FirstOrDefault(row => row.Rank == victory) is { } win)
                player.Send(World, VictoryLetter, Standing.Of(victory, won, CountryName(soldier.Country)),
                    ((uint)win.Item1_ID, (uint)win.Item1_Num), ((uint)win.Item2_ID, (uint)win.Item2_Num),
                    ((uint)win.Item3_ID, (uint)win.Item3_Num), ((uint)win.Item4_ID, (uint)win.Item4_Num));
        }
    }
}

static partial class Code
{
    public const uint NeedsOffice = 13201;
    public const uint WrongPhase = 13202;
    public const uint CityIsFull = 13203;
    public const uint OnlyMarshals = 13204;
    public const uint NeedsCity = 13205;
}
