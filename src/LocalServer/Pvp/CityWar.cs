using Bannerhall.Game;
using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.LocalServer;

/// <summary>The weekly war of the four countries over five cities.</summary>
sealed class CityWar : Feature
{
    const uint Won = 1, Marshal = 3, King = 1;
    const int Cities = 5, Rivals = 3, BetweenLooks = 60;
    const int LastBattle = 300;      // seconds that those have to finish who began in time
    const int BeforeCountries = 70247;      // the text before their names
    const int ScoreLetter = 45, CityLetter = 46, VictoryLetter = 47;

    CAMPFIGHT_OPEN_STATE Phase => CityWarRules.PhaseAt(Now);

    long WeekBegins => GameDay.WeekOf(Now);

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
        if (book.Week != 0 && !book.IsPaid && (book.Week != WeekBegins || Now >= book.At(CityWarRules.Peace) + LastBattle))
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

    CityWarArmy Army() => new(Current(), World);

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
        return Army().Find(player.Id) ?? throw new Refusal(Code.NeedsOffice);
    }

    void Need(CAMPFIGHT_OPEN_STATE phase) => Refuse.Unless(Phase == phase, Code.WrongPhase);

    /// <summary>Bonuses end with the war: nobody pays for one that he can't use any more.</summary>
    void NeedWarAhead() => Refuse.If(Phase == UNOPEN, Code.WrongPhase);

    uint Left(Player player) => (uint)Math.Max(0, Setting(Config.citywar_attempts) + player.CountryWar.Bought - player.CountryWar.Used);

    T Record<T>(Player player) where T : CityWarRecord, new()
    {
        var (own, army, war) = (Enlist(player), Army(), player.CountryWar);
        return new()
        {
            city = own.City, score = own.Score, fightTimes = war.Fights, buyFightTimes = war.Bought,
            remainTimes = Phase == FIGHTING ? Left(player) : 0, winStreak = war.Streak,
            resetEnemyTimes = (uint)Math.Max(0, Setting(Config.citywar_changes) - war.Changes),
            buffs = Bonuses(row => army.OwnBonus(own, row), forTeam: false), nationBuffs = Bonuses(row => army.TeamBonus(own, row), forTeam: true),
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
        return new() { stage = (uint)Phase, time = (uint)(ends.Select(Current().At).First(end => Now < end) - Now) };
    }

    /// <summary>A city belongs to whose soldiers have the most points there.</summary>
    [Route]
    Response13233 ShowCities(Request13233 ask, Player player)
    {
        var book = Current();
        var (army, country) = (Army(), player.Office.Country);
        var fighters = army.Fighters;
        return new()
        {
            fightStage = (uint)Phase,
            cityList = [.. Enumerable.Range(1, Cities).Select(city =>
            {
                var places = CityWarArmy.Places(fighters, (uint)city);
                return new Response13233.City
                {
                    city = (uint)city, nation = places[0].Score > 0 ? places[0].Country : 0,
                    memberCount = (uint)army.Soldiers.Count(soldier => soldier.City == city && soldier.Country == country),
                    flag = book.Flags.GetValueOrDefault($"{country}-{city}", (uint)CITY_SIGN_STATE.NORMAL),
                    rank = (uint)Array.FindIndex(places, place => place.Country == country) + 1,
                };
            })],
        };
    }

    [Route]
    Response13203 ShowCountry(Request13203 ask, Player player) => new() { teamList = Teams(team => team.Country == ask.nation) };

    [Route]
    Response13205 ShowCity(Request13205 ask, Player player) => new() { teamList = Teams(team => team.City == ask.city) };

    /// <summary>The highest official leads.</summary>
    CityTeamRecord[] Teams(Func<Soldier, bool> chosen)
    {
        var army = Army();
        var scores = army.Fighters.ToLookup(static soldier => (soldier.Country, soldier.City), static soldier => soldier.Score);
        return [.. army.Soldiers.Where(soldier => soldier.City > 0 && chosen(soldier)).GroupBy(static soldier => (soldier.Country, soldier.City))
            .Select(team => new CityTeamRecord
        {
            nation = team.Key.Country, city = team.Key.City, peakName = army.Face(team.MinBy(static soldier => soldier.Office)!.Id).Name,
            power = (uint)team.Sum(soldier => army.Face(soldier.Id).Power), score = (uint)scores[team.Key].Sum(static score => score),
        })];
    }

    [Route]
    Response13207 ShowMembers(Request13207 ask, Player player)
    {
        var army = Army();
        return new()
        {
            memberList = [.. army.Soldiers.Where(soldier => soldier.Country == ask.nation && (ask.city == 0 || soldier.City == ask.city)).Select(soldier =>
            {
                var face = army.Face(soldier.Id);
                return new Response13207.Member
                {
                    roleID = soldier.Id, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power, nation = soldier.Country,
                    officeType = soldier.Office, city = soldier.City,
                    score = soldier.Score, fightTimes = army.FightsOf(soldier), isRobot = face.IsRow ? 1u : 0,
                };
            })],
        };
    }

    [Route]
    Response13217 ShowRanking(Request13217 ask, Player player)
    {
        var army = Army();
        return new()
        {
            rankList = [.. army.Soldiers.OrderByDescending(static soldier => soldier.Score).Select((soldier, place) =>
            {
                var face = army.Face(soldier.Id);
                return new Response13217.Rank
                {
                    roleID = soldier.Id, rank = (uint)place + 1, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power,
                    nation = soldier.Country, officeType = soldier.Office,
                    city = soldier.City, score = soldier.Score, fightTimes = army.FightsOf(soldier),
                };
            })],
        };
    }

    [Route]
    void Join(Request13227 ask, Player player)
    {
        Need(FREE_JOIN);
        var (own, book) = (Enlist(player), Current());
        Refuse.Unless(ask.city is >= 1 and <= Cities, Code.BadRequest);
        Refuse.If(Army().Soldiers.Count(soldier => soldier.Country == own.Country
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
        var own = Army().Soldiers.Where(soldier => soldier.Country == player.Office.Country).ToArray();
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
        var army = Army();
        return rivals.TrueForAll(id => army.Find(id) is { } soldier && soldier.City == own.City && soldier.Country != own.Country);
    }

    /// <summary>Enemies in the same city: one who is stronger, an equal and a weaker one, as far as there are any.</summary>
    void Draw(Player player, Soldier own)
    {
        var army = Army();
        var enemies = army.Soldiers.Where(soldier => soldier.City == own.City && soldier.Country != own.Country)
            .Select(soldier => (soldier.Id, army.Face(soldier.Id).Power)).ToList();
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
        player.CountryWar.Rivals = [.. player.CountryWar.Rivals.OrderByDescending(id => army.Face(id).Power)];
    }

    CityEnemyRecord[] Offer(Player player)
    {
        var army = Army();
        return [.. player.CountryWar.Rivals.Select(army.Find).OfType<Soldier>().Select((soldier, place) =>
        {
            var face = army.Face(soldier.Id);
            return new CityEnemyRecord
            {
                roleID = soldier.Id, name = face.Name, icon = face.Icon, level = face.Level, power = face.Power, nation = soldier.Country, officeType = soldier.Office,
                difficulty = (uint)place + 1, isRobot = face.IsRow ? 1u : 0, buffs = Bonuses(row => army.OwnBonus(soldier, row), forTeam: false),
                nationBuffs = Bonuses(row => army.TeamBonus(soldier, row), forTeam: true),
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
        Refuse.If(isWon && Victories.IsImpossible(player.Power, Army().Face(rival).Power), Code.BadRequest);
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
        var theirs = Army().Find(rival)?.Office ?? 0;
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
        Refuse.If(Army().TeamBonus(own, row) >= row.limit, Code.BadRequest);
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
        var army = new CityWarArmy(book, World);
        Soldier[] fighters = [.. army.Fighters.OrderByDescending(static soldier => soldier.Score)];
        var cities = Enumerable.Range(1, Cities).Select(city => CityWarArmy.Places(fighters, (uint)city)).ToArray();
        var wins = Enumerable.Range(1, CityWarArmy.Countries)
            .Select(country => (Country: (uint)country,
            Points: Enumerable.Range(1, Cities).Where(city => cities[city - 1][0] is { Score: > 0 } best && best.Country == country)
            .Sum(city => World.Tables.Find<JSCCityCfg>(city)?.winPoint ?? 0)))
            .OrderByDescending(static entry => entry.Points).ToArray();
        for (var i = 0; i < fighters.Length; i++)
        {
            if (fighters[i] is not { Score: > 0 } soldier || !army.IsPerson(soldier.Id) || !World.Players.Exists(soldier.Id)) continue;
            var player = World.Players.Get(soldier.Id);
            if (World.Tables.All<JSCPersonalScoreRewardCfg>().Values.FirstOrDefault(row => row.min <= i + 1 && i + 1 <= row.max) is { } place)
                player.Send(World, ScoreLetter, Standing.Of(i + 1, soldier.Score),
                    ((uint)place.itemID1, (uint)place.itemNum1), ((uint)place.itemID2, (uint)place.itemNum2),
                    ((uint)place.itemID3, (uint)place.itemNum3), ((uint)place.itemID4, (uint)place.itemNum4));
            var rank = Array.FindIndex(cities[soldier.City - 1], entry => entry.Country == soldier.Country) + 1;
            if (World.Tables.Find<JSCCityRewardsCfg>((int)(soldier.City - 1) * CityWarArmy.Countries + rank) is { } city)
                player.Send(World, CityLetter, Standing.Of(rank, who: $"你在{CityName(soldier.City)}作战，{CountryName(soldier.Country)}在那里"),
                    ((uint)city.itemid, (uint)city.itemnum));
            // Equals share a place, as the ranking shows them; who has won nothing is last.
            var won = wins.First(entry => entry.Country == soldier.Country).Points;
            var victory = won == 0 ? CityWarArmy.Countries : wins.Count(entry => entry.Points > won) + 1;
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
