namespace Duneshift.Engine.Animation;

/// <summary>A clip that a figure plays, and when it starts to.</summary>
public sealed class AnimationState
{
    public string Name { get; set; } = "";

    public AnimationClip Clip { get; set; } = new();

    public float Speed { get; set; } = 1;

    /// <summary>The transitions that lead into this state.</summary>
    public List<AnimationTransition> Entries { get; set; } = [];
}
