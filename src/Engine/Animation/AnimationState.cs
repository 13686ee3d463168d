namespace Duneshift.Engine.Animation;

/// <summary>One thing that a figure can be doing.</summary>
public sealed class AnimationState
{
    public string Name { get; set; } = "";

    public AnimationClip Clip { get; set; } = new();

    public float Speed { get; set; } = 1;

    /// <summary>Ways into this state.</summary>
    public List<AnimationTransition> Entries { get; set; } = [];
}
