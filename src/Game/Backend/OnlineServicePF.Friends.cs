namespace Duneshift.Game.Backend;

/// <summary>The player's friends.</summary>
public static partial class OnlineServicePF
{
    private static readonly List<Friend> m_Friends = [];

    private static bool m_WasReachable = true;

    /// <summary>Raised when the friends, their order, or what is known of them has changed.</summary>
    public static event Action? FriendsUpdated;

    /// <summary>In the order in which the friendships began.</summary>
    public static IReadOnlyList<Friend> Friends => m_Friends;

    /// <summary>Sorted as the player has chosen; empty until they are loaded.</summary>
    public static IReadOnlyList<Friend> OrderedFriendList { get; private set; } = [];

    /// <summary>The number of friends, without the player, who is in the list too.</summary>
    public static int FriendCount => m_Friends.Count(friend => !friend.IsMe);

    public static void EnterGarage() => OrderedFriendList = [];

    public static void RefreshFriends() => Ask(new GetFriendLeaderboardRequest(), reply =>
    {
        foreach (var row in reply.Leaderboard) TakeFriend(row);
        // Friends may have ended the friendship.
        var present = reply.Leaderboard.Select(row => row.PlayerId).ToHashSet();
        m_Friends.RemoveAll(friend => !present.Contains(friend.Id));
        if (m_Friends.Find(friend => friend.IsMe) is { } me) TakeOwnName(me);
        TellFriends();
    });

    /// <summary>Sorts the friends by who was online last or by score.</summary>
    public static void UpdateOrderedFriends() => OrderedFriendList = Registry.FriendsOnline
        ? [.. m_Friends.OrderByDescending(friend => friend.LastSeenEpoch)]
        : [.. m_Friends.OrderByDescending(friend => friend.BestScore)];

    public static int GetOnlineCount() => m_Friends.Count(friend => friend is { IsOnline: true, IsMe: false });

    public static Friend? GetFriend(string? friendId) => m_Friends.Find(friend => friend.Id == friendId);

    public static void UpdateFriendSeen(string friendId, int datetime)
    {
        if (GetFriend(friendId) is not { } friend || datetime <= friend.LastSeenEpoch) return;
        friend.LastSeenEpoch = datetime;
        TellFriends();
    }

    public static void RemoveFriend(string friendId) => SendUntilAnswered(new RemoveFriendRequest(friendId), reply =>
    {
        if (m_Friends.RemoveAll(friend => friend.Id == reply.Removed) > 0) TellFriends();
    });

    private static void TellFriends()
    {
        UpdateOrderedFriends();
        FriendsUpdated?.Invoke();
    }

    private static void TakeFriend(BoardRow row)
    {
        if (GetFriend(row.PlayerId) is not { } friend)
        {
            friend = new Friend { Id = row.PlayerId, IsMe = row.PlayerId == PlayFabId };
            m_Friends.Add(friend);
        }

        (friend.DisplayName, friend.AvatarUrl) = (row.DisplayName, row.Profile.AvatarUrl ?? "");
        friend.LastSeenEpoch = Math.Max(friend.LastSeenEpoch, row.Value);
        friend.BestScore = row.Profile.Statistics.GetValueOrDefault(PublicStatistic.BestScore, friend.BestScore);
        friend.CountryUn = row.Profile.Statistics.GetValueOrDefault(PublicStatistic.Country, friend.CountryUn);
    }

    /// <summary>Another of the player's devices may have changed the name or the picture.</summary>
    private static void TakeOwnName(Friend me)
    {
        var before = (m_DisplayName, AvatarURL);
        Registry.LicensePlate = m_DisplayName = me.DisplayName.Plain ?? "";
        AvatarURL = me.AvatarUrl is { Length: > 0 } avatar ? avatar : null;
        if (before != (m_DisplayName, AvatarURL)) PlayerProfileReceived?.Invoke();
    }

    private static void ForgetFriends()
    {
        m_Friends.Clear();
        OrderedFriendList = [];
        m_InboxMessages.Clear();
        m_SentGifts.Clear();
        m_GiftsOnTheWay.Clear();
    }
}
