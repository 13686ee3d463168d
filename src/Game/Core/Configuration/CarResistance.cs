namespace Duneshift.Game.Core.Configuration;

/// <summary>What a car loses by touching barriers and traffic, in m/s².</summary>
public sealed class CarResistance
{
    public float Barrier { get; set; } = 10;

    public float TrafficCarEnter { get; set; } = 30;

    /// <summary>Physics steps that <see cref="TrafficCarEnter"/> is held.</summary>
    public int TrafficCarEnterFrameCount { get; set; } = 5;

    public float TrafficCarStay { get; set; } = 5;
}
