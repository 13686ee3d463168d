namespace Duneshift.Benchmarks.Services;

/// <summary>
/// A clock that advances by half a minute whenever it is read. The services limit payments by time, but here races are sent as
/// fast as possible.
/// </summary>
internal sealed class HurriedClock : TimeProvider
{
    private readonly DateTimeOffset m_Start = System.GetUtcNow();
    private int m_Looks;

    public override DateTimeOffset GetUtcNow() => m_Start.AddSeconds(30.0 * Interlocked.Increment(ref m_Looks));
}
