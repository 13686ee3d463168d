using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Social;

/// <summary>
/// Shows messages from friends in the garage. One that arrives during a race is shown afterwards if it is still fresh. Of an invitation
/// to a race that has ended by then, the player only hears who it was.
/// </summary>
public sealed class NotificationMessage
{
    private const int FreshSeconds = 60;

    /// <summary>
    /// Seconds for which an invitation to a race can be answered: the friend waits for twenty, and the way to the garage and to the
    /// race takes some of them.
    /// </summary>
    private const int SecondsOfCall = 15;

    private static readonly OnePerRun<NotificationMessage> m_Instance = new(() => new NotificationMessage());

    private Notice? m_Waiting;

    /// <summary>The room of the invitation on the banner, as long as it can be answered.</summary>
    private string m_OpenCall = "";

    /// <summary>The room of the last invitation that was withdrawn, perhaps before the player has come back to the window.</summary>
    private string m_EndedCall = "";

    private NotificationMessage() { }

    /// <summary>
    /// Raised when a friend invites the player to a race while there is no garage to show it in, with the text, the friend's picture
    /// and name, and what takes the answer. The garage asks the question if the player comes there in time, unless it was answered
    /// before; after a yes it leads straight to the friend.
    /// </summary>
    public event Action<string, string, DriverName, Action<bool>>? CallWaits;

    /// <summary>Raised when the friend has stopped waiting for the player to come to the garage.</summary>
    public event Action? CallEnded;

    public enum MessageType
    {
        FriendOnline,
        ReceivedGift,
        ReceivedChallenge,
        ChallengeRefused,
        ReceivedFriendRequest,
        FriendRequestAccepted,
    }

    public static NotificationMessage Instance => m_Instance.Value;

    /// <summary>Whether messages can be opened: their screens are in the garage.</summary>
    public static bool CanFollow => IngarageUI.Instance != null;

    /// <summary>Opens the screen that a message is about.</summary>
    /// <param name="data">The message's data from the services.</param>
    public static void Follow(MessageType type, IReadOnlyDictionary<string, string> data)
    {
        if (IngarageUI.Instance is not { } garage) return;
        if (type != MessageType.ReceivedChallenge)
            garage.OpenSocialScreen(type is MessageType.FriendOnline or MessageType.FriendRequestAccepted ? 0 : 1);
        else if (data.GetValueOrDefault("qz_gameId") is { Length: > 0 } room)
            garage.HandleInviteJoinFromChallenge(room, data.GetValueOrDefault("qz_region", ""), data.GetValueOrDefault("qz_cluster", ""));
    }

    /// <param name="message">The text, including the sender's name.</param>
    /// <param name="profileUrl">The sender's picture.</param>
    /// <param name="playerName">The sender's name.</param>
    /// <param name="epochTime">When it was sent, in epoch seconds by the services' clock.</param>
    /// <param name="messageType">The kind of message, which decides the screen that it leads to.</param>
    /// <param name="data">The message's data from the services.</param>
    public void HandleMessage(
        string message, string profileUrl, DriverName playerName, long epochTime, MessageType messageType, IReadOnlyDictionary<string, string> data)
    {
        var notice = new Notice(message, profileUrl, playerName, epochTime, messageType, data);
        if (messageType == MessageType.ChallengeRefused) m_EndedCall = notice.Room;
        else notice = notice with { HasEnded = notice.Room == m_EndedCall };
        if (IngarageUI.Instance == null) KeepWaiting(notice);
        // Who was here, or had minimised the game, has seen the invitation itself or its desktop notification.
        else if (!notice.IsMissed) ShowNotification(notice);
    }

    /// <summary>Shows a waiting message when the player is back in the garage.</summary>
    public void Process()
    {
        if (m_Waiting is { IsOver: false, IsFresh: true } notice) ShowNotification(notice);
        m_Waiting = null;
    }

    /// <summary>Raises <see cref="CallWaits"/> again for a call that came while the player was driving.</summary>
    public void RepeatCall()
    {
        if (m_Waiting is { Type: MessageType.ReceivedChallenge, IsMissed: false } call) ShowCall(call);
    }

