using System.Diagnostics;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Year;

const string help = """
    Plays a year, to see what the tables do, and tunes them. README.md tells how, and what the numbers mean.

    dotnet run --project content/year -- ..
      [DAYS]                a year, or so many days
      HABIT [DAYS]          the same of somebody else: careless, led, rare, pays, spends
      habits [DAYS]         all of them side by side
      save DAYS DIR         so many days, to be played on in the window
      check                 30 days, and whether what the game promises is true
      fights [STAGE..]      how strong a line-up has to be for each stage, or for those named
      write [STAGE..]       the same, and puts it into the column "power" of the tables
      tune [STAGE..]        makes the enemies of each stage of the road as strong as they should be
      proof                 fights on some days what he won by his power
      bosses                how hard those are whom many fight
      others                how strong those are whom each contest offers him, over a year
      usual                 a year, and writes how he grows into the tables by which the others are measured
      ways                  where "where to get it" leads, for every item
    """;
var folder = Path.Combine(Folders.Find("content"), "tables");
switch (args)
{
    case ["--help"]: return Tell(Console.Out, 0);
    case ["fights", .. var stages]: Fights.Measure(TableSet.Read(folder), [.. stages.Select(Number)]); return 0;
    case ["write", .. var stages]: Fights.Write(TableSet.Read(folder), [.. stages.Select(Number)]); return 0;
    case ["bosses"]: Bosses.Measure(TableSet.Read(folder)); return 0;
    case ["proof"]:
        var all = TableSet.Read(folder);
        using (YearPlayer fighter = new(TablePack.Write(all.Tables), seed: 1)) Proof.Fight(fighter, all);
        return 0;
    case ["others"]:
        using (YearPlayer one = new(TablePack.Write(TableSet.Read(folder).Tables), seed: 1)) Others.Compare(one);
        return 0;
    case ["usual"]:
        using (YearPlayer usual = new(TablePack.Write(TableSet.Read(folder).Tables), seed: 1)) Usual.Write(usual);
        return 0;
    case ["ways"]: Report.Ways(TableSet.Read(folder)); return 0;
    case ["save", var last, var to]: YearPlayer.Save(TablePack.Write(TableSet.Read(folder).Tables), Number(last), to); return 0;
    case ["habits", .. var length]:
        Report.Compare(TablePack.Write(TableSet.Read(folder).Tables), length is [var number] ? Number(number) : 365);
        return 0;
    case ["tune", .. var places]: Fights.Tune(TableSet.Read(folder), [.. places.Select(Number)]); return 0;
}
var (days, isCheck) = args.Except(Habit.All.Select(static habit => habit.Word)).ToArray() switch
{
    [] => (365, false),
    ["check"] => (30, true),
    var length => (Number(string.Join(' ', length)), false),
};
var set = TableSet.Read(folder);
var tables = TablePack.Write(set.Tables);
var watch = Stopwatch.StartNew();
using var player = new YearPlayer(tables, seed: 1) { Habit = Habit.All.FirstOrDefault(habit => args.Contains(habit.Word)) ?? Habit.Daily };
Report.Head();
for (var day = 1; day <= days; day++)
{
    player.PlayDay();
    if (Report.IsShown(day) || day == days) Report.Day(player);
}
Report.Whole(player, new TableFile(tables), days);
Console.WriteLine($"{days} days in {watch.Elapsed.TotalSeconds:0} s");
if (!isCheck) return 0;
var broken = Promises.Broken(player, set).ToList();
foreach (var promise in broken) Console.WriteLine("broken: " + promise);
return broken.Count == 0 ? 0 : 1;

static int Number(string word)
{
    if (!int.TryParse(word, out var number)) Environment.Exit(Tell(Console.Error, 1));
    return number;
}

static int Tell(TextWriter console, int result)
{
    console.WriteLine(help);
    return result;
}
