using Bannerhall.Benchmarks;
using BenchmarkDotNet.Running;

// dotnet run -c Release --project tests/Benchmarks -- --filter '*Frame*'
// dotnet run -c Release --project tests/Benchmarks -- window      what drawing costs, in a real window
if (args is ["window"]) return WindowTimes.Measure();
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
return 0;
