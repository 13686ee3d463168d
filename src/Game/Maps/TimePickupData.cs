namespace Duneshift.Game.Maps;

/// <summary>A time bonus on one lane of a challenge course.</summary>
public sealed class TimePickupData
{
    /// <summary>Metres from the race start.</summary>
    public float Distance { get; set; }

    public int Lane { get; set; }

    /// <summary>Seconds added to the remaining time.</summary>
    public float Time { get; set; }
}
