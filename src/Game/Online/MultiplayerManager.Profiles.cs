/*
 * Gets the pictures of both players and the opponent's career from the services. FetchProfiles
 * first shows the default picture for both, then starts the requests, whose callbacks fill in the
 * properties as answers come. Callbacks about the opponent first compare it with the current one,
 * so that a late answer doesn't change the next match.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Online;

/// <summary>Faces and careers of the two players; they may come later than the race.</summary>
public static partial class MultiplayerManager
{
    /// <summary>The opponent's picture can be shown.</summary>
    public static event Action? OpponentProfilePictureReceivedEvent;

    private static void FetchProfiles()
    {
        var pictures = ResourceManager.Instance;
        OpponentProfilePicture = UserProfilePicture = pictures.GameResources.DefaultProfilePicture;
        pictures.GetProfilePicture(User?.AvatarURL, picture => UserProfilePicture = picture, expire: true);
        // Without an opponent only the user's own picture is asked for.
        if (Opponent is not { } opponent) return;

        if (opponent.AvatarURL.Length > 0) FetchPicture(opponent, opponent.AvatarURL);
        OnlineServicePF.GetProfileCustom(opponent.Id, withGold: true, withGarageWorth: false, profile =>
        {
            // The answer may come in the next match.
            if (Opponent != opponent) return;
            opponent.Profile = profile;
            OpponentMultiplayerRaceCount = profile.Statistic("multiplayerRaceCount");
            OpponentMultiplayerWinCount = profile.Statistic("multiplayerWinCount");
            OpponentXp = profile.Xp;
            // Only the profile can name a picture if the participant came without an address for
            // one.
            if (opponent.AvatarURL.Length == 0) FetchPicture(opponent, profile.avatarUrl);
        });
    }

    private static void FetchPicture(MultiplayerParticipant opponent, string url) =>
        ResourceManager.Instance.GetProfilePicture(url, picture =>
        {
            if (Opponent != opponent) return;
            // Set before the event, so that its listeners find the new picture.
            OpponentProfilePicture = picture;
            OpponentProfilePictureReceivedEvent?.Invoke();
        }, expire: true);
}
