using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tweens;

/// <summary>
/// Changes a value over time, or runs a <see cref="Sequence"/> of such changes. It starts by itself with the next frame, unless it
/// is added to a sequence. It ends when it is complete or killed, or when its target is destroyed.
/// </summary>
public abstract class Tween
{
    private float m_Elapsed;
    private float m_Time;
    private int m_Round;
    private bool m_HasCompleted;

    /// <summary>The object that the tween changes. <see cref="Tweening.Kill"/> searches for it.</summary>
    public object? Target { get; internal set; }

    /// <summary>True until the tween has ended or was killed.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Whether it also runs while the game is paused.</summary>
    internal abstract bool RunsInRealTime { get; }

    /// <summary>Seconds of one round.</summary>
    internal abstract float Duration { get; }

    /// <summary>Seconds of the delay and all rounds; infinite if it repeats forever.</summary>
    internal float TotalDuration => Options.Delay + AllRounds;

    internal TweenOptions Options { get; } = new();

    internal virtual bool TargetIsGone => Target is IMortal { Alive: false };

    /// <summary>True if it is part of a sequence, which then moves it.</summary>
    internal bool InSequence { get; set; }

    private float AllRounds => Options.Rounds < 0 && Duration > 0 ? float.PositiveInfinity : Duration * Math.Max(1, Options.Rounds);

    /// <summary>Ends the tween where it is, or at its end if <paramref name="complete"/>.</summary>
    public void Kill(bool complete = false)
    {
        if (complete) Complete();
        else End();
    }

    /// <summary>Jumps to the end. A tween that repeats forever ends with its current round.</summary>
    public void Complete()
    {
        if (!IsPlaying) return;
        MoveTo(Options.Rounds < 0 ? Duration * (m_Round + 1) : AllRounds);
        ReportCompleted();
        End();
    }

    /// <summary>Advances the tween; false once it is over.</summary>
    internal bool Advance(float seconds)
    {
        if (IsPlaying && TargetIsGone) End();
        if (!IsPlaying) return false;
        Seek(m_Elapsed + seconds);
        if (m_HasCompleted) End();
        return IsPlaying;
    }

    /// <summary>Moves to a time since the start of the delay, forwards or backwards.</summary>
    internal void Seek(float seconds)
    {
        m_Elapsed = seconds;
        if (seconds < Options.Delay && m_Time <= 0) return;
        // The frames' sum may miss the end by a rounding error, which must not leave out what happens there.
        var isOver = seconds >= TotalDuration - 1e-4f;
        MoveTo(isOver ? AllRounds : Math.Max(0, seconds - Options.Delay));
        if (IsPlaying && isOver) ReportCompleted();
        else if (seconds < TotalDuration) m_HasCompleted = false;
    }

    /// <summary>Returns to the state before the first round.</summary>
    internal void Rewind()
    {
        (m_Elapsed, m_Time, m_Round, m_HasCompleted) = (0, 0, 0, false);
        OnRewound();
    }

    /// <summary>Kills this tween, or those within it, if they change this target.</summary>
    internal virtual void KillFor(object target, bool complete)
    {
        if (Equals(Target, target)) Kill(complete);
    }

    internal void End()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        OnEnded();
        Options.Killed?.Invoke();
    }

    /// <summary>Applies the state at a time of the round, and triggers everything between the two times.</summary>
    protected abstract void Show(float from, float to);

    protected abstract void OnRewound();

    protected virtual void OnEnded() { }

    private void MoveTo(float time)
    {
        while (Duration > 0 && time > RoundEnd && (Options.Rounds < 0 || m_Round + 1 < Options.Rounds) && IsPlaying)
        {
            Show(InRound(m_Time), InRound(RoundEnd));
            m_Time = RoundEnd;
            m_Round++;
            if (Options.LoopKind == LoopKind.Restart) OnRewound();
        }

        while (m_Round > 0 && time < m_Round * Duration && IsPlaying)
        {
            Show(InRound(m_Time), InRound(m_Round * Duration));
            m_Time = m_Round * Duration;
            m_Round--;
        }

        if (!IsPlaying) return;
        var from = InRound(m_Time);
        m_Time = time;
        Show(from, InRound(time));
    }

    private float RoundEnd => (m_Round + 1) * Duration;

    private float InRound(float time)
    {
        var passed = Math.Clamp(time - m_Round * Duration, 0, Duration);
        return Options.LoopKind == LoopKind.Yoyo && m_Round % 2 == 1 ? Duration - passed : passed;
    }

    private void ReportCompleted()
    {
        if (m_HasCompleted) return;
        m_HasCompleted = true;
        Options.Completed?.Invoke();
    }
}
