using Duneshift.Benchmarks.Driving;

namespace Duneshift.Benchmarks;

public sealed class DrivingBenchmark : Benchmark
{
    public override void Run(Report report)
    {
        CatalogueFigures.Measure(report);
        LongDrive.Measure(report);
    }
}
