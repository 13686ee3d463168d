namespace Duneshift.Game.Store;

/// <summary>The owned power-ups, as the services send them.</summary>
public sealed class PowerUpInventoryDto
{
    public Dictionary<PowerUpType, int> PowerUpCounts { get; set; } = [];
}
