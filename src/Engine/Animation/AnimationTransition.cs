namespace Duneshift.Engine.Animation;

/// <summary>When a figure goes over to a state. All conditions that are given must hold.</summary>
public sealed class AnimationTransition
{
    /// <summary>The only state from which this way leads; empty for any other.</summary>
    public string From { get; set; } = "";

    /// <summary>Needs this trigger, and uses it up.</summary>
    public string Trigger { get; set; } = "";

    /// <summary>Needs this flag to be set.</summary>
    public string Flag { get; set; } = "";

    /// <summary>Waits for the end of the clip.</summary>
    public bool AtEnd { get; set; }

    /// <summary>Seconds in which one pose flows into the other.</summary>
    public float Fade { get; set; } = 0.2f;
}
