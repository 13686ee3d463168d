namespace Duneshift.Game.Core;

/// <summary>Applies to every car.</summary>
public sealed class DrivingSettings
{
    public float HandlingFactor { get; set; } = 1;
}
