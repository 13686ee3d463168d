namespace Duneshift.Game.Core.Configuration;

/// <summary>The upgrade levels that the super-speed power-up adds.</summary>
public sealed class SuperCarSettings
{
    public int UpAcceleration { get; set; } = 2;

    public int UpTopSpeed { get; set; } = 2;

    public int UpNitro { get; set; }

    public int UpBraking { get; set; } = 2;

    public int UpHandling { get; set; } = 2;
}
