namespace Duneshift.Engine.Animation;

/// <summary>Raised when a clip passes a certain time, for example when a finger touches a button.</summary>
public sealed class AnimationEvent
{
    public float Time { get; set; }

    public string Name { get; set; } = "";
}
