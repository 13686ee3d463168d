namespace Duneshift.Engine.Hosting;

/// <summary>
/// Static classes register here how they return to their first state. A new host calls them all, so that one test's
/// game never sees what another left behind.
/// </summary>
public static class HostReset
{
    private static readonly List<Action> m_Resets = [];

    public static void Register(Action reset)
    {
        lock (m_Resets) m_Resets.Add(reset);
    }

    internal static void Run()
    {
        Action[] resets;
        lock (m_Resets) resets = [.. m_Resets];
        foreach (var reset in resets) reset();
    }
}
