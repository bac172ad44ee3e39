using Bannerhall.Benchmarks;
using BenchmarkDotNet.Running;

// dotnet run -c Release --project tests/Benchmarks -- --filter '*Frame*'
// dotnet run -c Release --project tests/Benchmarks -- window      what drawing costs, in a real window
// dotnet run --project tests/Benchmarks -- kills 1 180            kills the game at random moments, for 180 seconds, and compares what is left
// dotnet run --project tests/Benchmarks -- hands 1 12             touches whatever can be touched, as twelve players from seed 1 on, or "all" for each that
// there is; a third number plays so many at once, and a folder behind it plays only whom "dotnet run --project tests/Year -- save 100 FOLDER" has left there
// dotnet run --project tests/Benchmarks -- pages 5                lets things happen while a page stands open, and tells where it differs from the same page
// opened anew: each page that the player of seed 5 finds, for half an hour, or with the steps that it names behind the seed that page alone
// dotnet run --project tests/Benchmarks -- fights 1 1000          fights a thousand battles by lot, from seed 1 on; a third number fights so many at once
// dotnet run -c Release --project tests/Benchmarks -- crowd 50    lets fifty players sign in to the local server at once
// dotnet run -c Release --project tests/Benchmarks -- crowd 200 FOLDER 60    lets two hundred play there for a minute, all like the one whom
// "dotnet run --project tests/Year -- save 100 FOLDER" has left
if (args is ["hands", var start, var times, var side, var home])
    return HandsRun.Play(int.Parse(start), int.Parse(times), int.Parse(side), grown: home);
if (args is ["hands", var seed, var players, .. var atOnce])
    return HandsRun.Play(int.Parse(seed), players == "all" ? HandsPlayer.Count : int.Parse(players), atOnce is [var count] ? int.Parse(count) : 1);
if (args is ["pages", var player, .. var page]) return HandsRun.Play(int.Parse(player), 1, 1, hands => hands.AskPages(page));
if (args is ["fights", var lot, var fights, .. var together])
    return FightsRun.Play(int.Parse(lot), int.Parse(fights), together is [var number] ? int.Parse(number) : 1);
if (args is ["kills", var first, var time]) return KillsRun.Play(int.Parse(first), double.Parse(time));
if (args is ["victim", var folder, var round]) return Victim.Live(folder, int.Parse(round));
if (args is ["crowd", var crowd]) return CrowdRun.Play(int.Parse(crowd));
if (args is ["crowd", var many, var grown, var length]) return CrowdRun.Play(int.Parse(many), grown, int.Parse(length));
if (args is ["guests", var port, var what, var seconds]) return CrowdGuests.Play(int.Parse(port), what, int.Parse(seconds));
if (args is ["window"]) return WindowTimes.Measure();
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
return 0;
