using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Scenes;

public static class Routines
{
    private static readonly List<Routine> m_Running = [];

    static Routines() => HostReset.Register(m_Running.Clear);

    /// <summary>Runs the routine up to its first wait.</summary>
    public static Routine Start(IRoutineOwner owner, IEnumerator<Wait?> steps)
    {
        var routine = new Routine(owner, steps);
        routine.Advance();
        if (!routine.Done) m_Running.Add(routine);
        return routine;
    }

    internal static void RunFrame() => Run(afterStep: false);

    internal static void RunStep() => Run(afterStep: true);

    private static void Run(bool afterStep)
    {
        // Routines that are started during the loop have already run up to their first wait.
        var count = m_Running.Count;
        for (var i = 0; i < count; i++)
            if (m_Running[i].WaitsForStep == afterStep) m_Running[i].Advance();
        m_Running.RemoveAll(static routine => routine.Done);
    }
}
