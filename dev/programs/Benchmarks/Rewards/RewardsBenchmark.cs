namespace Duneshift.Benchmarks.Rewards;

/// <summary>Missions, gifts and levels: everything counts, and everything is paid once.</summary>
public sealed class RewardsBenchmark : Benchmark
{
    public override void Run(Report report)
    {
        new EveryKind().Run(report);
        new LongCareer().Run(report);
    }
}
