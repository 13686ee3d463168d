using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>News that the services push to the running game. They hold the game's request until there is some.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The type of the message that another of the player's devices has changed something, or a friend has left.</summary>
    private const string Changed = "changed";

    /// <summary>After such a message: a friend can cause many in a second, and each makes this game fetch everything.</summary>
    private const float SecondsAfterChange = 2;

    /// <summary>Counts the logins, so that requests of earlier ones can end.</summary>
    private static int m_Listener;

    /// <summary>Raised with a new message, as pairs of texts.</summary>
    public static event Action<IReadOnlyDictionary<string, string>>? MessageReceived;

    private static void FetchAll()
    {
        // The computer may have slept in a minimised game, or the services' clock been corrected. By a wrong time a friend's call seems old.
        GetTime();
        GetUserInventory(TriggerInventoryUpdated);
        GetWelcomeData(() =>
        {
            MissionManager.Instance.Pull();
            // The gear may be another one.
            PlayerProfileReceived?.Invoke();
        });
        EndlessLeaderboard.RefreshLeaderboardAround();
        RefreshFriends();
    }

    private static void ListenForMessages()
    {
        var (listener, received) = (++m_Listener, "");
        AskForMessages(0);

        void AskForMessages(float delay) => BackendClient.SendAside(new TakeMessagesRequest(received), delay, reply =>
        {
            if (listener != m_Listener) return;
            received = reply.Last ?? received;
            var isChanged = reply.Messages.Exists(message => message.GetValueOrDefault("qz_mtype") == Changed);
            if (isChanged) FetchAll();
            foreach (var message in reply.Messages) MessageReceived?.Invoke(message);
            AskForMessages(BackendClient.AnswersByFrames ? SecondsBetweenTries : isChanged ? SecondsAfterChange : 0);
        }, _ =>
        {
            // Once the session is over, the next login asks again.
            if (listener == m_Listener && IsLoggedIn()) AskForMessages(SecondsBetweenTries);
        });
    }
}
