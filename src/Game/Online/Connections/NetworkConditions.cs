using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Online.Connections;

/// <summary>Delay and loss that developers can simulate. Everything from an opponent passes through here, whatever the connection.</summary>
internal static class NetworkConditions
{
    static NetworkConditions() => HostReset.Register(() => (DelaySeconds, Loss) = (0, 0));

    public static float DelaySeconds { get; set; }

    /// <summary>The share of states that never arrive.</summary>
    public static float Loss { get; set; }

    /// <summary>Lets a race message arrive, now or later.</summary>
    public static void DeliverMessage(Match match, byte[] message)
    {
        if (DelaySeconds > 0) Timers.AfterReal(DelaySeconds, () => MultiplayerManager.HandleMessageContainer(match, message));
        else MultiplayerManager.HandleMessageContainer(match, message);
    }

    /// <summary>Lets the state of the opponent's car arrive: now, later or never.</summary>
    public static void DeliverState(Match match, ReadOnlySpan<byte> state)
    {
        if (Loss > 0 && Chance.Value < Loss) return;
        // Without a delay nothing is allocated.
        if (DelaySeconds > 0) Delay(match, state.ToArray());
        else MultiplayerManager.HandleRemoteSyncMessageBytes(match, state);
    }

    private static void Delay(Match match, byte[] state) =>
        Timers.AfterReal(DelaySeconds, () => MultiplayerManager.HandleRemoteSyncMessageBytes(match, state));
}
