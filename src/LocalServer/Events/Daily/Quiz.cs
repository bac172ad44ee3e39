using Bannerhall.Game;
using static Bannerhall.Game.ClassRoomState;

namespace Bannerhall.LocalServer;

public sealed class QuizState
{
    /// <summary>When the quiz began that the rest is about.</summary>
    public long Begins { get; set; }
    public HashSet<int> Answered { get; set; } = [];
    public uint Right { get; set; }
    public bool IsPaid { get; set; } = true;

    /// <summary>What the one before was worth.</summary>
    public uint LastReward { get; set; }
}

partial class Player
{
    public QuizState Quiz { get; set; } = new();
}

/// <summary>Several times a day everybody gets the same questions, one after the other. The others of this server answer too.</summary>
sealed class Quiz : Feature
{
    /// <param name="Begins">The first question of the quiz that is on, comes next or has just ended.</param>
    /// <param name="Question">Which of its questions, from 0.</param>
    readonly record struct Phase(ClassRoomState State, long Begins, long Until, int Question);

    // Rows of "quiz_config" that only the server reads.
    const int Starts = 1, AnnouncedFor = 2, Pause = 3, StandsFor = 4;

    const int Letter = 30;
    const int Competitors = 30, Shown = 20;
    const uint TheirLevel = 40;

    Phase told;

    public override void Greet(Player player)
    {
        Look();
        if (told.State is RUNNING or END) player.Push(Standing(player, told));
        Always(1, Look);
    }

    /// <summary>"quiz 20" moves the clock on to 20 seconds before the next one.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "quiz") return false;
        while (At(Now).State is RUNNING or END) World.Clock.Advance(TimeSpan.FromMinutes(5));
        World.Clock.Advance(TimeSpan.FromSeconds(At(Now).Begins - numbers[0] - Now));
        return true;
    }

    [Route]
    Response16071 Show(Request16071 ask, Player player) => Tell(player, At(Now));

    [Route]
    Response16073 Answer(Request16073 ask, Player player)
    {
        var phase = At(Now);
        Refuse.If(phase.State != RUNNING || ask.curQuestionID != QuestionOf(phase).id, Code.EventIsOver);
        var state = Of(player, phase);
        Refuse.Unless(state.Answered.Add(phase.Question), Code.NothingToClaim);
        if (ask.choose == QuestionOf(phase).answer) state.Right++;
        return new();
    }

    void Look()
    {
        var phase = At(Now);
        if (phase == told) return;
        var isNewPhase = phase.State != told.State;
        told = phase;
        Settle();
        foreach (var player in World.Players.Online)
        {
            if (player.Quiz.Begins != phase.Begins) World.Watched(player);      // his part in it begins
            if (isNewPhase) player.Push(Tell(player, phase));
            if (phase.State is RUNNING or END) player.Push(Standing(player, phase));
        }
    }

    static Response16071 Tell(Player player, Phase phase) =>
        new() { state = (uint)phase.State, time = (uint)phase.Until, lastGetRewardNum = player.Quiz.LastReward };

    Push16072 Standing(Player player, Phase phase)
    {
        var state = Of(player, phase);
        var ranks = Robots(phase).Concat(Players(phase.Begins).Select(static it => (it.Name, it.Quiz.Right))).OrderByDescending(static it => it.Right);
        return new()
        {
            state = (uint)phase.State, rightNum = state.Right, rewardBoxNum = state.Right, curQuestionID = (uint)QuestionOf(phase).id,
            curQuestionIndex = (uint)phase.Question + 1,
            curQuestionLastTime = (uint)(phase.Begins + phase.Question * Slot + Rule(JSCQuizConfigCfg.SecondsToAnswer)),
            ranks = [.. ranks.Take(Shown).Select(static (it, i) => new Push16072.Rank { name = it.Name, rank = (uint)i + 1, rightNum = it.Right })],
        };
    }

    /// <summary>A letter with a reward for each right answer, and a share of the pool. All get it at once, those who have left too.</summary>
    void Settle()
    {
        var phase = At(Now);
        foreach (var quiz in World.Players.All.Where(it => !it.Quiz.IsPaid && (phase.Begins != it.Quiz.Begins || phase.State == END))
            .GroupBy(static it => it.Quiz.Begins).ToList())
        {
            var pool = Items.GetItemList(Row(JSCQuizConfigCfg.Pool)!.string_value)[0];
            var all = (uint)(Players(quiz.Key).Sum(static it => it.Quiz.Right)
                + Robots(phase with { State = END, Begins = quiz.Key }).Sum(static it => it.Right));
            foreach (var player in quiz)
            {
                World.Watched(player);
                var right = player.Quiz.Right;
                (player.Quiz.IsPaid, player.Quiz.LastReward) = (true, right);
                if (right > 0) player.Send(World, Letter, ((uint)Rule(JSCQuizConfigCfg.Reward), right), (pool.id, pool.num * right / all));
            }
        }
    }

    IEnumerable<Player> Players(long begins) => World.Players.All.Where(it => it.Quiz.Begins == begins);

    static QuizState Of(Player player, Phase phase)
    {
        if (player.Quiz.Begins != phase.Begins) player.Quiz = new() { Begins = phase.Begins, IsPaid = false, LastReward = player.Quiz.LastReward };
        return player.Quiz;
    }

    /// <summary>Right answers of those whom nobody plays so far. Who is good at it stays so.</summary>
    List<(string Name, uint Right)> Robots(Phase phase)
    {
        var asked = phase.State == END ? Rule(JSCQuizConfigCfg.Questions) : phase.Question;
        return
        [
            .. World.Robots.Near(TheirLevel).Take(Competitors).Select(robot =>
                (robot.Name,
                    (uint)Enumerable.Range(0, asked)
                    .Count(question => new Random(unchecked((int)(robot.Id * 31 + phase.Begins * 17 + question * 7919))).Next(100) < 35 + robot.Id * 7 % 55))),
        ];
    }

    /// <summary>All questions before one comes again.</summary>
    JSCQuizQuestionBankCfg QuestionOf(Phase phase)
    {
        var bank = World.Tables.All<JSCQuizQuestionBankCfg>().Values.ToList();
        return bank[(int)((phase.Begins / 60 + phase.Question) % bank.Count)];
    }

    long Slot => Rule(JSCQuizConfigCfg.SecondsToAnswer) + Rule(Pause);

    Phase At(long now)
    {
        var midnight = GameDay.Midnight(now);
        var starts = Row(Starts)!.string_value.Split(';')
            .Select(time => midnight + (long)TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture).TotalSeconds).ToList();
        starts.Add(starts[0] + GameDay.Length);
        var length = Rule(JSCQuizConfigCfg.Questions) * Slot;
        var begins = starts.First(start => now < start + length + Rule(StandsFor));
        return (now - begins) switch
        {
            var passed when passed < -Rule(AnnouncedFor) => new(NOT_OPEN, begins, begins - Rule(AnnouncedFor), 0),
            < 0 => new(WAIT, begins, begins, 0),
            var passed when passed < length => new(RUNNING, begins, begins + length, (int)(passed / Slot)),
            _ => new(END, begins, begins + length + Rule(StandsFor), Rule(JSCQuizConfigCfg.Questions) - 1),
        };
    }

    JSCQuizConfigCfg? Row(int id) => World.Tables.Find<JSCQuizConfigCfg>(id);
    int Rule(int id) => Row(id)?.int_value ?? 0;
}
