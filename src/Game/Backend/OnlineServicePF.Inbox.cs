namespace Duneshift.Game.Backend;

/// <summary>What friends send each other: gifts, requests, challenges and invitations.</summary>
public static partial class OnlineServicePF
{
    private static readonly List<InboxMessage> m_InboxMessages = [];
    private static readonly Dictionary<string, SentGift> m_SentGifts = [];
    private static readonly HashSet<string> m_GiftsOnTheWay = [];

    public static event Action? InboxUpdated;

    public static event Action? SentGiftsUpdated;

    /// <summary>Raised when another player has accepted the player's request.</summary>
    public static event Action? RequestAcceptedByFriend;

    /// <summary>Raised when the player has accepted an invitation.</summary>
    public static event Action? FriendAccepted;

    public static event Action? CareerSentGiftCountUpdated;

    /// <summary>Gifts first, then requests.</summary>
    public static IReadOnlyList<InboxMessage> InboxMessages => m_InboxMessages;

    public static void UpdateInbox() => Ask(new GetInboxRequest(), inbox => ParseInbox(inbox.RGIFTS, inbox.RFREQUESTS));

    internal static void ParseInbox(List<ReceivedGift> gifts, List<FriendRequest> requests)
    {
        m_InboxMessages.Clear();
        m_InboxMessages.AddRange(gifts.Select(gift => new InboxMessage(
            InboxMessage.MessageType.Gift, (int)gift.Date, gift.FriendId, gift.GiftId, gift.FriendName, gift.FriendAvatarUrl ?? "")));
        m_InboxMessages.AddRange(requests.Select(request => new InboxMessage(
            InboxMessage.MessageType.FriendRequest, (int)request.Date, request.SourceId, "", request.SourceName, request.SourceAvatar ?? "")));
        InboxUpdated?.Invoke();
    }

    /// <param name="callIfRefused">Called if the friend can't get a gift now.</param>
    public static void SendGiftToFriend(string friendId, Action? callIfRefused = null)
    {
        if (!m_GiftsOnTheWay.Add(friendId)) return;
        SendUntilAnswered(new SendGiftToFriendRequest(friendId), gifts =>
        {
            m_GiftsOnTheWay.Remove(friendId);
            ParseSentGifts(gifts);
        }, () =>
        {
            m_GiftsOnTheWay.Remove(friendId);
            // Perhaps the friendship has ended.
            RefreshFriends();
            callIfRefused?.Invoke();
        });
    }

    /// <summary>True until the services have answered; no second gift can be sent before that.</summary>
    public static bool IsGiftOnTheWay(string friendId) => m_GiftsOnTheWay.Contains(friendId);

    private static void ParseSentGifts(List<SentGiftDto> gifts)
    {
        m_SentGifts.Clear();
        foreach (var gift in gifts)
        {
            m_SentGifts[gift.FriendId] = new SentGift(gift.FriendId, (int)gift.Date);
            ParseSentGiftCount(gift.SentGiftCount);
        }

        SentGiftsUpdated?.Invoke();
    }

    private static void ParseSentGiftCount(int count)
    {
        if (count == CareerSentGiftCount) return;
        CareerSentGiftCount = count;
        CareerSentGiftCountUpdated?.Invoke();
    }

    /// <summary>Seconds until the friend can be sent another gift.</summary>
    public static int GetSentGiftCountdown(string friendId) => m_SentGifts.GetValueOrDefault(friendId)?.CountdownSeconds ?? 0;

    public static void ClaimGiftFromFriend(string giftId, Action? callback = null) => SendUntilAnswered(new ClaimGiftFromFriendRequest(giftId), _ =>
    {
        callback?.Invoke();
        UpdateInbox();
        TriggerInventoryUpdated();
    }, UpdateInbox);

    /// <param name="callback">Called with whether they are friends now, which is so if the other player had already sent a
    /// request.</param>
    /// <param name="callIfFailed">Called instead if it was refused or there was no answer, with the key of the text that tells why. It
    /// may be sent again.</param>
    public static void SendFriendRequest(string destination, Action<bool>? callback = null, Action<string>? callIfFailed = null) =>
        BackendClient.Send(new SendFriendRequestWish(destination), reply =>
        {
            if (!reply.Sent)
            {
                UpdateInbox();
                RefreshFriends();
            }

            callback?.Invoke(!reply.Sent);
        }, error =>
        {
            OnPlayFabError(error);
            callIfFailed?.Invoke(error.Is(RefusalReason.TooManyFriends) ? "ID_FriendListFull" : "ID_FriendRequestFailed");
        });

    /// <param name="callIfRefused">Called if one of the two has too many friends, or the player isn't logged in. The request is
    /// kept.</param>
    public static void HandleFriendRequest(string sourceId, bool acceptFriend, Action? callback = null, Action? callIfRefused = null) =>
        SendUntilAnswered(new HandleFriendRequestWish(sourceId, acceptFriend ? 1 : 0), _ =>
        {
            UpdateInbox();
            if (acceptFriend) RefreshFriends();
            callback?.Invoke();
        }, () =>
        {
            UpdateInbox();
            callIfRefused?.Invoke();
        });

    /// <summary>Invites a friend to a race room.</summary>
    /// <param name="botRaces">Called if the friend is one of the services' own players, with the seconds until they accept; null
    /// if they don't.</param>
    /// <param name="callIfFailed">Called instead if the friend may not have received it.</param>
    public static void SendChallenge(
        string destination, string gameId, string region, string cluster, Action<int?> botRaces, Action callIfFailed) =>
        Ask(new SendChallengeRequest(destination, gameId, region, cluster, CorvaneVersions.Current.GameVersion), reply =>
        {
            if (reply.Sent != true) botRaces(reply.BotSeconds);
        }, callIfFailed, () => botRaces(null));

    /// <summary>Tells a friend who waits in a race room that the player won't come.</summary>
    public static void RefuseChallenge(string friend, string gameId) => Ask(new RefuseChallengeRequest(friend, gameId), _ => { });

    /// <summary>Makes an invitation to be the player's friend, as the query of a link.</summary>
    public static void GenerateFriendInviteLink(Action<string> callback, Action callIfFailed) => Ask(
        new GenerateFriendLinkRequest(), reply => callback($"/qz-friend?id={Uri.EscapeDataString(PlayFabId)}&iid={Uri.EscapeDataString(reply.InviteId)}"),
        callIfFailed);

    /// <param name="callback">Called with whether they are now friends. An invitation can only be used once.</param>
    /// <param name="callIfFull">Called if one of the two has too many friends. The invitation stays valid.</param>
    public static void AddFriendFromLink(string friendId, string inviteId, Action<bool>? callback = null, Action? callIfFull = null) =>
        SendUntilAnswered(new AddFriendFromLinkRequest(friendId, inviteId), reply =>
        {
            var isAdded = reply.FriendAdded == 1;
            callback?.Invoke(isAdded);
            if (isAdded) FriendAccepted?.Invoke();
        }, callIfFull);

    public static void NotifyRequestAcceptedByFriend() => RequestAcceptedByFriend?.Invoke();
}
