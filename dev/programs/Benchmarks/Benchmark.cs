namespace Duneshift.Benchmarks;

/// <summary>Measures one side of the game. The class is its own entry in the list: ServicesBenchmark makes "services".</summary>
public abstract class Benchmark
{
    private const string Ending = "Benchmark";

    public string Name => GetType().Name[..^Ending.Length].ToLowerInvariant();

    public abstract void Run(Report report);

    /// <summary>What a process of its own does for the benchmark; see <see cref="HelperProcess"/>.</summary>
    public virtual void Help(string[] args) => throw new NotSupportedException($"{Name} needs no helper.");
}
