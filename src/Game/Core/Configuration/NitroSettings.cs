namespace Duneshift.Game.Core.Configuration;

/// <summary>The effect of nitro on every car.</summary>
public sealed class NitroSettings
{
    public float Acceleration { get; set; } = 1.8f;

    public float SuperAcceleration { get; set; } = 3;

    public int UpNitro { get; set; } = 2;
}
