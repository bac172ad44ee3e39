using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class EventsState
{
    /// <summary>Everything ever done that events count.</summary>
    public Dictionary<Deed, uint> Done { get; set; } = [];

    /// <summary>The same when the day began.</summary>
    public Dictionary<Deed, uint> ThisMorning { get; set; } = [];

    /// <summary>What belongs to one run of an activity, by its id.</summary>
    public Dictionary<uint, RunRecord> Records { get; set; } = [];
}

/// <summary>What a player has done and claimed in one run of an activity. The next run begins with a new one.</summary>
public sealed class RunRecord
{
    [NeverMoves] public long Begins { get; set; }
    public bool IsSeen { get; set; }

    /// <summary>Everything done before this run.</summary>
    public Dictionary<Deed, uint> Before { get; set; } = [];

    /// <summary>How often each reward was claimed, or each of its goods bought.</summary>
    public Dictionary<uint, uint> Taken { get; set; } = [];

    /// <summary>The same since this morning.</summary>
    public Dictionary<uint, uint> TakenToday { get; set; } = [];

    /// <summary>Of a ranking that has ended: what counted for the player. 0 for who began later.</summary>
    public uint? Final { get; set; }

    /// <summary>Of a ranking of alliances: the one he left first while it ran, or was in when it ended; 0 for none.</summary>
    public uint Alliance { get; set; }
}

// Activities: which of them run, and what the player has done in each.
partial class Player
{
    public EventsState Events { get; set; } = new();

    /// <summary>What the client knows to run.</summary>
    [JsonIgnore] readonly Dictionary<uint, RunningEvent> toldEvents = [];

    /// <summary>The run of an activity that a request is about; refuses when it doesn't run.</summary>
    /// <param name="types">What it may be.</param>
    public RunningEvent Running(uint activity, World world, params ReadOnlySpan<ActitityType> types)
    {
        var run = EventCalendar.At(world.Clock.Now, world).FirstOrDefault(run => run.Id == activity);
        Refuse.If(run == null || !IsTold(run) || types.Length > 0 && !types.Contains(run.Type), Code.EventIsOver);
        return run!;
    }

    /// <summary>Whether he has come far enough to hear of it. What he has paid for he always hears of.</summary>
    public bool IsTold(RunningEvent run) => run.Row.roleLv <= Level || run.Type switch
    {
        ActitityType.CZJJ or ActitityType.CJCZJJ => HasFund(run),
        ActitityType.KingInvestment => InvestmentPlan.IsRunning(Investment),
        ActitityType.MoneyReward => Bounty.Begins == run.Begins && Bounty.State.IsActive,
        _ => false,
    };

    /// <summary>The running activity of a type; null when there is none.
    /// It counts from its first moment, also for who will hear of it at a higher level.</summary>
    public RunningEvent? Running(ActitityType type, World world) =>
        EventCalendar.At(world.Clock.Now, world).LastOrDefault(run => run.Type == type);

    /// <summary>Whether he has been here since it began.</summary>
    public bool KnowsOf(RunningEvent run) => Events.Records.GetValueOrDefault(run.Id)?.Begins == run.Begins;

    public RunRecord RecordOf(RunningEvent run)
    {
        if (Events.Records.TryGetValue(run.Id, out var known) && (known.Begins == run.Begins || run.ComesOnce))
        {
            known.Begins = run.Begins;      // it is another day when the server was opened by a wrong clock
            return known;
        }
        return Events.Records[run.Id] = new RunRecord { Begins = run.Begins, Before = new(Events.Done), Final = CreatedAt >= run.Ends ? 0 : null };
    }

    /// <summary>What counted for him in a ranking that has ended; null as long as it counts on. Unlike <see cref="RecordOf"/> it begins nothing.</summary>
    public uint? FinalIn(RunningEvent run) => KnowsOf(run) ? Events.Records[run.Id].Final : CreatedAt >= run.Ends ? 0 : null;

    /// <summary>Runs that ended when his last day did, or while he was away, and those that are still to come because the clock was put back.</summary>
    void EndEvents(World world)
    {
        var now = world.Clock.Now;
        foreach (var run in EventsOfLastDay(world))
            if ((run.Leaves <= now || run.HasEnd && run.Begins > now) && KnowsOf(run))
                world.Routes.DoEach($"{nameof(Feature.EventEnds)}({run.Id})", this, feature => feature.EventEnds(this, run));
        ForgetPaymentsToCome(world);
    }

    /// <summary>What ran when his last day ended. A row that has been closed since counts on until its end, for who was here before.</summary>
    internal IEnumerable<RunningEvent> EventsOfLastDay(World world) => EventCalendar.Then(LastMoment(world), world)
        .Where(run => IsTold(run) && (run.Row.closeOrNot == 0 || KnowsOf(run)));

