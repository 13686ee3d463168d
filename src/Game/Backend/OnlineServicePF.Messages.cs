namespace Duneshift.Game.Backend;

/// <summary>What the services tell the running game by themselves. They hold the question until there are news.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Tells the questions of the present login from those of earlier ones, which end.</summary>
    private static int m_Listener;

    /// <summary>A message came, as pairs of texts.</summary>
    public static event Action<IReadOnlyDictionary<string, string>>? MessageReceived;

    private static void ListenForMessages()
    {
        var listener = ++m_Listener;
        AskForMessages(0);

        void AskForMessages(float delay) => BackendClient.SendAside(new TakeMessagesRequest(), delay, reply =>
        {
            if (listener != m_Listener) return;
            foreach (var message in reply.Messages) MessageReceived?.Invoke(message);
            AskForMessages(BackendClient.AnswersByFrames ? SecondsBetweenTries : 0);
        }, _ =>
        {
            // Once the session is over, the next login asks again.
            if (listener == m_Listener && IsLoggedIn()) AskForMessages(SecondsBetweenTries);
        });
    }
}
