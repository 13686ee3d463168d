namespace Duneshift.Game.Store;

/// <summary>Several power-ups for less.</summary>
public sealed class PowerUpBundle
{
    public PowerUpType PowerUpType { get; set; } = PowerUpType.SuperNitro;

    public int PowerUpCount { get; set; } = 10;

    public VCPrice Price { get; set; } = new();

    public string Id { get; set; } = "";
}
