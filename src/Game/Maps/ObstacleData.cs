namespace Duneshift.Game.Maps;

/// <summary>Something in the way on one lane of a challenge course.</summary>
public sealed class ObstacleData
{
    /// <summary>Metres from the race start.</summary>
    public float Distance { get; set; }

    public int Lane { get; set; }

    /// <summary>Which of the race's obstacles stands there.</summary>
    public int Type { get; set; }
}
