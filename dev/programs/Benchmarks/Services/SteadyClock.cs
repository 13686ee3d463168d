namespace Duneshift.Benchmarks.Services;

/// <summary>A clock that only the benchmark changes.</summary>
internal sealed class SteadyClock : TimeProvider
{
    private DateTimeOffset m_Now = System.GetUtcNow();

    public override DateTimeOffset GetUtcNow() => m_Now;

    public void Pass(int seconds) => m_Now = m_Now.AddSeconds(seconds);
}
