namespace Duneshift.Game.Core.Configuration;

/// <summary>Keeps new traffic from appearing right before the player, in metres.</summary>
public sealed class EndlessTrafficSettings
{
    public float MinSpawnCheckDistance { get; set; } = 60;

    public float SpawnCheckMoveDistance { get; set; } = 120;
}
