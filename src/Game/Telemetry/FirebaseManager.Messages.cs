using System.Globalization;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Social;
using Duneshift.Game.Store;
using MessageType = Duneshift.Game.Social.NotificationMessage.MessageType;

namespace Duneshift.Game.Telemetry;

/// <summary>Handles messages from friends: shows a banner, or opens the screen that they are about.</summary>
public sealed partial class FirebaseManager
{
    private const float PatientSeconds = 30;

    private static readonly Dictionary<string, (MessageType Type, string Text)> m_Kinds = new()
    {
        ["fonline"] = (MessageType.FriendOnline, "ID_YourFriendOnline"),
        ["challenge"] = (MessageType.ReceivedChallenge, "ID_FriendChallengedYou"),
        ["crefused"] = (MessageType.ChallengeRefused, "ID_FriendHasNoTime"),
        ["gift"] = (MessageType.ReceivedGift, "ID_SendYouGift"),
        ["frequest"] = (MessageType.ReceivedFriendRequest, "ID_WantsToBeFriendWithYou"),
        ["faccepted"] = (MessageType.FriendRequestAccepted, "ID_FriendAcceptedRequest"),
    };

    /// <param name="message">Ignored if it is incomplete.</param>
    /// <param name="isOpened">Whether the player clicked on its desktop notification.</param>
    public void OnRecv(IReadOnlyDictionary<string, string> message, bool isOpened)
    {
        if (message.GetValueOrDefault("qz_id") is not { Length: > 0 } id || message.GetValueOrDefault("qz_name") is not { } name) return;
        if (!m_Kinds.TryGetValue(message.GetValueOrDefault("qz_mtype", ""), out var kind)) return;
        if (!int.TryParse(message.GetValueOrDefault("qz_datetime"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var time)) return;
        if (isOpened)
        {
            Open(kind.Type, message);
            return;
        }

        TakeOver(kind.Type, id, time);
        var isAway = GameHost.IsMinimized;
        // The list that the message leads to is updated only in one of the next frames. A gift may be claimed by then, and a request answered.
        if (!isAway && IsListed(kind.Type, id) is { } isListed) WaitFor(isListed, Tell);
        else if (OnlineServicePF.GetFriend(id) != null || kind.Type is MessageType.FriendRequestAccepted or MessageType.ReceivedFriendRequest) Tell();

        void Tell()
        {
            // Whoever asks to be a friend is only in the inbox yet.
            var picture = OnlineServicePF.GetFriend(id)?.AvatarUrl
                ?? OnlineServicePF.InboxMessages.FirstOrDefault(letter => letter.FromId == id)?.AvatarUrl ?? "";
            var sender = new DriverName(name);
            var text = Localization.Localize(kind.Text).Fill(sender);
            // A click on the notification leads straight to the race, without another question.
            var stake = kind.Type == MessageType.ReceivedChallenge && MultiplayerManager.FriendsStake is > 0 and var coins
                ? Localization.Localize("ID_FriendsStake").Fill(coins) : "";
            if (!isAway || kind.Type == MessageType.ChallengeRefused)
            {
                // Another window may cover the banner, and a friend who calls doesn't wait for long.
                if (kind.Type == MessageType.ReceivedChallenge && !Input.HasFocus) NotificationManager.Instance.Show(text, stake);
                Show();
                return;
            }

            var isTakenUp = false;
            NotificationManager.Instance.Show(text, stake, () =>
            {
                // Away from the garage, the banner asks first. A call that it asks about already must not be answered twice.
                if (kind.Type == MessageType.ReceivedChallenge && (isTakenUp || !NotificationMessage.CanFollow)) return;
                isTakenUp = true;
                OnRecv(message, isOpened: true);
            });
            // The player may also come back without a click on the notification, and the friend who calls still waits.
            if (kind.Type == MessageType.ReceivedChallenge) WaitFor(() => !GameHost.IsMinimized, () =>
            {
                if (isTakenUp) return;
                isTakenUp = true;
                Show();
            });

            void Show() => NotificationMessage.Instance.HandleMessage($"{text}\n{stake}".TrimEnd(), picture, sender, time, kind.Type, message);
        }
    }

    /// <summary>Updates the lists that a message affects.</summary>
    private static void TakeOver(MessageType type, string sender, int time)
    {
        switch (type)
        {
            case MessageType.FriendOnline:
                OnlineServicePF.UpdateFriendSeen(sender, time);
                break;
            case MessageType.FriendRequestAccepted:
                OnlineServicePF.RefreshFriends();
                OnlineServicePF.NotifyRequestAcceptedByFriend();
                break;
            case MessageType.ReceivedGift or MessageType.ReceivedFriendRequest:
                OnlineServicePF.UpdateInbox();
                break;
        }
    }

    /// <summary>Whether a list has what the message is about; null for one that is about nothing in a list.</summary>
    private static Func<bool>? IsListed(MessageType type, string sender)
    {
        return type switch
        {
            MessageType.FriendRequestAccepted => () => OnlineServicePF.GetFriend(sender) != null,
            MessageType.ReceivedGift => () => IsInInbox(InboxMessage.MessageType.Gift),
            MessageType.ReceivedFriendRequest => () => IsInInbox(InboxMessage.MessageType.FriendRequest),
            _ => null,
        };

        bool IsInInbox(InboxMessage.MessageType kind) => OnlineServicePF.InboxMessages.Any(letter => letter.Type == kind && letter.FromId == sender);
    }

    private static void Open(MessageType type, IReadOnlyDictionary<string, string> message)
    {
        if (type == MessageType.FriendOnline) return;
        // The garage may still be loading, and no video may cover the way to a race.
        WaitFor(() => NotificationMessage.CanFollow && !AdManager.Instance.IsShowing, () =>
        {
            var isAboutInbox = type is MessageType.ReceivedGift or MessageType.ReceivedFriendRequest;
            if (!isAboutInbox || OnlineServicePF.InboxMessages.Count > 0) NotificationMessage.Follow(type, message);
        });
    }

    /// <summary>Waits for a condition, then continues. Gives up after a while, when the message is outdated.</summary>
    private static void WaitFor(Func<bool> isReady, Action then)
    {
        Executer.Instance?.EnqueueToMainThread(Wait());

        IEnumerator<Wait?> Wait()
        {
            var end = Clock.Real + PatientSeconds;
            while (!isReady() && Clock.Real < end) yield return null;
            if (isReady()) then();
        }
    }
}
