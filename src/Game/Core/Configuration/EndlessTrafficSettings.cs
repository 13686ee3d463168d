namespace Duneshift.Game.Core.Configuration;

/// <summary>How close to the player new traffic may appear, in metres.</summary>
public sealed class EndlessTrafficSettings
{
    public float MinSpawnCheckDistance { get; set; } = 60;

    public float SpawnCheckMoveDistance { get; set; } = 120;
}
