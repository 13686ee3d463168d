namespace Duneshift.Game.Core.Configuration;

/// <summary>How strongly barriers and traffic slow down a car that touches them, in m/s².</summary>
public sealed class CarResistance
{
    public float Barrier { get; set; } = 10;

    public float TrafficCarEnter { get; set; } = 30;

    /// <summary>How many physics steps <see cref="TrafficCarEnter"/> applies for.</summary>
    public int TrafficCarEnterFrameCount { get; set; } = 5;

    public float TrafficCarStay { get; set; } = 5;
}
