namespace Duneshift.Benchmarks.Rewards;

/// <summary>Checks that all missions, gifts and levels are counted, and paid exactly once.</summary>
public sealed class RewardsBenchmark : Benchmark
{
    public override void Run(Report report)
    {
        new EveryMissionKind().Run(report);
        new LongCareer().Run(report);
    }
}
