namespace Duneshift.Engine.Time;

/// <summary>
/// The time of day by the host's own clock. Where frames are stepped as fast as the machine can, whoever reckons with time
/// has to see as much of it pass as the game does.
/// </summary>
public sealed class HostTime : TimeProvider
{
    private readonly DateTimeOffset m_Start = System.GetUtcNow().AddSeconds(-Clock.Real);

    public override DateTimeOffset GetUtcNow() => m_Start.AddSeconds(Clock.Real);
}
