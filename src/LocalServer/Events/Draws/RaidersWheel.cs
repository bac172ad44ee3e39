using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class RaidersWheelState
{
    /// <summary>The fourteen prizes by their rows.</summary>
    public List<int> Prizes { get; set; } = [];

    /// <summary>How often each grand prize was exchanged, by its place from 1.</summary>
    public Dictionary<uint, uint> Refreshed { get; set; } = [];

    public bool WasFreeToday { get; set; }
    public uint Luck { get; set; }
}

partial class Player
{
    public OfRun<RaidersWheelState> RaidersWheel { get; set; } = new();
}

/// <summary>The raiders' wheel: a prize outside and gold inside. Full luck brings a grand prize for certain.</summary>
sealed class RaidersWheel : Feature
{
    const int Grand = 1;      // type of the grand prizes
    const uint SecondGrand = 8, Refreshes = 3, LuckOfSpin = 2;
    const int Notice = 28;
    const double UntilNeedleStands = 8, BetweenNews = 300;

    public override void Greet(Player player) => Always(BetweenNews, TellOfOthers);

    public override void BeginDay(Player player) => player.RaidersWheel.State.WasFreeToday = false;

    [Route]
    Response12677 Show(Request12677 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        return new() { canFree = Free(state), lucky = state.Luck, items = Records(state) };
    }

    [Route]
    Response12679 Spin(Request12679 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        var spins = ask.type == Request12679.Ten ? 10 : 1;
        if (spins == 1 && !state.WasFreeToday) state.WasFreeToday = true;      // even if the screen still asks for a ticket
        else
        {
            Refuse.If(ask.type == Request12679.Free, Code.TooLittle);
            player.Pay((Setting(Config.turntable_item), Setting(spins == 1 ? Config.turntable_cost : Config.turntable_cost_ten)));
        }
        List<(int, int)> won = [];
        var last = (Place: 0, Gold: new JSCTurntableGoldCfg());
        for (var i = 0; i < spins; i++)
        {
            last = Turn(state, ask.activityID);
            var prize = Row(state.Prizes[last.Place]);
            won.AddRange([(prize.itemID, prize.itemNum), (last.Gold.itemID, last.Gold.itemNum)]);
            if (prize.broadcast == 1) World.Agenda.After(UntilNeedleStands, () => Praise(player.Name, prize));
        }
        return new()
        {
            canFree = Free(state), lucky = state.Luck, items = Records(state), itemList = player.Reward(World, won).Piled(), insideID = (uint)last.Gold.id,
            outsidePosition = (uint)last.Place + 1,
        };
    }

    [Route]
    Response12681 Exchange(Request12681 ask, Player player)
    {
        var state = Of(player, ask.activityID);
        Refuse.If(ask.position is not (1 or SecondGrand) || Left(state, ask.position) == 0, Code.NothingToClaim);
        state.Refreshed[ask.position] = state.Refreshed.GetValueOrDefault(ask.position) + 1;
        var others = Pool(ask.activityID).Where(row => row.type == Grand && !state.Prizes.Contains(row.id)).ToList();
        var prize = others[Random.Next(others.Count)];
        state.Prizes[(int)ask.position - 1] = prize.id;
        return new() { position = ask.position, itemID = (uint)prize.itemID, itemNum = (uint)prize.itemNum, refreshTimes = Left(state, ask.position) };
    }

    /// <summary>The others of this server turn it too.</summary>
    void TellOfOthers()
    {
        if (World.Robots.Count == 0 || EventCalendar.At(Now, World).FirstOrDefault(static run => run.Type == ActitityType.RaidersTurntable) is not { } run)
            return;
        var prizes = Pool(run.Id).Where(static row => row.broadcast == 1).ToList();
        if (prizes.Count > 0) Praise(World.Robots.ByPower[Random.Next(World.Robots.Count)].Name, prizes[Random.Next(prizes.Count)]);
    }

    void Praise(string name, JSCTurntableCfg prize) => World.Announce(Notice, name, World.Tables.Find<JSCItemCfg>(prize.itemID)?.name ?? "");

    (int Place, JSCTurntableGoldCfg Gold) Turn(RaidersWheelState state, uint activity)
    {
        var isCertain = state.Luck >= Setting(Config.turntable_luck_full);
        var places = Enumerable.Range(0, WheelRules.Places).Where(place => !isCertain || WheelRules.IsGrand(place)).ToList();
        var place = Random.Draw(places, place => Row(state.Prizes[place]).weight);
        state.Luck = WheelRules.IsGrand(place) ? 0 : state.Luck + LuckOfSpin;
        return (place, Random.Draw(World.Tables.All<JSCTurntableGoldCfg>().Values.Where(row => row.activityID == activity), static row => row.weight));
    }

    RaidersWheelState Of(Player player, uint activity)
    {
        var state = player.RaidersWheel.In(player.Running(activity, World, ActitityType.RaidersTurntable));
        if (state.Prizes.Count == WheelRules.Places && state.Prizes.TrueForAll(World.Tables.All<JSCTurntableCfg>().ContainsKey)) return state;
        var pool = Pool(activity).OrderBy(_ => Random.Next()).ToLookup(static row => row.type == Grand);
        var (grand, usual) = (new Queue<int>(pool[true].Select(static row => row.id)), new Queue<int>(pool[false].Select(static row => row.id)));
        state.Prizes = [.. Enumerable.Range(0, WheelRules.Places).Select(place => (WheelRules.IsGrand(place) ? grand : usual).Dequeue())];
        return state;
    }

    IEnumerable<JSCTurntableCfg> Pool(uint activity) => World.Tables.All<JSCTurntableCfg>().Values.Where(row => row.activityID == activity);
    JSCTurntableCfg Row(int id) => World.Tables.Find<JSCTurntableCfg>(id)!;
    static uint Free(RaidersWheelState state) => state.WasFreeToday ? 0u : 1;
    static uint Left(RaidersWheelState state, uint place) =>
        place is 1 or SecondGrand ? Refreshes - Math.Min(Refreshes, state.Refreshed.GetValueOrDefault(place)) : 0;

    TurntableSlotRecord[] Records(RaidersWheelState state) =>
    [
        .. state.Prizes.Select(Row).Index().Select(it => new TurntableSlotRecord
        {
            itemID = (uint)it.Item.itemID, itemNum = (uint)it.Item.itemNum, position = (uint)it.Index + 1,
            refreshTimes = Left(state, (uint)it.Index + 1), id = (uint)it.Item.id,
        }),
    ];
}
