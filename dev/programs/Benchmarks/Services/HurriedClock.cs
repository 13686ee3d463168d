namespace Duneshift.Benchmarks.Services;

/// <summary>
/// A minute passes with each look at it: the services pay for time, and here races are sent as fast as the machine can.
/// </summary>
internal sealed class HurriedClock : TimeProvider
{
    private readonly DateTimeOffset m_Start = System.GetUtcNow();
    private int m_Looks;

    public override DateTimeOffset GetUtcNow() => m_Start.AddMinutes(Interlocked.Increment(ref m_Looks));
}
