namespace Duneshift.Game.Maps;

/// <summary>An obstacle on one lane of a challenge course.</summary>
public sealed class ObstacleData
{
    /// <summary>Metres from the race start.</summary>
    public float Distance { get; set; }

    public int Lane { get; set; }

    /// <summary>The index of the obstacle's model in the race's list.</summary>
    public int Type { get; set; }
}
