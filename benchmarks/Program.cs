using System.Globalization;
using BenchmarkDotNet.Running;
using Kiv.Benchmarks;

// dotnet run -c Release --project benchmarks -- --filter '*'
// dotnet run -c Release --project benchmarks -- swipe (or: stock, lineup, profile, pack, card, match, match long, hour, hour 10 real)
if (args is ["swipe"])
    HomeSwipe.Run();
else if (args is ["stock"])
    StockOfCards.Run();
else if (args is ["lineup"])
    LineupDrag.Run();
else if (args is ["hour", ..])
    HourOfPlay.Run(minutes: args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 60, isReal: args is [.., "real"]);
else if (args is ["profile"])
    TeamProfile.Run();
else if (args is ["match", ..])
    MatchPlay.Run(isLong: args.Length > 1);
else if (args is ["pack"])
    PackOpening.Run();
else if (args is ["card"])
    NewCard.Run();
else
    BenchmarkSwitcher.FromAssembly(System.Reflection.Assembly.GetExecutingAssembly()).Run(args);
