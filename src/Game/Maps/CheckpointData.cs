namespace Duneshift.Game.Maps;

/// <summary>A gate on a challenge course that adds time.</summary>
public sealed class CheckpointData
{
    /// <summary>Metres from the race start.</summary>
    public float Distance { get; set; }

    /// <summary>Seconds added to the remaining time.</summary>
    public float Time { get; set; }
}
