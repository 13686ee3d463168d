using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Online;

/// <summary>Runs 1v1 races.</summary>
public static class MultiplayerManager
{
    private const int DefaultFallbackSeconds = 20;

    static MultiplayerManager() => HostReset.Register(() =>
    {
        (MatchFallbackSeconds, SelectedRoom, MultiplayerType) = (DefaultFallbackSeconds, 0, EnMultiplayerType.Random);
        ChatSentEvent = null;
    });

    /// <summary>How two players came together.</summary>
    public enum EnMultiplayerType
    {
        Random,
        Link,
        Challenge,
    }

    /// <summary>The player said something to the opponent; with the chat's number.</summary>
    public static event Action<int>? ChatSentEvent;

    public static EnMultiplayerType MultiplayerType { get; set; }

    /// <summary>Place of the chosen bet room in the list of rooms; negative for none.</summary>
    public static int SelectedRoom { get; set; }

    /// <summary>Seconds that the search for the nearest region may take.</summary>
    public static int MatchFallbackSeconds { get; set; } = DefaultFallbackSeconds;

    /// <summary>Online races are run for a stake.</summary>
    public static bool IsBetSystemActive => Config.Instance.GetBetSystemActive();

    public static void SendChat(int chat) => ChatSentEvent?.Invoke(chat);
}
