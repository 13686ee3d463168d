namespace Duneshift.Engine.Animation;

/// <summary>Something that happens at a moment of a clip, such as a button being touched.</summary>
public sealed class AnimationEvent
{
    public float Time { get; set; }

    public string Name { get; set; } = "";
}
