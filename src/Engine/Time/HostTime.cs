namespace Duneshift.Engine.Time;

/// <summary>
/// The time of day by the game's own clock. In tests and tools, which run frames as fast as they can, it passes as fast as the game
/// does.
/// </summary>
public sealed class HostTime : TimeProvider
{
    private readonly DateTimeOffset m_Start = System.GetUtcNow().AddSeconds(-Clock.Real);

    public override DateTimeOffset GetUtcNow() => m_Start.AddSeconds(Clock.Real);
}
