namespace Duneshift.Engine.Animation;

/// <summary>A movement of joints over time.</summary>
public sealed class AnimationClip
{
    public string Name { get; set; } = "";

    /// <summary>In seconds.</summary>
    public float Length { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Joints without a track keep the pose in which they were modelled.</summary>
    public List<AnimationTrack> Tracks { get; set; } = [];

    public List<AnimationEvent> Events { get; set; } = [];
}
