using System.Globalization;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>
/// What a game that may be killed at any moment has seen: a line whenever something has begun or was answered. What one
/// process has handed to the system is there for the next one, however the first ended.
/// </summary>
sealed class Ledger : IDisposable
{
    const string Begins = "begins", Is = "is", Fault = "fault", Plays = "plays";

    readonly StreamWriter file;

    Ledger(string path) => file = new StreamWriter(path, append: true) { AutoFlush = true };

    public static Ledger In(string folder) => new(PathIn(folder));
    public static void Clear(string folder) => File.Delete(PathIn(folder));
    static string PathIn(string folder) => Path.Combine(folder, "ledger.txt");

    public void HasEntered() => Write(Plays, "");
    public void Begin(string what) => Write(Begins, what);
    public void Answered(string state) => Write(Is, state);
    public void Went(string wrong) => Write(Fault, wrong);
    public void Dispose() => file.Dispose();

    void Write(string kind, string text) => file.WriteLine($"{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}\t{kind}\t{text.ReplaceLineEndings(" | ")}");

    /// <summary>What money has bought: of two such states, no mixture is a third.</summary>
    public static string StateOf(Player player) => string.Create(CultureInfo.InvariantCulture,
        $"gold {player.Gold} copper {player.Copper} goods {player.Bag.Sum(static pile => (long)pile.Key * pile.Value)} heroes {player.Heroes.Count} credit "
            + $"{player.Credit} stages {player.Stages.Values.Count(static stage => stage.IsPassed)} alliance {player.Union.Id}");

    public static Page Read(string folder)
    {
        if (!File.Exists(PathIn(folder))) return new Page([]);
        return new Page([.. File.ReadAllLines(PathIn(folder)).Select(static line => line.Split('\t')).Where(static cells => cells.Length == 3)
            .Select(static cells => new Entry(long.Parse(cells[0], CultureInfo.InvariantCulture), cells[1], cells[2]))]);
    }

    public sealed record Entry(long At, string Kind, string Text);

    public sealed record Page(Entry[] Entries)
    {
        public int Entered => Entries.Count(static entry => entry.Kind == Plays);
        public IEnumerable<string> Faults => Entries.Where(static entry => entry.Kind == Fault).Select(static entry => entry.Text);
        public string LastAct => Entries.LastOrDefault(static entry => entry.Kind == Begins)?.Text ?? "nothing";

        /// <summary>How many milliseconds of play are missing in a state; null when it never was one.</summary>
        public long? LostIn(string state, long killedAt)
        {
            var states = Entries.Where(static entry => entry.Kind == Is).ToList();
            var last = states.FindLastIndex(entry => entry.Text == state);
            if (last < 0 || last == states.Count - 1) return last < 0 ? null : 0;
            return killedAt - states[last + 1].At;
        }

        /// <summary>Killed between a request and its answer: the server may have kept what the player never saw.</summary>
        public bool WasAsking => Entries is [.., { Kind: Begins }];
    }
}
