namespace Duneshift.Engine.Hosting;

/// <summary>
/// Static classes register here how to reset their state. Every new host resets them all, so that tests don't affect each other.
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
