/*
 * Matches the command line against the forms it knows, runs the one that fits and returns its
 * result as the exit code. Whatever doesn't fit prints the help to the error stream and ends with
 * 1.
 */
using Bannerhall.ByLot;

const string help = """
    Plays by lot, and tells each kind of fault once, with the seed that meets it again.

    dotnet run --project tests/ByLot -- ..
      hands SEED PLAYERS [AT_ONCE]      so many players, or "all" that there are, touch whatever can be touched
      hands SEED PLAYERS AT_ONCE DIR    the same as the one whom "dotnet run --project content/year -- save 100 DIR" has left there
      pages SEED                        lets things happen while a page stands open, and tells where it differs from the same page
                                        opened anew: each page that this player finds, for half an hour
      pages SEED STEP..                 the same with the one page to which these steps lead, as it names them
      fights SEED FIGHTS [AT_ONCE]      fights so many battles, and tells who stands still, what fails, which pause doesn't hold
      kills SEED SECONDS                kills the game at random moments, for so long, and compares what is left

    It ends with 0 when nothing went wrong, and with 2 when "hands" met mere errors, behind which the game went on.
    """;

// Forms that begin with the same word differ in length, but "pages" takes any number of steps,
// even none. KillsRun starts this same program with "victim", a folder and a round, so that form
// must stay in step with LetLive.
return args switch
{
    ["hands", var seed, var players] => HandsRun.Play(Number(seed), Players(players), atOnce: 1),
    ["hands", var seed, var players, var atOnce] => HandsRun.Play(Number(seed), Players(players), Number(atOnce)),
    ["hands", var seed, var players, var atOnce, var folder] => HandsRun.Play(Number(seed), Players(players), Number(atOnce), grown: folder),
    ["pages", var seed, .. var steps] => HandsRun.Play(Number(seed), 1, 1, hands => hands.AskPages(steps)),
    ["fights", var seed, var fights] => FightsRun.Play(Number(seed), Number(fights), atOnce: 1),
    ["fights", var seed, var fights, var atOnce] => FightsRun.Play(Number(seed), Number(fights), Number(atOnce)),
    ["kills", var seed, var seconds] => KillsRun.Play(Number(seed), Number(seconds)),
    ["victim", var folder, var round] => Victim.Live(folder, Number(round)),      // whom "kills" starts
    ["--help"] => Tell(Console.Out, 0),
    _ => Tell(Console.Error, 1),
};

static int Players(string word) => word == "all" ? HandsPlayer.Count : Number(word);

// Exit ends the process at once, so no run starts on a misread command: "fights 5 x" prints the
// help and ends with 1.
static int Number(string word)
{
    if (!int.TryParse(word, out var number)) Environment.Exit(Tell(Console.Error, 1));
    return number;
}

// Handing the result back lets one expression both print the help and set the exit code: 0 for
// somebody who asked for it, 1 otherwise.
static int Tell(TextWriter console, int result)
{
    console.WriteLine(help);
    return result;
}
