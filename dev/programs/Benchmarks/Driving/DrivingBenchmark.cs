/*
 * Runs three measurements in turn, the first in helper processes that come back through Help with
 * a first level and a step.
 */
using Duneshift.Benchmarks.Driving;

namespace Duneshift.Benchmarks;

public sealed class DrivingBenchmark : Benchmark
{
    public override void Run(Report report)
    {
        LadderDrives.Measure(this, report);
        CatalogueFigures.Measure(report);
        LongDrive.Measure(report);
    }

    public override void Help(string[] args) => LadderDrives.Try(first: int.Parse(args[0]), step: int.Parse(args[1]));
}
