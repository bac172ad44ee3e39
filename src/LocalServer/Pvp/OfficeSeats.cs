using System.Globalization;
using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Who sits on which seat: "2-5-7" is the seventh seat of the fifth office of the second country.</summary>
public sealed class OfficeSeats
{
    const int Countries = 4, FirstLevel = 40, KeptByRows = 5, DaysKept = 30;

    public Dictionary<string, uint> Holders { get; set; } = [];

    /// <summary>The week in which the robots last settled who sits where. It lasts for the war of the countries, too.</summary>
    public long Week { get; set; }

    public static OfficeSeats Of(World world)
    {
        var seats = world.Shared<OfficeSeats>();
        if (seats.Holders.Count == 0 || seats.Week != GameDay.WeekOf(world.Clock.Now)) seats.Fill(world);
        return seats;
    }

    public static (uint Country, uint Office) Parse(string? seat) =>
        seat?.Split('-') is [var country, var office, _] && uint.TryParse(country, NumberStyles.None, CultureInfo.InvariantCulture, out var c)
        && uint.TryParse(office, NumberStyles.None, CultureInfo.InvariantCulture, out var o) ? (c, o) : (0, 0);

    public IEnumerable<(string Seat, uint Holder)> In(uint country, uint office) =>
        Holders.Where(held => held.Key.StartsWith($"{country}-{office}-", StringComparison.Ordinal)).Select(static held => (held.Key, held.Value));

    /// <summary>The country and office that somebody serves; zeros for none.</summary>
    public (uint Country, uint Office) Of(uint holder) => Parse(Holders.FirstOrDefault(held => held.Value == holder).Key);

    /// <summary>
    /// The stronger, the higher. Some of the lower seats are kept warm by people of the table, who leave one by one in the
    /// first month. Players keep theirs.
    /// </summary>
    void Fill(World world)
    {
        Week = GameDay.WeekOf(world.Clock.Now);
        var offices = world.Tables.All<JSCContestCfg>().Values.OrderBy(static row => row.PlaceLv).ToArray();
        var rows = world.Tables.All<JSCContestRobotCfg>().Values.ToLookup(static row => (row.nation, row.PlaceLv), static row => (uint)row.id);
        HashSet<string> played = [.. Holders.Where(held => Person.Played(held.Value, world) != null).Select(static held => held.Key)];
        for (var country = 1; country <= Countries; country++)
        {
            var (next, places) = (0, offices.Sum(static office => office.PlaceNum));
            Robot[] own = [.. world.Robots.ByPower.Where(robot => robot.Country == country)];
            // On a young server the best there are.
            var able = own[..Math.Clamp(own.Count(static robot => robot.Level >= FirstLevel), Math.Min(places, own.Length), own.Length)];
            foreach (var office in offices)
            {
                Queue<uint> keepers = new(office.PlaceLv < KeptByRows ? []
                    : rows[(country, office.PlaceLv)].Where(id => id * 7 % DaysKept + 1 >= world.Today));
                for (var place = 1; place <= office.PlaceNum; place++, next++)
                {
                    var seat = $"{country}-{office.PlaceLv}-{place}";
                    if (played.Contains(seat)) continue;
                    if (keepers.TryDequeue(out var keeper)) Holders[seat] = keeper;
                    else if (able.Length > 0) Holders[seat] = able[(int)((long)next * able.Length / places)].Id;
                }
            }
        }
    }
}

public sealed class OfficeState
{
    /// <summary>"" for none.</summary>
    public string Seat { get; set; } = "";

    /// <summary>The country that the player serves, 0 for none: it goes with the seat.</summary>
    [JsonIgnore] public uint Country => OfficeSeats.Parse(Seat).Country;

    /// <summary>Until when the salary is paid, in the server's seconds.</summary>
    public long PaidUntil { get; set; }
    public uint Fights { get; set; }
    public uint Bought { get; set; }

    /// <summary>The seat that a battle goes on about.</summary>
    public string Wanted { get; set; } = "";
    public uint Rival { get; set; }

    /// <summary>Whom the player's client was last shown on each seat.</summary>
    [JsonIgnore] internal Dictionary<string, uint> Shown { get; set; } = [];

    /// <summary>When the next one comes for the player's seat.</summary>
    public long AttackedAt { get; set; }

    public bool HasNews { get; set; }

    /// <summary>The latest first.</summary>
    public List<OfficeFight> Log { get; set; } = [];
}

public sealed class OfficeFight
{
    public string Seat { get; set; } = "";
    public uint Rival { get; set; }
    public uint RivalOffice { get; set; }
    public bool IsWon { get; set; }
    public bool IsChanged { get; set; }
    public long At { get; set; }
}

partial class Player
{
    public OfficeState Office { get; set; } = new();

    public uint OfficeRank => OfficeSeats.Parse(Office.Seat).Office;
}
