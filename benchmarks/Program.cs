using BenchmarkDotNet.Running;
using Kiv.Benchmarks;

// dotnet run -c Release --project benchmarks -- --filter '*'
// dotnet run -c Release --project benchmarks -- swipe (or: lineup)
if (args is ["swipe"])
    HomeSwipe.Run();
else if (args is ["lineup"])
    LineupDrag.Run();
else
    BenchmarkSwitcher.FromAssembly(System.Reflection.Assembly.GetExecutingAssembly()).Run(args);
