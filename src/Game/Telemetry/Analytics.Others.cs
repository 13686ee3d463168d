/*
 * Names and sends events for linked accounts, the search for opponents, invitations and chat.
 * Account events share SendAccount, which puts the provider in front of the step, and searches
 * share SendSearch, which calls Publish and Mobile separately. A found match and a return to the
 * lobby also check the playing time through SendTimePassedEvent.
 */
namespace Duneshift.Game.Telemetry;

/// <summary>Events about friends, invitations and matchmaking.</summary>
public sealed partial class Analytics
{
    public void SendAccountConnected(bool apple) => SendAccount(apple, "Connected");

    public void SendAccountDisconnected(bool apple) => SendAccount(apple, "Disconnected");

    public void SendAccountConnectConflictWindow(bool apple) => SendAccount(apple, "ConnectConflictWindow");

    public void SendConnectConflictResolveRequest(ConnectConflictResolveType resolveType, bool apple) =>
        SendAccount(apple, "ConnectConflictResolveRequest", ("Resolve", $"{resolveType}"));

    public void SendConnectConflictResolved(ConnectConflictResolveType resolveType, bool apple) =>
        SendAccount(apple, "ConnectConflictResolved", ("resolve", $"{resolveType}"));

    /// <param name="fallback">Whether the match was only found after the search for a near opponent had failed.</param>
    public void SendMatchStart(double secondsToFind, string fallback, string matchmakingProvider)
    {
        SendSearch("matchStart", secondsToFind, fallback, matchmakingProvider);
        SendTimePassedEvent();
    }

    /// <inheritdoc cref="SendMatchStart"/>
    public void SendMatchFindCanceled(double seconds, string fallback, string matchmakingProvider) =>
        SendSearch("matchFindCanceled", seconds, fallback, matchmakingProvider);

    /// <summary>
    /// The enum member's name is sent as text, so renaming a member changes the reported value.
    /// </summary>
    public void SendInvitationType(MultiplayerInvitation invitation) =>
        Send("multiplayerInvitation", ("invitationType", $"{invitation}"));

    public void SendLobbyReturned()
    {
        Send("lobby_returned");
        SendTimePassedEvent();
    }

    /// <summary>
    /// The flag is sent as the text "True" or "False", not as a number.
    /// </summary>
    public void SendChatMute(bool muted) => Send("chatMuted", ("muted", $"{muted}"));

    public void SendChat(string chat, bool ingame) => Send("chatSent", ("chat", chat), ("ingame", $"{ingame}"));

    public void SendNotificationOpen() => Send("notificationOpen");

    private void SendSearch(string name, double seconds, string fallback, string provider)
    {
        // Both calls carry the same three values, so a new one has to be added to each list.
        Publish(name, ("fallback", fallback), ("provider", provider), ("seconds", seconds));
        Mobile(name, ("fallback", fallback), ("seconds", seconds), ("provider", provider));
    }

    /// <summary>
    /// The event name is built here: "Connected" becomes "appleConnected" if apple is true,
    /// otherwise "fbConnected".
    /// </summary>
    private void SendAccount(bool apple, string step, params ReadOnlySpan<(string Key, Sinks.ReportValue Value)> parameters) =>
        Send((apple ? "apple" : "fb") + step, parameters);
}
