namespace Duneshift.Engine.Tweens;

/// <summary>Settings of a tween. Each call returns the tween, so that they can be chained.</summary>
public static class TweenSettings
{
    public static T With<T>(this T tween, Ease ease) where T : Tween
    {
        tween.Options.Ease = ease;
        return tween;
    }

    /// <summary>Repeats the tween; -1 repeats it until it is killed.</summary>
    public static T Loop<T>(this T tween, int rounds = -1, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        (tween.Options.Rounds, tween.Options.LoopKind) = (rounds, kind);
        return tween;
    }

    /// <summary>Waits before the first round.</summary>
    public static T After<T>(this T tween, float seconds) where T : Tween
    {
        tween.Options.Delay = seconds;
        return tween;
    }

    /// <summary>Called when the end is reached, also through <see cref="Tween.Complete"/>.</summary>
    public static T OnCompleted<T>(this T tween, Action action) where T : Tween
    {
        tween.Options.Completed += action;
        return tween;
    }

    /// <summary>Called whenever the tween ends, after the actions for its completion.</summary>
    public static T OnKilled<T>(this T tween, Action action) where T : Tween
    {
        tween.Options.Killed += action;
        return tween;
    }
}
