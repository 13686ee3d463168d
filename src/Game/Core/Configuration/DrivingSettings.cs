namespace Duneshift.Game.Core.Configuration;

/// <summary>Applies to every car.</summary>
public sealed class DrivingSettings
{
    public float HandlingFactor { get; set; } = 1;
}
