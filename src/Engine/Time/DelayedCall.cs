using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Time;

/// <summary>An action that <see cref="Timers"/> call later. It can be cancelled.</summary>
public sealed class DelayedCall
{
    private readonly double m_Due;
    private readonly bool m_RealTime;
    private readonly Action m_Action;
    private readonly IRoutineOwner? m_Owner;

    internal DelayedCall(float seconds, Action action, bool realTime, IRoutineOwner? owner)
    {
        m_RealTime = realTime;
        m_Action = action;
        m_Owner = owner;
        m_Due = Time + seconds;
    }

    public bool Pending { get; private set; } = true;

    private double Time => m_RealTime ? Clock.Real : Clock.Now;

    public void Cancel() => Pending = false;

    /// <summary>Calls the action if it is due; false when the call is done or cancelled.</summary>
    internal bool Advance()
    {
        if (Pending && m_Owner is { Alive: false }) Pending = false;
        if (!Pending) return false;
        if (m_Due > Time + 1e-6) return true;
        Pending = false;
        Guard.Call("A delayed call", m_Action);
        return false;
    }
}
