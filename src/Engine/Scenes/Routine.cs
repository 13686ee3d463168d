namespace Duneshift.Engine.Scenes;

/// <summary>A coroutine: an iterator that pauses at every yield.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait?> m_Steps;
    private Wait? m_Wait;

    internal Routine(IRoutineOwner owner, IEnumerator<Wait?> steps) => (Owner, m_Steps) = (owner, steps);

    public bool Done { get; private set; }

    internal IRoutineOwner Owner { get; }

    internal bool WaitsForStep => m_Wait == Wait.Step;

    public void Stop() => Done = true;

    public override string? ToString() => Owner.ToString();

    /// <summary>Continues if the wait is over.</summary>
    internal void Advance()
    {
        if (!Owner.CanRunRoutines) Done = true;
        if (!Done && !Guard.Ask("A routine", this, static routine => routine.GoOn())) Done = true;
    }

    /// <summary>False when the iterator has ended.</summary>
    private bool GoOn()
    {
        if (m_Wait != null && m_Wait != Wait.Step && !m_Wait.IsOver) return true;
        if (!m_Steps.MoveNext()) return false;
        m_Wait = m_Steps.Current;
        if (m_Wait != Wait.Step) m_Wait?.Begin();
        return true;
    }
}
