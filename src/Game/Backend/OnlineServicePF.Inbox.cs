using System.Text.Json.Nodes;

namespace Duneshift.Game.Backend;

/// <summary>What friends send each other: gifts, requests, challenges and invitations.</summary>
public static partial class OnlineServicePF
{
    private static readonly List<InboxMessage> m_InboxMessages = [];
    private static readonly Dictionary<string, SentGift> m_SentGifts = [];

    public static event Action? InboxUpdated;

    public static event Action? SentGiftsUpdated;

    /// <summary>Somebody said yes to the player's request.</summary>
    public static event Action? RequestAcceptedByFriend;

    /// <summary>The player took somebody's invitation.</summary>
    public static event Action? FriendAccepted;

    public static event Action? CareerSentGiftCountUpdated;

    /// <summary>Gifts first, then requests.</summary>
    public static IReadOnlyList<InboxMessage> InboxMessages => m_InboxMessages;

    public static void UpdateInbox() => Ask("getInbox", null, ParseInbox);

    public static void ParseInbox(JsonObject inbox)
    {
        m_InboxMessages.Clear();
        foreach (var gift in (inbox["RGIFTS"] as JsonArray ?? []).OfType<JsonObject>())
            m_InboxMessages.Add(Read(gift, InboxMessage.MessageType.Gift, "FriendId", "FriendName", "FriendAvatarUrl"));
        foreach (var request in (inbox["RFREQUESTS"] as JsonArray ?? []).OfType<JsonObject>())
            m_InboxMessages.Add(Read(request, InboxMessage.MessageType.FriendRequest, "SourceId", "SourceName", "SourceAvatar"));
        InboxUpdated?.Invoke();

        static InboxMessage Read(JsonObject row, InboxMessage.MessageType type, string from, string name, string avatar) => new(
            type, row["Date"].AsInt() ?? 0, row[from].AsText() ?? "", row["GiftId"].AsText() ?? "", row[name].AsText() ?? "",
            row[avatar].AsText() ?? "");
    }

    public static void SendGiftToFriend(string friendId)
    {
        if (!IsLoggedIn()) return;
        CallCloudScript("sendGiftToFriend", new { friendId }, reply =>
        {
            if (reply is JsonArray gifts) ParseSentGifts(gifts);
        });
    }

    public static void ParseSentGifts(JsonArray gifts)
    {
        m_SentGifts.Clear();
        foreach (var gift in gifts.OfType<JsonObject>())
        {
            if (gift["FriendId"].AsText() is { } friend && gift.ContainsKey("Date")) m_SentGifts[friend] = new SentGift(friend, gift["Date"].AsInt() ?? 0);
            ParseSentGiftCount(gift);
        }

        SentGiftsUpdated?.Invoke();
    }

    public static void ParseSentGiftCount(JsonObject values)
    {
        if (values["SentGiftCount"].AsInt() is not { } count || count == CareerSentGiftCount) return;
        CareerSentGiftCount = count;
        CareerSentGiftCountUpdated?.Invoke();
    }

    /// <summary>Seconds until the friend can be sent another gift.</summary>
    public static int GetSentGiftCountdown(string friendId) => m_SentGifts.GetValueOrDefault(friendId)?.CountdownSeconds ?? 0;

    public static void ClaimGiftFromFriend(string giftId) => SendUntilAnswered("claimGiftFromFriend", new { giftId }, _ =>
    {
        UpdateInbox();
        GetUserInventory(TriggerInventoryUpdated);
    }, UpdateInbox);

    public static void SendFriendRequest(string destination, Action? callback = null) =>
        Ask("sendFriendRequest", new { destination }, _ => callback?.Invoke());

    public static void HandleFriendRequest(string sourceId, bool acceptFriend, Action? callback = null) =>
        Ask("handleFriendRequest", new { sourceId, accept = acceptFriend ? 1 : 0 }, _ =>
        {
            UpdateInbox();
            if (acceptFriend) RefreshFriends();
            callback?.Invoke();
        });

    /// <summary>Invites a friend to a race room.</summary>
    /// <param name="botRaces">
    /// One of the services' own players takes the challenge; with the seconds that they let the player wait, or nothing when they don't.
    /// </param>
    public static void SendChallenge(string destination, string gameId, string region, string cluster, Action<int?>? botRaces = null) =>
        Ask("sendChallenge", new { destination, gameId, region, cluster, version = CorvaneVersions.Current.GameVersion }, reply =>
        {
            if (!reply.ContainsKey("Sent")) botRaces?.Invoke(reply["BotSeconds"].AsInt());
        });

    /// <summary>Makes an invitation to be the player's friend, as the query of a link.</summary>
    public static void GenerateFriendInviteLink(Action<string> callback) => Ask("generateFriendLink", null, reply =>
    {
        if (reply["InviteId"].AsText() is { Length: > 0 } invitation)
            callback($"/qz-friend?id={Uri.EscapeDataString(PlayFabId)}&iid={Uri.EscapeDataString(invitation)}");
    });

    /// <param name="callback">Learns whether it made them friends; an invitation is good for one.</param>
    public static void AddFriendFromLink(string friendId, string inviteId, Action<bool>? callback = null) =>
        Ask("addFriendFromLink", new { friendId, inviteId }, reply =>
        {
            var isAdded = reply["FriendAdded"].AsInt() == 1;
            callback?.Invoke(isAdded);
            if (isAdded) FriendAccepted?.Invoke();
        });

    public static void NotifyRequestAcceptedByFriend() => RequestAcceptedByFriend?.Invoke();
}
