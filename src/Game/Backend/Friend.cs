namespace Duneshift.Game.Backend;

/// <summary>An entry of the friend list, which includes the player.</summary>
public sealed class Friend
{
    /// <summary>A friend who was seen within this time counts as online.</summary>
    private const int OnlineSeconds = 300;

    public string Id { get; init; } = "";

    public DriverName DisplayName { get; set; }

    public string AvatarUrl { get; set; } = "";

    public int BestScore { get; set; }

    public int CountryUn { get; set; }

    /// <summary>When the friend was last online, in epoch seconds; never decreases.</summary>
    public int LastSeenEpoch { get; set; }

    public bool IsMe { get; init; }

    /// <summary>Whether they are also friends on the social network. The friend list itself doesn't say so.</summary>
    public bool FacebookFriend { get; set; }

    public int LastSeenSecondsAgo => (int)(OnlineServicePF.ServerTimeSecondsSinceEpoch - LastSeenEpoch);

    public bool IsOnline => BackendClient.IsReachable && LastSeenSecondsAgo < OnlineSeconds;
}
