using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The offices of the four countries. Who beats the holder of the next higher one takes his seat.</summary>
sealed class CountryOffices : Feature
{
    const uint Won = 1, Highest = 1, Lowest = 7, Named = 3;      // lower offices have too many holders to name them
    const int Rivals = 4, MostInLog = 20, Hour = 3600;

    OfficeSeats Seats => OfficeSeats.Of(World);

    public override void BeginDay(Player player)
    {
        (player.Office.Fights, player.Office.Bought) = (0, 0);
        Count(player);
    }

    public override void Greet(Player player)
    {
        BeChallenged(player);
        Count(player);
        ShowLog(player);
    }

    /// <summary>"office 2 5": the player takes a seat of that office in that country.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "office") return false;
        if (Seats.In(numbers[0], numbers[1]).FirstOrDefault() is not { Seat: { } seat }) return false;
        Sit(player, seat);
        return true;
    }

    void Count(Player player) =>
        player.Push(new Push10018 { records = [new() { key = "fightTimes", value = Left(player) },
            new() { key = "fightBuyTimes", value = player.Office.Bought }] });

    uint Left(Player player) => (uint)Math.Max(0, Setting(Config.office_attempts) + player.Office.Bought - player.Office.Fights);

    [Route]
    Response13101 ShowHolders(Request13101 ask, Player player) => new()
    {
        nationList = [.. Enumerable.Range(1, 4).Select(static country => (uint)country).Where(country => ask.nation == 0 || ask.nation == country)
            .Select(country => new Response13101.Nation
        {
            nationType = country,
            officeList =
                [.. Enumerable.Range(1, (int)Named).SelectMany(office => Seats.In(country, (uint)office)).Select(held => Record(held.Seat, held.Holder))],
        })],
    };

    OfficeRecord Record(string seat, uint holder)
    {
        var (country, office) = OfficeSeats.Parse(seat);
        var record = new OfficeRecord { roleID = holder, nation = country, officeType = office, office = seat, isRealMan = 1 };
        if (World.Tables.Find<JSCContestRobotCfg>((int)holder) is { } row)
        {
            record.name = row.name;
            record.lv = (uint)row.level;
            record.vipLv = (uint)row.viplv;
            record.power = (uint)row.Power;
            record.icon = row.head;
            record.isRealMan = 0;
            return record;
        }
        var person = ArenaEntrant.Of(holder, World);
        (record.name, record.lv, record.power, record.icon) = (person.Name, person.Level, person.Power, person.Icon);
        record.vipLv = World.Robots.Find(holder)?.VipLevel ?? World.Players.See(holder).VipLevel;
        return record;
    }

    [Route]
    Response13103 ShowRivals(Request13103 ask, Player player)
    {
        Refuse.If(ask.nation is 0 or > 4, Code.BadRequest);
        if (ask.state == 2) Seen(player);
        if (ask.officeType != player.OfficeRank) return new() { officeList = [.. Some(ask.nation, [ask.officeType], Rivals, player)] };
        var own = player.Office.Country == ask.nation ? player.OfficeRank : 0;
        List<OfficeRecord> rivals = [];
        // Whom he may follow in office. Where nobody is, his equals, then everybody below: they only pay.
        rivals.AddRange(Some(ask.nation, Next(own), Rivals, player));
        if (rivals.Count > 0) return new() { officeList = [.. rivals] };
        for (var office = own; office is > 0 and <= Lowest && rivals.Count < Rivals; office++)
            rivals.AddRange(Some(ask.nation, [office], Rivals - rivals.Count, player));
        return new() { officeList = [.. rivals] };
    }

    IEnumerable<OfficeRecord> Some(uint country, uint[] offices, int count, Player player)
    {
        var held = offices.SelectMany(office => Seats.In(country, office)).Where(held => held.Holder != player.Id).ToArray();
        Random.Shuffle(held);
        var shown = held.Take(count).ToList();
        foreach (var (seat, holder) in shown) player.Office.Shown[seat] = holder;
        return shown.Select(held => Record(held.Seat, held.Holder));
    }

    /// <summary>The offices that somebody may rise to.</summary>
    static uint[] Next(uint own) => own switch { 0 => [Lowest], Highest => [], 2 or 3 => [Highest], 4 => [2, 3], _ => [own - 1] };

    /// <summary>News lasts until the player looks.</summary>
    void Seen(Player player)
    {
        if (!player.Office.HasNews) return;
        player.Office.HasNews = false;
        ShowLog(player);
    }

    void ShowLog(Player player) => player.Push(new Push13102
    {
        redPoint = player.Office.HasNews ? 1u : 0, nation = player.Office.Country, officeType = player.OfficeRank,
        logList = [.. player.Office.Log.Select(fight =>
        {
            var ((country, office), rival) = (OfficeSeats.Parse(fight.Seat), Record(fight.Seat, fight.Rival));
            return new Push13102.Log
            {
                rivalID = rival.roleID, officeChange = office, nation = country, isWin = fight.IsWon ? 1u : 0, isChanged = fight.IsChanged ? 1u : 0,
                battleTime = (uint)fight.At,
                rivalName = rival.name, rivalPower = rival.power, rivalLv = rival.lv, rivalVipLv = rival.vipLv, rivalIcon = rival.icon,
                rivalOffice = fight.RivalOffice,
            };
        })],
    });

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Fightfor) return null;
        var (state, seat) = (player.Office, ask.optParams?.office ?? "");
        var (country, office) = OfficeSeats.Parse(seat);
        Refuse.If(!player.HasOpened(Function.Offices, World), Code.StageIsLocked);
        Refuse.Unless(Seats.Holders.TryGetValue(seat, out var holder) && holder != player.Id, Code.BadRequest);
        Refuse.If(state.Shown.GetValueOrDefault(seat, holder) != holder, Code.TargetIsGone);      // somebody else has taken the seat since
        Refuse.Unless(state.Country == 0 || state.Country == country, Code.OtherCountry);
        Refuse.If(office < player.OfficeRank && !Next(player.OfficeRank).Contains(office) || player.OfficeRank == 0 && office != Lowest, Code.OfficeOutOfReach);
        Refuse.If(Left(player) == 0, Code.NoEntriesLeft);
        state.Fights++;
        (state.Wanted, state.Rival) = (seat, holder);
        Count(player);
        return null;
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Fightfor || player.Office.Wanted == "") return null;
        var state = player.Office;
        var (seat, rival) = (state.Wanted, state.Rival);
        (state.Wanted, state.Rival) = ("", 0);
        var isWon = result.battleState == Won;
        Refuse.If(isWon && Victories.IsImpossible(player.Power, Record(seat, rival).power), Code.BadRequest);
        var (_, office) = OfficeSeats.Parse(seat);
        var isFirst = Seats.Holders[seat] == rival;
        var isTaken = isWon && isFirst && (player.OfficeRank == 0 || office < player.OfficeRank);
        Remember(player, new() { Seat = seat, Rival = rival, RivalOffice = office, IsWon = isWon, IsChanged = isTaken, At = Now });
        if (isTaken) Sit(player, seat);
        else if (!isWon && isFirst && Person(rival) is { } holder) WasChallenged(holder, seat, player, isLost: false);
        ShowLog(player);
        if (!isWon) return null;
        if (!isFirst) GiveBack(player);
        var (salary, exp) = ((uint)Row(office).Winreward, 10 + player.Level);
        player.Add(ItemData.SALARY, salary);
        player.Gain(exp, World);
        return new() { roleExp = exp, itemList = [new() { itemID = ItemData.SALARY, itemNum = salary }] };
    }

    /// <summary>Somebody else was faster: that costs no fight.</summary>
    void GiveBack(Player player)
    {
        if (player.Office.Fights == 0) return;      // a new day has given it back
        player.Office.Fights--;
        Count(player);
    }

    /// <summary>Whoever had the seat takes the player's old one, if there is one.</summary>
    void Sit(Player player, string seat)
    {
        Settle(player);
        var (state, before) = (player.Office, Seats.Holders[seat]);
        var former = state.Country;
        if (state.Seat != "") Seats.Holders[state.Seat] = before;
        if (Person(before) is { } person)
        {
            Settle(person);
            person.Office.Seat = state.Seat;
            Tell(person);
            WasChallenged(person, seat, player, isLost: true);
        }
        Seats.Holders[seat] = player.Id;
        (state.Seat, state.PaidUntil) = (seat, Now);
        if (state.AttackedAt <= Now) state.AttackedAt = Now + NextAttack();
        Tell(player);
        if (player.OfficeRank <= Announcements.LastOffice) World.Announce(Announcements.NewOffice, player.Name, Row(player.OfficeRank).OfficeName);
        if (state.Country != former) Chats.TellTalk(Chats.SaidIn(state.Country, World), player);
    }

    /// <summary>Who holds a seat hears of everybody who came for it.</summary>
    void WasChallenged(Player holder, string seat, Player by, bool isLost)
    {
        Remember(holder, new() { Seat = seat, Rival = by.Id, RivalOffice = by.OfficeRank, IsWon = !isLost, IsChanged = isLost, At = Now });
        holder.Office.HasNews = true;
        ShowLog(holder);
    }

    static void Tell(Player player)
    {
        player.Tell("fightNation", player.Office.Country);
        player.Tell("fightOfficeType", player.OfficeRank);
    }

    Player? Person(uint id) => World.Tables.Find<JSCContestRobotCfg>((int)id) == null ? LocalServer.Person.Played(id, World) : null;

    static void Remember(Player player, OfficeFight fight)
    {
        player.Office.Log.Insert(0, fight);
        if (player.Office.Log.Count > MostInLog) player.Office.Log.RemoveAt(MostInLog);
    }

    [Route]
    void Resign(Request13105 ask, Player player)
    {
        Refuse.If(player.Office.Seat == "", Code.BadRequest);
        Settle(player);
        Seats.Holders[player.Office.Seat] = Successor(player.Office.Country);
        player.Office.Seat = "";
        Tell(player);
    }

    /// <summary>Somebody of the country who holds nothing yet.</summary>
    uint Successor(uint country) => World.Robots.ByPower.First(Unseated(country)).Id;

    Func<Robot, bool> Unseated(uint country)
    {
        var seated = Seats.Holders.Values.ToHashSet();
        return robot => robot.Country == country && !seated.Contains(robot.Id);
    }

    [Route]
    void BuyFight(Request13107 ask, Player player)
    {
        Refuse.If(Left(player) > 0, Code.BadRequest);
        player.Spend(ItemData.GOLD, (uint)Setting(Config.office_attempt_cost) * (player.Office.Bought + 1));
        player.Office.Bought++;
        Count(player);
    }

    [Route]
    void PaySalary(Request13109 ask, Player player) => Settle(player);

    /// <summary>Pays for the time in office so far, to the full point.</summary>
    void Settle(Player player)
    {
        var state = player.Office;
        if (state.Seat == "") return;
        var salary = Row(player.OfficeRank).Salary;
        var earned = (Now - state.PaidUntil) * salary / GameDay.Length;
        if (earned <= 0) return;
        state.PaidUntil += earned * GameDay.Length / salary;
        player.Add(ItemData.SALARY, (uint)earned);
    }

    /// <summary>Somebody from below has come for the player's seat since the last look.</summary>
    void BeChallenged(Player player)
    {
        var state = player.Office;
        if (state.Seat == "") return;
        if (!player.HasOpened(Function.Offices, World)) state.AttackedAt = Now + NextAttack();      // nobody makes up for it once they open
        if (state.AttackedAt > Now) return;
        var (country, office) = OfficeSeats.Parse(state.Seat);
        var below = office == Lowest
            ? World.Robots.Near(player.Level).Where(Unseated(country)).Take(5).Select(static robot => ("", robot.Id)).ToArray()
            : [.. Enumerable.Range((int)office + 1, (int)(Lowest - office))
            .Select(lower => Seats.In(country, (uint)lower).Where(held => World.Robots.Find(held.Holder) != null).ToArray())
            .First(static held => held.Length > 0)];
        var (seat, rival) = below[Random.Next(below.Length)];
        var (theirs, own) = (Math.Pow(World.Robots.Find(rival)!.Power, 2), Math.Pow(player.Power + 1.0, 2));
        var isLost = Random.NextDouble() * (theirs + own) < theirs;
        Remember(player,
            new()
            {
                Seat = state.Seat, Rival = rival, RivalOffice = OfficeSeats.Parse(seat).Office, IsWon = !isLost, IsChanged = isLost, At = state.AttackedAt
            });
        (state.HasNews, state.AttackedAt) = (true, Now + NextAttack());
        if (!isLost) return;
        Settle(player);
        Seats.Holders[state.Seat] = rival;
        if (seat != "") Seats.Holders[seat] = player.Id;
        state.Seat = seat;
        Tell(player);
    }

    int NextAttack() => Random.Next(8 * Hour, 30 * Hour);

    JSCContestCfg Row(uint office) => World.Tables.All<JSCContestCfg>().Values.First(row => row.PlaceLv == office);
}

static partial class Code
{
    public const uint OtherCountry = 13101;
    public const uint OfficeOutOfReach = 13102;
}
