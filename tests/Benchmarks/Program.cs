using Bannerhall.Benchmarks;
using BenchmarkDotNet.Running;

const string help = """
    Measures what the game and its server cost.

    dotnet run -c Release --project tests/Benchmarks -- ..
      --filter '*Frame*'             the benchmarks of that name; "--list flat" names them all
      window                         what drawing costs, in a real window
      crowd PLAYERS                  so many sign in to the local server at once
      crowd PLAYERS DIR SECONDS      so many play there, all like the one whom "dotnet run --project content/year -- save 100 DIR" has left
    """;

switch (args)
{
    case ["window"]: return WindowTimes.Measure();
    case ["crowd", var players] when int.TryParse(players, out var count): return CrowdRun.Play(count);
    case ["crowd", var players, var grown, var seconds] when int.TryParse(players, out var count) && int.TryParse(seconds, out var length):
        return CrowdRun.Play(count, grown, length);
    case ["guests", var port, var what, var seconds]: return CrowdGuests.Play(int.Parse(port), what, int.Parse(seconds));      // whom "crowd" starts
    case not ["--help"] and [['-', ..], ..]:
        BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
        return 0;
}
Console.WriteLine(help);
return args is ["--help"] ? 0 : 1;
