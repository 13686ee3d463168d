/*
 * Reads a value through m_Get when first shown, then writes a mix of start and end through m_Set
 * at each step that Tween asks for. The start is kept for all rounds, so a repeated tween covers
 * the same way again.
 */
namespace Duneshift.Engine.Tweens;

/// <summary>Changes one value of its target, either to an end value or by an amount.</summary>
public sealed class ValueTween<TTarget, TValue> : Tween where TTarget : class where TValue : struct
{
    private readonly TTarget m_Owner;
    private readonly Func<TTarget, TValue> m_Get;
    private readonly Action<TTarget, TValue> m_Set;
    private readonly Func<TValue, TValue, float, TValue> m_Mix;
    private readonly Func<TValue, TValue, TValue>? m_Add;
    private TValue m_End;
    private TValue? m_Start;

    internal ValueTween(
        TTarget target, Func<TTarget, TValue> get, Action<TTarget, TValue> set, TValue end, float seconds,
        Func<TValue, TValue, float, TValue> mix, Func<TValue, TValue, TValue>? add, bool realTime)
    {
        Target = m_Owner = target;
        (m_Get, m_Set, m_End, m_Mix, m_Add, RunsInRealTime) = (get, set, end, mix, add, realTime);
        Duration = seconds;
    }

    internal override float Duration { get; }

    internal override bool RunsInRealTime { get; }

    protected override void Show(float from, float to)
    {
        if (TargetIsGone) return;
        if (m_Start == null) SetStart(m_Get(m_Owner));
        // The end is set exactly, without rounding, and a duration of 0 never reaches the
        // division.
        m_Set(m_Owner, to >= Duration ? m_End : m_Mix(m_Start!.Value, m_End, Easing.At(Options.Ease, to / Duration)));
    }

    protected override void OnRewound()
    {
        if (m_Start is { } start && !TargetIsGone) m_Set(m_Owner, start);
    }

    private void SetStart(TValue start)
    {
        m_Start = start;
        // Turns the amount into an end value, once: start (3, 0) and amount (2, 0) give the end
        // (5, 0).
        if (m_Add != null) m_End = m_Add(start, m_End);
    }
}
