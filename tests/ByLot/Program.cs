using Bannerhall.ByLot;

// dotnet run --project tests/ByLot -- kills 1 180      kills the game at random moments, for 180 seconds, and compares what is left
// dotnet run --project tests/ByLot -- hands 1 12       touches whatever can be touched, as twelve players from seed 1 on, or "all" for each that
// there is; a third number plays so many at once, and a folder behind it plays only whom "dotnet run --project tests/Year -- save 100 FOLDER" has left there
// dotnet run --project tests/ByLot -- pages 5          lets things happen while a page stands open, and tells where it differs from the same page
// opened anew: each page that the player of seed 5 finds, for half an hour, or with the steps that it names behind the seed that page alone
// dotnet run --project tests/ByLot -- fights 1 1000    fights a thousand battles by lot, from seed 1 on; a third number fights so many at once
if (args is ["hands", var start, var times, var side, var home])
    return HandsRun.Play(int.Parse(start), int.Parse(times), int.Parse(side), grown: home);
if (args is ["hands", var seed, var players, .. var atOnce])
    return HandsRun.Play(int.Parse(seed), players == "all" ? HandsPlayer.Count : int.Parse(players), atOnce is [var count] ? int.Parse(count) : 1);
if (args is ["pages", var player, .. var page]) return HandsRun.Play(int.Parse(player), 1, 1, hands => hands.AskPages(page));
if (args is ["fights", var lot, var fights, .. var together])
    return FightsRun.Play(int.Parse(lot), int.Parse(fights), together is [var number] ? int.Parse(number) : 1);
if (args is ["kills", var first, var time]) return KillsRun.Play(int.Parse(first), double.Parse(time));
if (args is ["victim", var folder, var round]) return Victim.Live(folder, int.Parse(round));
return 1;
