using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;

namespace Kiv.Benchmarks;

/// <summary>Runs without a build of its own, so that fonts and native libraries are where they always are.</summary>
public sealed class SameProcess : ManualConfig
{
    public SameProcess() => AddJob(Job.ShortRun.WithIterationCount(10).WithToolchain(InProcessEmitToolchain.Instance));
}
