using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Web;

/// <summary>
/// The network as far as the game depends on it. A game that carries its services within itself needs none; a program
/// that plays against a server says here how its connection can be judged.
/// </summary>
public static class Network
{
    static Network() => HostReset.Register(() => (IsReachable, Probes) = (static () => true, []));

    /// <summary>The system's own opinion.</summary>
    public static Func<bool> IsReachable { get; set; } = static () => true;

    /// <summary>Pages that answer as long as the connection works.</summary>
    public static IReadOnlyList<Uri> Probes { get; set; } = [];
}