    private void KeepWaiting(Notice notice)
    {
        if (notice.Type == MessageType.ChallengeRefused)
        {
            if (m_Waiting?.Room != notice.Room) return;
            m_Waiting = m_Waiting with { HasEnded = true };
            CallEnded?.Invoke();
            return;
        }

        if (m_Waiting is { Type: MessageType.ReceivedChallenge, IsFresh: true } call)
        {
            // Other news is also in a list.
            if (notice.Type != MessageType.ReceivedChallenge || (notice.IsMissed && !call.IsMissed)) return;
            if (!call.IsMissed && call.Room != notice.Room) OnlineServicePF.RefuseChallenge(call.Friend, call.Room);
        }

        m_Waiting = notice;
        RepeatCall();
    }

    private void ShowCall(Notice call) => CallWaits?.Invoke(call.Message, call.ProfileUrl, call.PlayerName, isYes =>
    {
        // If another friend has called since, this one was refused then.
        if (m_Waiting != call) return;
        m_Waiting = isYes ? call with { IsAccepted = true } : null;
        if (!isYes) OnlineServicePF.RefuseChallenge(call.Friend, call.Room);
    });

    private void ShowNotification(Notice notice)
    {
        if (IngarageUI.Instance is not { } garage) return;
        var (friend, room) = (notice.Friend, notice.Room);
        if (notice.Type == MessageType.ChallengeRefused)
        {
            // The friend may have withdrawn the challenge.
            if (m_OpenCall.Length > 0 && room == m_OpenCall) garage.NotifPanel.Dismiss();
            else garage.RaceLaunch.Friends.TakeRefusal(room, notice.Message);
            return;
        }

        if (notice.IsMissed)
        {
            garage.ShowNotif(Localization.Localize("ID_FriendCalled").Fill(notice.PlayerName), notice.ProfileUrl, notice.PlayerName, isYes =>
            {
                if (isYes) garage.OpenSocialScreen(0);
            }, go: true);
            return;
        }

        var isChallenge = notice.Type == MessageType.ReceivedChallenge;
        if (isChallenge && garage.RaceLaunch.Friends.MeetHalfway(friend, room)) return;
        if (isChallenge && garage.IsRaceSettled)
        {
            // The player hears of it after the race, if that is over soon.
            m_Waiting = notice with { HasEnded = true };
            OnlineServicePF.RefuseChallenge(friend, room);
            return;
        }

        if (notice.IsAccepted)
        {
            Follow(notice.Type, notice.Data);
            return;
        }

        if (isChallenge) m_OpenCall = room;
        garage.ShowNotif(notice.Message, notice.ProfileUrl, notice.PlayerName, isYes =>
        {
            if (room == m_OpenCall) m_OpenCall = "";
            if (isYes && !garage.IsRaceSettled) Follow(notice.Type, notice.Data);
            else if (isChallenge) garage.RaceLaunch.Friends.Refuse(friend, room);
        }, go: !isChallenge);
    }

    private sealed record Notice(
        string Message, string ProfileUrl, DriverName PlayerName, long Time, MessageType Type, IReadOnlyDictionary<string, string> Data)
    {
        /// <summary>The sender's id.</summary>
        public string Friend => Data.GetValueOrDefault("qz_id", "");

        /// <summary>The room of an invitation to a race; empty for other messages.</summary>
        public string Room => Data.GetValueOrDefault("qz_gameId", "");

        /// <summary>
        /// True for a request from somebody who is a friend by now, for example because both asked after a race, and for a missed call from
        /// somebody who isn't one any more.
        /// </summary>
        public bool IsOver => OnlineServicePF.GetFriend(Friend) != null ? Type == MessageType.ReceivedFriendRequest : IsMissed;

        public bool IsFresh => Age < FreshSeconds;

        /// <summary>Whether it is an invitation to a race for which the friend isn't waiting any more.</summary>
        public bool IsMissed => Type == MessageType.ReceivedChallenge && (HasEnded || (!IsAccepted && Age >= SecondsOfCall));

        public bool IsAccepted { get; init; }

        /// <summary>Whether the friend has withdrawn it.</summary>
        public bool HasEnded { get; init; }

        private long Age => Math.Abs(OnlineServicePF.ServerTimeSecondsSinceEpoch - Time);
    }
}
