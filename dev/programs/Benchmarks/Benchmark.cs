namespace Duneshift.Benchmarks;

/// <summary>
/// Measures one aspect of the game. Its name in the list follows from the class: ServicesBenchmark becomes "services".
/// </summary>
public abstract class Benchmark
{
    private const string Ending = "Benchmark";

    public string Name => GetType().Name[..^Ending.Length].ToLowerInvariant();

    public abstract void Run(Report report);

    /// <summary>Runs in a separate process for the benchmark; see <see cref="HelperProcess"/>.</summary>
    public virtual void Help(string[] args) => throw new NotSupportedException($"{Name} needs no helper.");
}
