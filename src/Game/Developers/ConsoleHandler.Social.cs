using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Social;

namespace Duneshift.Game.Developers;

/// <summary>The console's commands for friends and the player's account.</summary>
public static partial class ConsoleHandler
{
    private const string LoginFirst = "Login to Apple first!";

    public static void SimulateJoinRaceLinkClick(string joinId) => DeepLinkManager.Instance.SimulateJoinRaceLinkClick(joinId);

    public static void SimulateAddFriendLink(string inviter, string invitation) => DeepLinkManager.Instance.SimulateAddFriendLink(inviter, invitation);

    public static void SimulateChallengeRecv(string gameId) => NotificationMessage.Instance.HandleMessage(
        "challenge message", "", "name", OnlineServicePF.ServerTimeSecondsSinceEpoch, NotificationMessage.MessageType.ReceivedChallenge,
        new Dictionary<string, string>
        {
            ["qz_gameId"] = gameId, ["qz_region"] = "eu", ["qz_cluster"] = "default", ["qz_version"] = $"{CorvaneVersions.Current.GameVersion}",
        });

    public static void LoginApple() => AppleSignIn.Instance.Login(() =>
    {
        (Registry.AppleUserId, Registry.AppleIdentityToken) = (AppleSignIn.Instance.UserId, AppleSignIn.Instance.IdentityToken);
        Registry.Save();
        Log.Info("Signed in to Apple");
    });

    public static void QuickLoginApple() => AppleSignIn.Instance.QuickLogin(() => Log.Info("Signed in to Apple again"));

    public static string? LinkApple()
    {
        if (Registry.AppleIdentityToken.Length == 0) return LoginFirst;
        OnlineServicePF.LinkApple(
            Registry.AppleIdentityToken, forceLink: false, () => Log.Info("Linked Apple with Playfab!"),
            () => Log.Error("LinkedAccountAlreadyClaimed!"));
        return null;
    }

    public static void UnlinkApple() => OnlineServicePF.UnlinkApple(() => Log.Info("Unlinked Apple"));

    public static string? LoginWithApple()
    {
        if (Registry.AppleIdentityToken.Length == 0) return LoginFirst;
        OnlineServicePF.LoginWithApple(
            Registry.AppleIdentityToken, () => Log.Info("Logged in Playfab with Apple!"), () => Log.Error("Failed to login Playfab with Apple!"));
        return null;
    }

    public static void DeletePlayer() => OnlineServicePF.DeletePlayer(() => Log.Info("Player deleted!"));

    public static void UpdateDisplayName(string displayName) => OnlineServicePF.UpdateDisplayName(
        displayName, isTaken => Log.Info(isTaken ? $"Display name changed to {displayName}" : "Name change request failed!"));
}
