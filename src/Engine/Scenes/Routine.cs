namespace Duneshift.Engine.Scenes;

/// <summary>Behaviour written as a story: an iterator that pauses wherever it yields.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait?> m_Steps;
    private Wait? m_Wait;

    internal Routine(IRoutineOwner owner, IEnumerator<Wait?> steps) => (Owner, m_Steps) = (owner, steps);

    public bool Done { get; private set; }

    internal IRoutineOwner Owner { get; }

    internal bool WaitsForStep => m_Wait == Wait.Step;

    public void Stop() => Done = true;

    /// <summary>Goes on if the wait is over.</summary>
    internal void Advance()
    {
        if (!Owner.CanRunRoutines) Done = true;
        if (Done || (m_Wait != null && m_Wait != Wait.Step && !m_Wait.IsOver)) return;
        try
        {
            if (!m_Steps.MoveNext())
            {
                Done = true;
                return;
            }
        }
        catch (Exception fault)
        {
            Done = true;
            Log.Error($"A routine of {Owner} failed", fault);
            return;
        }

        m_Wait = m_Steps.Current;
        if (m_Wait != Wait.Step) m_Wait?.Begin();
    }
}