    /// <summary>The last second of the day that has ended for the player.</summary>
    internal long LastMoment(World world) => GameDay.Of(world.Clock.Now) - (DaysPassed - 1) * GameDay.Length - 1;

    /// <summary>How often something was done since a run began.</summary>
    public uint DoneIn(RunningEvent run, Deed deed) => Events.Done.GetValueOrDefault(deed) - RecordOf(run).Before.GetValueOrDefault(deed);

    public uint DoneToday(Deed deed) => Events.Done.GetValueOrDefault(deed) - Events.ThisMorning.GetValueOrDefault(deed);

    /// <summary>Takes a reward, or refuses when it was taken as often as it may be.</summary>
    public void Take(RunningEvent run, uint reward, uint most = 1)
    {
        var taken = RecordOf(run).Taken;
        Refuse.If(taken.GetValueOrDefault(reward) >= most, Code.NothingToClaim);
        taken[reward] = taken.GetValueOrDefault(reward) + 1;
    }

    /// <summary>Gives rewards as the tables name them, and tells them as answers do:
    /// a hero who is new once, and the chips that come beside him by their own name.</summary>
    public ItemRecord[] Reward(World world, params IEnumerable<(int Item, int Count)> rewards)
    {
        ItemRecord[] given = [.. rewards.Where(static it => it is { Item: > 0, Count: > 0 }).SelectMany(it =>
            it.Count > 1 && world.Tables.Find<JSCItemCfg>(it.Item) is { type: (int)PROP_TYPE.PT_HERO } item && !Heroes.ContainsKey((uint)item.hero_id)
                && world.Tables.Find<JSCHerosCfg>(item.hero_id) is { } hero
                ? [(it.Item, 1), (hero.next_ship, (it.Count - 1) * hero.piece_change)]
                : new[] { it })
            .Select(static it => new ItemRecord { itemID = (uint)it.Item1, itemNum = (uint)it.Item2 })];
        foreach (var it in given) Give(it.itemID, it.itemNum, world);
        return given;
    }

    /// <summary>Tells an activity once more: something about it has changed.</summary>
    public void TellEventAgain(ActitityType type, World world)
    {
        foreach (var told in toldEvents.Values.Where(told => told.Type == type).ToList()) toldEvents.Remove(told.Id);
        TellEvents(world);
    }

    /// <summary>Tells the client what has begun and what has ended.</summary>
    /// <param name="isNew">It has just come and knows nothing.</param>
    public void TellEvents(World world, bool isNew = false)
    {
        if (isNew) toldEvents.Clear();
        EventCalendar.Note(world);
        var runs = EventCalendar.At(world.Clock.Now, world).DistinctBy(static run => run.Id).ToDictionary(static run => run.Id);
        foreach (var run in runs.Values.Where(run => !KnowsOf(run)))
        {
            world.Watched(this);
            RecordOf(run);      // from now on it counts
        }
        // Clients keep one of a kind; when it ends, the other is news again.
        runs = runs.Values.Where(IsTold).GroupBy(static run => run.Type).ToDictionary(static same => same.Last().Id, static same => same.Last());
        // A new run of the same activity begins without the claims of the last one.
        var over = toldEvents.Values.Where(told => runs.GetValueOrDefault(told.Id)?.Begins != told.Begins).Select(static told => told.Id).ToList();
        var news = runs.Values.Where(run => !toldEvents.TryGetValue(run.Id, out var told) || told != run).ToList();
        if (over.Count > 0 || news.Count > 0) world.Watched(this);
        foreach (var ended in over)
        {
            toldEvents.Remove(ended);
            Push(new Push12604 { activityID = ended });
        }
        if (news.Count == 0 && !isNew) return;
        foreach (var run in news)
        {
            toldEvents[run.Id] = run;
            if (run.Type == ActitityType.XSTL) TellMeal(run);
        }
        Push(new Push12602
        {
            activityList =
            [
                .. news.Select(run => new Push12602.ActivityInfo
                {
                    activityID = run.Id, activityStartTime = (uint)run.Begins, activityRealEndTime = run.HasEnd ? (uint)run.Ends : 0, activityShowFlag = 1,
                    activityEndTime = run.Type == ActitityType.YK ? (uint)Vip.Cards.Values.DefaultIfEmpty().Max() : run.HasEnd ? (uint)run.Leaves : 0,
                    newTip = run.Row.newTip == 1 && !RecordOf(run).IsSeen ? 1u : 0,
                }),
            ],
        });
        foreach (var run in news) TellChallenges(run, world);
        TasksChanged(world);
        foreach (var run in runs.Values.Where(static run => run.Type == ActitityType.JNH)) Carnivals.Tell(this, run, world);
    }
}

static partial class Code
{
    public const uint EventIsOver = 60235;
}
