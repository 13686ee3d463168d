namespace Duneshift.Game.Store;

/// <summary>A pack of several power-ups at a discount.</summary>
public sealed class PowerUpBundle
{
    public PowerUpType PowerUpType { get; set; } = PowerUpType.SuperNitro;

    public int PowerUpCount { get; set; } = 10;

    public VCPrice Price { get; set; } = new();

    public string Id { get; set; } = "";
}
