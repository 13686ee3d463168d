using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Tweens;

/// <summary>
/// Starts tweens and advances them once a frame, after all components and routines. If two tweens change the same value, the later
/// one wins. Pass static lambdas to avoid allocations.
/// </summary>
public static class Tweening
{
    private static readonly List<Tween> m_Playing = [];

    static Tweening() => HostReset.Register(m_Playing.Clear);

    /// <summary>Changes a value to an end value.</summary>
    public static ValueTween<T, float> To<T>(
        T target, Func<T, float> get, Action<T, float> set, float end, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, float>(target, get, set, end, seconds, MixFloat, null, realTime));

    public static ValueTween<T, Vector2> To<T>(
        T target, Func<T, Vector2> get, Action<T, Vector2> set, Vector2 end, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, Vector2>(target, get, set, end, seconds, Vector2.Lerp, null, realTime));

    public static ValueTween<T, Vector3> To<T>(
        T target, Func<T, Vector3> get, Action<T, Vector3> set, Vector3 end, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, Vector3>(target, get, set, end, seconds, Vector3.Lerp, null, realTime));

    public static ValueTween<T, Quaternion> To<T>(
        T target, Func<T, Quaternion> get, Action<T, Quaternion> set, Quaternion end, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, Quaternion>(target, get, set, end, seconds, Quaternion.Slerp, null, realTime));

    public static ValueTween<T, Color> To<T>(
        T target, Func<T, Color> get, Action<T, Color> set, Color end, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, Color>(target, get, set, end, seconds, Color.Lerp, null, realTime));

    /// <summary>Changes a value by an amount, starting from its value when the tween begins.</summary>
    public static ValueTween<T, Vector2> By<T>(
        T target, Func<T, Vector2> get, Action<T, Vector2> set, Vector2 amount, float seconds, bool realTime = false)
        where T : class =>
        Start(new ValueTween<T, Vector2>(target, get, set, amount, seconds, Vector2.Lerp, Vector2.Add, realTime));

    /// <summary>Kills all tweens of the target, where they are or at their end.</summary>
    public static void Kill(object target, bool complete = false)
    {
        for (var i = 0; i < m_Playing.Count; i++)
            if (!m_Playing[i].InSequence) m_Playing[i].KillFor(target, complete);
    }

    internal static T Start<T>(T tween) where T : Tween
    {
        m_Playing.Add(tween);
        return tween;
    }

    internal static void RunFrame()
    {
        // Tweens that a callback starts begin with the next frame.
        var count = m_Playing.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = m_Playing[i];
            if (!tween.InSequence && Advance(tween)) m_Playing[kept++] = tween;
        }

        m_Playing.RemoveRange(kept, count - kept);
    }

    private static bool Advance(Tween tween)
    {
        if (Guard.Ask("A tween", tween, static tween => tween.Advance(tween.RunsInRealTime ? Clock.RealDelta : Clock.Delta))) return true;
        tween.Kill();
        return false;
    }

    private static float MixFloat(float from, float to, float t) => from + (to - from) * t;
}
