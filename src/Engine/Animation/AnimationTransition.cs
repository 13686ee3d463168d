namespace Duneshift.Engine.Animation;

/// <summary>When to change to a state. All conditions that are set must hold.</summary>
public sealed class AnimationTransition
{
    /// <summary>Only from this state; empty for any other.</summary>
    public string From { get; set; } = "";

    /// <summary>Requires this trigger, which is then reset.</summary>
    public string Trigger { get; set; } = "";

    /// <summary>Requires this flag.</summary>
    public string Flag { get; set; } = "";

    /// <summary>Requires that the current clip has ended.</summary>
    public bool AtEnd { get; set; }

    /// <summary>Seconds of blending between the two poses.</summary>
    public float Fade { get; set; } = 0.2f;
}
