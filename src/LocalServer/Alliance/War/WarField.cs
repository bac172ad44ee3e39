using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The field of the alliance war: who has which city, how robots fight for them, and what clients see of it.</summary>
public static class WarField
{
    public const uint Bought = 1, Plundered = 2, Took = 3, Lost = 4, Fell = 5;      // rows of "citybattle_log"
    const int Round = 60, MostRounds = 40, FirstRounds = 250, Rests = 2 * 3600, ShownMembers = 16;
    const uint ServerId = 1;
    const int LossLetter = 56, BuildingNames = 1550;      // with the type, a row of "TextString"

    public static string KeyOfPlayer(uint id) => id == 0 ? "" : $"1:{ServerId}:{id}";
    public static string KeyOfAlliance(uint id) => id == 0 ? "" : $"1:{ServerId}:{id}";
    static string KeyOf(WarCity city, int type) => $"{KeyOfAlliance(city.Alliance)}#{type}";

    /// <summary>The last number of a key; 0 when it is none.</summary>
    public static uint IdIn(string? key) =>
        uint.TryParse(key?.Split('#')[0].Split(':')[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public static (WarCity City, WarBuilding Building, int Type)? Find(string? key, WarSeason season) =>
        key?.Split('#') is [_, var type] && int.TryParse(type, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number is >= 1 and <= 3
        && season.CityOf(IdIn(key)) is { } city ? (city, city.Buildings[number - 1], number) : null;

    /// <summary>This week's war; the first look at it gives out the cities.</summary>
    public static WarSeason Current(World world)
    {
        var (season, now) = (world.Shared<WarSeason>(), world.Clock.Now);
        // First of all: an alliance that is gone earns nothing, and may have gone before the last season ended.
        foreach (var city in season.Cities.Where(city => world.Shared<Alliances>().Find(city.Alliance, world) == null).ToList()) GiveUp(city, season, world);
        if (season.Begins != WarSeason.WeekOf(now))
        {
            Earn(season, season.Closes, world);
            Begin(season, world);
        }
        RestoreGuardians(season, world);
        // After a long silence the robots make up for some of it only.
        season.At = Math.Max(season.At, now - MostRounds * Round);
        for (; season.At + Round <= now; season.At += Round)
        {
            Earn(season, season.At, world);
            if (season.StateAt(season.At) == ZhengbaManager.ActivityState.open && !world.IsClosed(Function.AllianceWar)) Play(season, world);
        }
        Earn(season, now, world);
        return season;
    }

    /// <summary>Each morning the farmland belongs to its guardians again, except where a player holds out: there is always one to be fought.</summary>
    static void RestoreGuardians(WarSeason season, World world)
    {
        var today = Player.Today(world);
        if (season.GuardedDay == today) return;
        season.GuardedDay = today;
        Earn(season, world.Clock.Now - Player.SinceDayBegan(world), world);
        foreach (var farmland in season.Cities.Select(static city => city.Buildings[0]).Where(farmland => Person.Played(farmland.Holder, world) == null))
            (farmland.Holder, farmland.Guardian) = (0, WarBuilding.Full);
    }

    /// <summary>Adds up the income at its present rate.
    /// Whoever changes who holds what has looked at the season before, so the rate has held until now.</summary>
    static void Earn(WarSeason season, long until, World world)
    {
        var seconds = Math.Min(until, season.Closes) - Math.Max(season.EarnedUntil, season.Opens);
        season.EarnedUntil = Math.Max(season.EarnedUntil, until);
        if (seconds <= 0) return;
        var holders = season.Cities.SelectMany(static city => city.Buildings).Where(static building => building.Holder != 0)
            .Select(building => AllianceOf(building.Holder, world)?.Id ?? 0);
        foreach (var alliance in season.Cities.Select(static city => city.Alliance).Concat(holders).Where(static id => id != 0).Distinct())
            season.Earned[alliance] = season.Earned.GetValueOrDefault(alliance) + seconds * Income(alliance, season, world);
    }

    /// <summary>The city of an alliance that somebody plays for. It comes to the war whenever it likes.</summary>
    public static WarCity CityOf(Alliance alliance, WarSeason season, World world)
    {
        if (season.CityOf(alliance.Id) is { } city) return city;
        if (season.Cities.Count >= WarSeason.MostCities
            && season.Cities.FindLast(it => world.Shared<Alliances>()
            .Find(it.Alliance, world)!.Members.Keys.All(id => world.Robots.Find(id) != null)) is { } weakest)
            GiveUp(weakest, season, world);
        season.Cities.Add(city = new() { Alliance = alliance.Id });
        Tell(season, world);
        return city;
    }

    /// <summary>A city is no part of the war any more. Who held a building there has held it until now.</summary>
    static void GiveUp(WarCity city, WarSeason season, World world)
    {
        foreach (var building in city.Buildings) Leave(building, world);
        season.Cities.Remove(city);
    }

    public static void Visit(Alliance alliance, World world)
    {
        var season = world.Shared<WarSeason>();
        var before = season.At;
        if (Current(world).At != before) Tell(season, world);
    }

    /// <summary>The picture goes to everybody who has a city in it.</summary>
    public static void Tell(WarSeason season, World world)
    {
        var picture = Picture(season, world);
        foreach (var city in season.Cities)
            foreach (var player in world.Shared<Alliances>().Find(city.Alliance, world)?.Here(world) ?? []) player.Push("16862", picture);
    }

    /// <summary>All that clients show. They forget nothing by themselves, so a city that was given up is told once more, without a level,
    /// and who has left his alliance, without one.</summary>
    public static Response15850 Picture(WarSeason season, World world)
    {
        season.Told.UnionWith(season.Cities.Select(static city => city.Alliance));
        var alliances = season.Cities.Select(city => (City: city, Alliance: world.Shared<Alliances>().Find(city.Alliance, world)!)).ToList();
        var players = alliances.SelectMany(it => Shown(it.Alliance, season, world).Select(id => PlayerOf(id, it.Alliance, season, world))).ToList();
        players.AddRange(season.Leavers.Except(players.Select(static player => player.playerId))
            .Select(static id => new Response15850.AlliancePlayerInfo { index = KeyOfPlayer(id), playerId = id }).ToList());
        return new()
        {
            allianceInfoList = [.. alliances.Select(it => new Response15850.AllianceInfo
            {
                index = KeyOfAlliance(it.Alliance.Id), allianceId = it.Alliance.Id, allianceName = it.Alliance.Name, server = ServerId,
                country = CountryOf(it.Alliance.Leader, world), lv = LevelOf(it.City, world), curExp = it.City.Exp,
            })
                .Concat(season.Told.Where(id => season.CityOf(id) == null)
                .Select(static id => new Response15850.AllianceInfo { index = KeyOfAlliance(id), allianceId = id }))],
            buildingInfoList = [.. season.Cities.SelectMany(static city => city.Buildings.Select((building, i) => new Response15850.BuildingInfo
            {
                index = KeyOf(city, i + 1), buildingType = (uint)i + 1, playerIndex = KeyOfPlayer(building.Holder),
                curblood = building.Guardian, state = building.State,
            }))],
            alliancePlayerInfoList = [.. players],
        };
    }

    /// <summary>The strongest members by office, whoever holds a building, and those whom somebody plays.</summary>
    static IEnumerable<uint> Shown(Alliance alliance, WarSeason season, World world) =>
        alliance.Members.OrderBy(static member => member.Value.Office).Select(static member => member.Key)
        .Where((id, i) => i < ShownMembers || world.Robots.Find(id) == null || season.HeldBy(id) != null);

    static Response15850.AlliancePlayerInfo PlayerOf(uint id, Alliance alliance, WarSeason season, World world)
    {
        var (person, fighter, now) = (Person.Of(id, world), season.Fighter(id, world.Clock.Now), world.Clock.Now);
        return new()
        {
            index = KeyOfPlayer(id), allianceIndex = KeyOfAlliance(alliance.Id), playerId = id, playerLv = person.lv,
            playerName = person.name, power = person.power,
            belongAllianceId = alliance.Id, belongAllianceTitle = $"{alliance.Members[id].Office}", country = CountryOf(id, world), server = ServerId,
            vip = person.vipLv, icon = person.icon,
            blood = fighter.Blood, bloodLd = fighter.Stores,
            state = fighter.ProtectedUntil > now ? 3u : fighter.Blood > 0 ? 1u : fighter.Stores > 0 ? 2u : 4u,
        };
    }

    static uint CountryOf(uint id, World world) => world.Robots.Find(id)?.Country ?? world.Players.See(id).Office.Country;

    public static uint LevelOf(WarCity city, World world)
    {
        var levels = world.Tables.All<JSCCitybattleCityCfg>().Values.OrderBy(static row => row.id).ToList();
        return (uint)(levels.Find(row => city.Exp < row.need_exp) ?? levels[^1]).id;
    }

    /// <summary>What the alliance's buildings bring each of its members in an hour.</summary>
    public static int Income(uint alliance, WarSeason season, World world)
    {
        var members = world.Shared<Alliances>().Find(alliance, world)!.Members;
        return season.Cities.Sum(city =>
        {
            if (world.Tables.Find<JSCCitybattleCityAwardsCfg>((int)LevelOf(city, world)) is not { } row) return 0;
            int[] own = [row.junior_output, row.mid_output, row.senior_output],
                shared = [row.occupied_junior_output, row.occupied_mid_output, row.occupied_senior_output],
                won = [row.occupy_junior_add_output, row.occupy_mid_add_output, row.occupy_senior_add_output];
            return city.Buildings.Select((building, i) => building.State == WarBuilding.OfGuardian ? 0
                : (city.Alliance == alliance, members.ContainsKey(building.Holder)) switch
                {
                    (true, true) => own[i],
                    (true, false) => shared[i],
                    (false, true) => won[i],
                    _ => 0
                }).Sum();
        });
    }

    /// <summary>Knocks somebody out of the war for a while; what he held is free.</summary>
    public static void Beat(uint id, WarSeason season, World world)
    {
        var fighter = season.Fighter(id, world.Clock.Now);
        (fighter.Blood, fighter.HealsAt) = (0, world.Clock.Now + Rests);
        if (season.HeldBy(id) is not { } building) return;
        Leave(building, world);
        building.LeftBy = 0;      // he was driven out: whoever takes it has won something
    }

    /// <summary>A building is free again.</summary>
    public static void Leave(WarBuilding building, World world)
    {
        if (building.Holder != 0) building.LeftBy = AllianceOf(building.Holder, world)?.Id ?? 0;
        if (Person.Played(building.Holder, world) is { } holder) holder.CountHold(building, holder.CampaignDay, world);      // he may not have come today
        building.Holder = 0;
    }

    /// <summary>As letters name a building: 旗下的市集.</summary>
    public static string PlaceOf(WarCity city, int type, World world) =>
        $"{world.Shared<Alliances>().Find(city.Alliance, world)?.Name}的{world.Tables.Find<JSCTextStringCfg>(BuildingNames + type)?.value}";

    /// <summary>A building changes hands, and both sides read of it.</summary>
    public static void Take(WarCity city, int type, uint by, WarSeason season, World world, long now)
    {
        var (building, alliances) = (city.Buildings[type - 1], world.Shared<Alliances>());
        var taker = AllianceOf(by, world);
        if (building.Holder != 0 && AllianceOf(building.Holder, world) is { } loser)
        {
            season.Note(Lost, now, taker?.Name ?? "", loser.Members[building.Holder].Office, Person.Of(building.Holder, world).name, type);
            Person.Played(building.Holder, world)?.Report(world, LossLetter, $"{Person.Of(by, world).name}占了你在{PlaceOf(city, type, world)}。");
        }
        Leave(building, world);
        if (season.HeldBy(by) is { } before) Leave(before, world);      // nobody holds two
        (building.Holder, building.Since, building.Guardian) = (by, now, 0);
        season.Note(Took, now, taker?.Members[by].Office ?? Office.Member, Person.Of(by, world).name, alliances.Find(city.Alliance, world)!.Name, type);
    }

    static Alliance? AllianceOf(uint id, World world)
    {
        var alliances = world.Shared<Alliances>();
        var alliance = alliances.Find(world.Robots.Find(id) is { } robot ? alliances.Of(robot) : world.Players.See(id).Union.Id, world);
        return alliance?.Members.ContainsKey(id) == true ? alliance : null;
    }

    static void Begin(WarSeason season, World world)
    {
        var now = world.Clock.Now;
        foreach (var building in season.Cities.SelectMany(static city => city.Buildings)) Leave(building, world);
        (season.Begins, season.EarnedUntil) = (WarSeason.WeekOf(now), now);
        season.Fighters.Clear();
        season.Leavers.Clear();
        season.News.Clear();
        var experience = season.Cities.ToDictionary(static city => city.Alliance, static city => city.Exp);
        season.Cities.Clear();
        foreach (var alliance in world.Shared<Alliances>().Ranked(world).Take(WarSeason.FirstCities))
            season.Cities.Add(new() { Alliance = alliance.Id, Exp = experience.GetValueOrDefault(alliance.Id, alliance.Level * alliance.Level * 900) });
        // Nobody comes to an empty field.
        for (season.At = now - FirstRounds * Round; season.At < now; season.At += Round) Play(season, world);
    }

    /// <summary>One robot attacks something: a building of his own city or another's, or a member of another alliance.</summary>
    static void Play(WarSeason season, World world)
    {
        const int chanceOfDuel = 4, mostHurt = 5000;
        if (season.Cities.Count < 2) return;
        var random = world.Random;
        var home = season.Cities[random.Next(season.Cities.Count)];
        Robot[] robots = [.. world.Shared<Alliances>().Find(home.Alliance, world)!.Robots(world).Where(robot => season.HeldBy(robot.Id) == null)];
        if (robots.Length == 0) return;
        var robot = robots[random.Next(robots.Length)];
        season.Fighter(robot.Id, world.Clock.Now).Attacks++;
        var city = random.Next(2) == 0 ? home : season.Cities[random.Next(season.Cities.Count)];
        var members = world.Shared<Alliances>().Find(city.Alliance, world)!;
        if (city != home && random.Next(chanceOfDuel) == 0)
        {
            Robot[] others = [.. members.Robots(world)];
            if (others.Length > 0) Beat(others[random.Next(others.Length)].Id, season, world);
            return;
        }
        var type = random.Next(city.Buildings.Length) + 1;
        var building = city.Buildings[type - 1];
        if (building.State == WarBuilding.OfGuardian)
        {
            if (type == (int)BuildingType.nongtian) return;      // the farmland's are left to players
            building.Guardian -= Math.Min(building.Guardian, (uint)random.Next(mostHurt / 5, mostHurt));
            if (building.Guardian > 0) return;
        }
        else if (building.Holder != 0)
        {
            if (Person.Played(building.Holder, world)?.HasReached(Function.AllianceWar, world) == false) return;      // its level was raised: he can't defend it
            var isFriend = AllianceOf(building.Holder, world)?.Id == home.Alliance;
            if (isFriend || season.Fighter(building.Holder, world.Clock.Now).ProtectedUntil > world.Clock.Now) return;
            if (Person.Of(building.Holder, world).power > robot.Power * (0.6 + random.NextDouble())) return;
        }
        Take(city, type, robot.Id, season, world, Math.Max(season.At, Math.Min(season.Opens, world.Clock.Now)));
    }
}
