using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Social;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Short forwards to friends, to the inbox and to the player's account.</summary>
public sealed partial class IngarageUI
{
    public SocialPanel SocialPanel { get; }

    public NotifPanel NotifPanel { get; }

    public ConnectAccountPanel ConnectAccountPanel { get; }

    public ConflictAccountPanel ConflictAccountPanel { get; }

    /// <summary>Simulates the sign-in of outer providers.</summary>
    public PracticeSignIn PracticeSignIn { get; }

    public NicknamePanel NicknamePanel { get; }

    /// <summary>The window for sharing links.</summary>
    public SharePanel SharePanel { get; }

    public DeleteAccountPanel DeleteAccountPanel { get; }

    /// <param name="tabIndex">0 for the friends, 1 for the inbox.</param>
    public void OpenSocialScreen(int tabIndex)
    {
        // Don't interrupt a player who is about to race.
        if (IsRaceSettled) return;
        Screens.CloseAllModals();
        // End the search for an opponent first, or going back would begin another one.
        Screens.GoBackFrom(GarageScreen.Loading);
        ChangeScreen(GarageScreen.Social, ScreenTransition.Push, () => SocialPanel.SetTabIndex(tabIndex));
    }

    /// <summary>False if nobody could open a link; then the player is told so.</summary>
    public bool CanInvite() => RaceLaunch.Friends.CanInvite();

    /// <summary>Shares a link to a race with the player.</summary>
    public void SendFriendInvitation() => RaceLaunch.Friends.SendInvitation();

    public void SendFriendChallenge(string friendId) => RaceLaunch.Friends.SendChallenge(friendId);

    /// <summary>Accepts a friend's challenge.</summary>
    public void HandleInviteJoinFromChallenge(string gameId, string region, string cluster) =>
        RaceLaunch.Friends.HandleInviteJoinFromChallenge(gameId, region, cluster);

    /// <summary>Shows a banner. During the newcomers' tour only questions are shown, because somebody is waiting for the answer.</summary>
    /// <param name="go">Whether the banner only has a button that leads to a screen, without a question.</param>
    public void ShowNotif(string message, string profileUrl, DriverName playerName, Action<bool>? callback, bool go)
    {
        if (!InTutorial || !go) NotifPanel.Show(message, profileUrl, playerName, go ? NotifPanel.NotifPanelType.Go : NotifPanel.NotifPanelType.YesNo, callback);
    }

    /// <summary>Offers to link the account, to secure the player's progress or to find friends.</summary>
    public void OpenConnectAccountPanel(ConnectAccountPanel.ConnectReason reason) =>
        ChangeScreen(GarageScreen.ConnectAccount, ScreenTransition.Modal, () => ConnectAccountPanel.SetConnectReason(reason));

    /// <summary>Opens the choice between two accounts, if the sign-in already belongs to another one.</summary>
    public void OpenConflictAccountPanel(Profile oldProfile, LoginType loginType)
    {
        ChangeScreen(GarageScreen.Conflict, ScreenTransition.Modal, () => ConflictAccountPanel.SetOldProfile(oldProfile, loginType));
        Analytics.Instance.SendAccountConnectConflictWindow(loginType == LoginType.Apple);
    }

    public void OpenDeleteAccountPanel() => DeleteAccountPanel.UpdatePanel(true);

    public void OpenNicknamePanel() => ChangeScreen(GarageScreen.Nickname, ScreenTransition.Modal);
}
