using Duneshift.Engine.Web;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>The player's sign-ins, name and picture.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Completes a deletion whose answer got lost, as soon as a login finds that the account is gone.</summary>
    private static Action? m_DeletionInDoubt;

    public static event Action? FacebookLinked;

    /// <param name="callback">Called with whether the services accepted the name.</param>
    /// <param name="callIfUnanswered">Called instead if there was no answer.</param>
    public static void UpdateDisplayName(string name, Action<bool>? callback = null, Action? callIfUnanswered = null)
    {
        if (!IsLoggedIn()) return;
        BackendClient.Send(new UpdateDisplayNameRequest(name), reply =>
        {
            Registry.LicensePlate = m_DisplayName = reply.DisplayName;
            callback?.Invoke(true);
            PlayerProfileReceived?.Invoke();
        }, error =>
        {
            if (error.MayBeSentAgain && callIfUnanswered != null) callIfUnanswered();
            else callback?.Invoke(false);
        });
    }

    /// <summary>Asks the services to show the player's country to others, or to hide it.</summary>
    /// <param name="show">Whether others see it.</param>
    /// <param name="callback">Called in any case; without an answer, nothing has changed.</param>
    public static void UpdateShowFlag(bool show, Action? callback = null)
    {
        if (!IsLoggedIn()) return;
        BackendClient.Send(new UpdateShowFlagRequest(show ? 1 : 0), reply =>
        {
            CountryUnCode = reply.countryUN;
            PlayerProfileReceived?.Invoke();
            WaitForSeconds(1, () => EndlessLeaderboard.RefreshLeaderboardAround());
            callback?.Invoke();
        }, error =>
        {
            OnPlayFabError(error);
            callback?.Invoke();
        });
    }

    /// <summary>
    /// Signs in as an outer provider would. There is no real one: the services keep these identities themselves, and a new name
    /// belongs to whoever signs in with it first.
    /// </summary>
    internal static void SignInToProvider(LoginType kind, string name, string password, Action<ProviderIdentity> signedIn, Action<BackendError> failed) =>
        BackendClient.Send(new SignInToProviderRequest((LoginKind)kind, name, password), signedIn, failed);

    public static void LinkCustomID(string customId, bool forceLink, Action? callback = null) =>
        SendUntilAnswered(new LinkCustomIdRequest(customId, forceLink), _ => callback?.Invoke());

    public static void UnlinkCustomID(string customId, Action? callback = null) =>
        CallCloudScript(new UnlinkCustomIdRequest(customId), _ => callback?.Invoke());

    public static void SetPlayerLanguage(string language) => Ask(new SetPlayerLanguageRequest(language), _ => { });

    public static void LinkFacebook(string accessToken, bool forceLink, Action? callbackIfLinked = null, Action? callbackIfAccountAlreadyLinked = null) =>
        Link(LoginType.Facebook, accessToken, forceLink, () =>
        {
            callbackIfLinked?.Invoke();
            FacebookLinked?.Invoke();
        }, RefusalReply.FacebookAlreadyLinked, callbackIfAccountAlreadyLinked);

    public static void UnlinkFacebook(Action? callback = null) => Unlink(LoginType.Facebook, callback);

    public static void GetPlayFabIdFromFacebook(string facebookId, Action<string>? callback) =>
        FindPlayer(LoginType.Facebook, facebookId, callback);

    public static void LinkApple(
        string identityToken, bool forceLink, Action? callbackIfLinked = null, Action? callbackIfLinkedIdentifierAlreadyClaimed = null) =>
        Link(LoginType.Apple, identityToken, forceLink, callbackIfLinked, RefusalReply.AppleAlreadyClaimed, callbackIfLinkedIdentifierAlreadyClaimed);

    public static void UnlinkApple(Action? callback = null) => Unlink(LoginType.Apple, callback);

    public static void GetPlayFabIdFromApple(string userId, Action<string>? callback) => FindPlayer(LoginType.Apple, userId, callback);

    /// <summary>Deletes the account, and with it everything that the device knows of the player.</summary>
    /// <param name="callback">Called when the account was deleted. This may follow a reported failure, if the answer got lost and
    /// the next login finds the account deleted.</param>
    /// <param name="callIfFailed">Called if the account still exists, or there was no answer.</param>
    public static void DeletePlayer(Action? callback = null, Action? callIfFailed = null)
    {
        if (!IsLoggedIn())
        {
            callIfFailed?.Invoke();
            return;
        }

        BackendClient.Send(new DeletePlayerRequest(), reply =>
        {
            // Only delete the device's data if the account was really deleted.
            if (reply.Deleted) ForgetAccount(callback);
            else callIfFailed?.Invoke();
        }, error =>
        {
            OnPlayFabError(error);
            if (error.MayBeSentAgain)
            {
                m_DeletionInDoubt = () => ForgetAccount(callback);
                // If the account is gone, so is the session.
                ReloadInventory();
            }

            callIfFailed?.Invoke();
        });
    }

    /// <summary>
    /// Whether something belongs to the present account. While that isn't known of both, everything from the same server does.
    /// </summary>
    internal static bool IsOwn(IUnsent waiting) => waiting.PlayerId.Length > 0 && PlayFabId.Length > 0
        ? waiting.PlayerId == PlayFabId
        : waiting.Server == null || Network.IsHere(waiting.Server);

    private static void ForgetAccount(Action? callback)
    {
        PlayerAccountJustDeleted = true;
        m_DeletionInDoubt = null;
        BackendClient.ForgetSession();
        UnsentResults.Forget();
        UnsentChoices.Forget();
        Registry.UnsentVideos.RemoveAll(IsOwn);
        HasOpenStake = false;
        MissionManager.Instance.ForgetPlayer();
        Analytics.Instance.DeleteReports();
        Registry.ForgetAccount();
        callback?.Invoke();
    }

    private static void Link(LoginType kind, string token, bool isForced, Action? linked, int takenCode, Action? taken) => BackendClient.Send(
        new LinkIdentityRequest((LoginKind)kind, token, isForced), _ =>
        {
            linked?.Invoke();
            Analytics.Instance.SendAccountConnected(kind == LoginType.Apple);
        }, error =>
        {
            OnPlayFabError(error);
            if (error.Code == takenCode) taken?.Invoke();
        });

    private static void Unlink(LoginType kind, Action? callback) => SendUntilAnswered(new UnlinkIdentityRequest((LoginKind)kind), _ =>
    {
        callback?.Invoke();
        Analytics.Instance.SendAccountDisconnected(kind == LoginType.Apple);
    });

    private static void FindPlayer(LoginType kind, string userId, Action<string>? callback) =>
        CallCloudScript(new FindPlayerByIdentityRequest((LoginKind)kind, userId), reply =>
        {
            if (reply.PlayerId is { } player) callback?.Invoke(player);
        });
}
