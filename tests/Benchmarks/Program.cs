using Bannerhall.Benchmarks;
using BenchmarkDotNet.Running;

// dotnet run -c Release --project tests/Benchmarks -- --filter '*Frame*'
// dotnet run -c Release --project tests/Benchmarks -- window      what drawing costs, in a real window
// dotnet run -c Release --project tests/Benchmarks -- crowd 50    lets fifty players sign in to the local server at once
// dotnet run -c Release --project tests/Benchmarks -- crowd 200 FOLDER 60    lets two hundred play there for a minute, all like the one whom
// "dotnet run --project tests/Year -- save 100 FOLDER" has left
if (args is ["crowd", var crowd]) return CrowdRun.Play(int.Parse(crowd));
if (args is ["crowd", var many, var grown, var length]) return CrowdRun.Play(int.Parse(many), grown, int.Parse(length));
if (args is ["guests", var port, var what, var seconds]) return CrowdGuests.Play(int.Parse(port), what, int.Parse(seconds));
if (args is ["window"]) return WindowTimes.Measure();
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
return 0;
