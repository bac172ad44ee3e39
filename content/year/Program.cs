using System.Diagnostics;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Year;

// README.md tells what the numbers mean and how to tune them.
//   dotnet run --project content/year              a year
//   dotnet run --project content/year -- 30        so many days
//   dotnet run --project content/year -- save 30 DIR   so many, to be played on in the window
//   dotnet run --project content/year -- pays      a year of another habit: careless, led, rare, pays, spends
//   dotnet run --project content/year -- habits    all of them side by side, or so many days
//   dotnet run --project content/year -- check     30 days, and whether what the game promises is true
//   dotnet run --project content/year -- fights    how strong a line-up has to be for each stage, or for those named
//   dotnet run --project content/year -- write     the same, and puts it into the column "power" of the tables
//   dotnet run --project content/year -- tune      makes the enemies of each stage of the road as strong as they should be
//   dotnet run --project content/year -- proof     fights on some days what he won by his power
//   dotnet run --project content/year -- bosses    how hard those are whom many fight
//   dotnet run --project content/year -- others    how strong those are whom each contest offers him, over a year
//   dotnet run --project content/year -- usual     a year, and writes how he grows into the tables by which the others are measured
//   dotnet run --project content/year -- ways      where "where to get it" leads, for every item
var folder = Path.Combine(Folders.Find("content"), "tables");
switch (args)
{
    case ["fights", .. var stages]: Fights.Measure(TableSet.Read(folder), [.. stages.Select(int.Parse)]); return 0;
    case ["write", .. var stages]: Fights.Write(TableSet.Read(folder), [.. stages.Select(int.Parse)]); return 0;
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
    case ["save", var last, var to]: YearPlayer.Save(TablePack.Write(TableSet.Read(folder).Tables), int.Parse(last), to); return 0;
    case ["habits", .. var length]:
        Report.Compare(TablePack.Write(TableSet.Read(folder).Tables), length is [var number] ? int.Parse(number) : 365);
        return 0;
    case ["tune", .. var places]: Fights.Tune(TableSet.Read(folder), [.. places.Select(int.Parse)]); return 0;
}
var isCheck = args is ["check", ..];
var days = isCheck ? 30 : args is [var first, ..] && int.TryParse(first, out var count) ? count : 365;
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
