/*
 * Holds the settings that TweenSettings fills in and that a tween reads as it runs.
 */
namespace Duneshift.Engine.Tweens;

internal sealed class TweenOptions
{
    public Ease Ease { get; set; }

    public float Delay { get; set; }

    public int Rounds { get; set; } = 1;

    public LoopKind LoopKind { get; set; }

    public Action? Completed { get; set; }

    public Action? Killed { get; set; }
}
