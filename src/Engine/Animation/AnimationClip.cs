namespace Duneshift.Engine.Animation;

/// <summary>Keyframes of several joints.</summary>
public sealed class AnimationClip
{
    public string Name { get; set; } = "";

    /// <summary>In seconds.</summary>
    public float Length { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Joints without a track keep their rest pose.</summary>
    public List<AnimationTrack> Tracks { get; set; } = [];

    public List<AnimationEvent> Events { get; set; } = [];
}
