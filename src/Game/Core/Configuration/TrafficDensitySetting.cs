namespace Duneshift.Game.Core.Configuration;

/// <summary>How far apart traffic is at one density.</summary>
public sealed class TrafficDensitySetting
{
    public float MultiplayerSeparationParam { get; set; } = 45;

    public int MultiplayerVehicleCount { get; set; } = 75;

    public float ChallengeSeparationParam { get; set; } = 60;
}
