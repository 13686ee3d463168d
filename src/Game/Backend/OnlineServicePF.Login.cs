using System.Globalization;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    private const string NoConnection = "ID_YouAreOfflineCheckInternet";

    /// <summary>Whether a login is running. A second one would only wait behind it.</summary>
    public static bool IsLoggingIn { get; private set; }

    /// <summary>The key of the text that tells why the player isn't logged in.</summary>
    public static string LoginHindrance { get; internal set; } = "";

    /// <summary>That text. It may name the folder with the account.</summary>
    public static string LoginHindranceText => Localization.Localize(LoginHindrance).Fill(DataFolder.Path);

    /// <summary>Opens the account that belongs to the id, and creates it the first time.</summary>
    public static void LoginWithCustomId(string customId) =>
        Login(new LoginWithCustomIdRequest(customId, RegionInfo.CurrentRegion.TwoLetterISORegionName), null, OnPlayFabLoginError);

    public static void LoginWithFacebook(string accessToken, Action? loggedIn = null, Action? loginFailed = null) =>
        LoginWithToken(new LoginWithFacebookRequest(accessToken), loggedIn, loginFailed);

    public static void LoginWithApple(string identityToken, Action? loggedIn = null, Action? loginFailed = null) =>
        LoginWithToken(new LoginWithAppleRequest(identityToken), loggedIn, loginFailed);

    public static void GetTime() => Ask(new GetTimeRequest(), reply => m_Clock.Set(reply.Time.ToUniversalTime()));

    /// <summary>Requests a token that proves the player's identity to a duel room. Each is valid for one room.</summary>
    internal static void GetRealtimeToken(Action<RealtimePass> answered, Action<BackendError> failed) =>
        BackendClient.Send(new GetRealtimeTokenRequest(RoomVersion.Current), answered, error =>
        {
            OnPlayFabError(error);
            failed(error);
        });

    private static void LoginWithToken(IRequest<LoginReply> wish, Action? loggedIn, Action? loginFailed) => Login(wish, loggedIn, error =>
    {
        OnPlayFabError(error);
        // Neither a lost connection nor the page of a proxy makes the sign-in invalid: the next try uses it again.
        if (error.Is(RefusalReason.InvalidToken) || error.Is(RefusalReason.UnknownPlayer) || error.Is(RefusalReason.AccountDeleted)) loginFailed?.Invoke();
    });

    private static void Login(IRequest<LoginReply> wish, Action? loggedIn, Action<BackendError> failed)
    {
        if (PlayerAccountJustDeleted || IsLoggingIn) return;
        IsLoggingIn = true;
        BackendClient.Send(wish, result =>
        {
            IsLoggingIn = false;
            OnLogin(result);
            loggedIn?.Invoke();
        }, error =>
        {
            IsLoggingIn = false;
            LoginHindrance = error.Status switch
            {
                BackendError.TooOld => "ID_YouMustUpdate",
                BackendError.DiskFull => "ID_DiskFull",
                BackendError.DiskUnreadable => "ID_DiskUnreadable",
                429 => "ID_TooManySignIns",
                // Players of a server can't look after its disk.
                _ when error.Is(RefusalReason.DamagedData) && Network.Server == null => "ID_AccountDamaged",
                _ => NoConnection,
            };
            failed(error);
        });
    }

    private static void OnPlayFabLoginError(BackendError playFabError)
    {
        if (playFabError.Code != RefusalReply.AccountDeleted) OnPlayFabError(playFabError);
        else if (m_DeletionInDoubt is { } finish) finish();
        else LoginFailedAccountDeleted = true;
    }

    private static void OnLogin(LoginReply result)
    {
        if (PlayFabId.Length > 0 && result.PlayerId != PlayFabId) ForgetOtherPlayer();
        m_LoggedIn = true;
        LoginHindrance = NoConnection;
        m_DeletionInDoubt = null;
        IsWelcomeDataReceived = LoginFailedAccountDeleted = false;
        PlayFabId = result.PlayerId;
        SessionTicket = result.SessionTicket;
        BackendClient.TakeSession(SessionTicket);
        NewlyCreatedAccount = result.NewlyCreated;
        (PlayFabEntityId, PlayFabEntityType) = (result.Entity?.Id ?? "", result.Entity?.Type ?? "");
        CountryCode = "";
        ResetCareer();
        foreach (var variant in result.Variants ?? []) Analytics.Instance.SendExperimentVariant(variant);

        if (result.Info != null) HandleLoginInfoResponse(result.Info);
        EndlessLeaderboard.RefreshLeaderboardAround();
        GetTime();
        UpdateLocalCatalogFromRemote();
        GetWelcomeData(() =>
        {
            IsWelcomeDataReceived = true;
            WelcomeDataReceived?.Invoke();
            // By now the missions are asked for: what was raced without a connection counts towards them.
            UnsentResults.Send();
            UnsentChoices.Send();
            SendWaitingVideos();
            SettleAbandonedStake();
            CheckAndRedeemUnredeemedBundleTokens();
        });
        LoggedIn?.Invoke();
        ListenForMessages();
    }

    private static void HandleLoginInfoResponse(LoginInfo info)
    {
        // The board has it too, but comes later.
        EndlessLeaderboard.MyStats.Xp = info.Xp ?? EndlessLeaderboard.MyStats.Xp;
        HandleProfileResponse(info.Profile);
        HandleInventoryResponse(info.Inventory, info.Currencies);
        if (m_OwnedVehicles.Count > 1 && !Registry.TutorialShown && Registry.TutorialStep == TutorialStep.CarDealer)
            Registry.TutorialStep = TutorialStep.MultiRace;
        TriggerInventoryUpdated();
        HandleTitleDataResponse(info.TitleData);
        HandleUserReadOnlyDataResponse(info.ReadOnlyData);
    }

    private static void HandleProfileResponse(PlayerName? playerProfile)
    {
        if (playerProfile == null) return;
        Registry.LicensePlate = m_DisplayName = playerProfile.DisplayName;
        AvatarURL = playerProfile.AvatarUrl;
        PlayerProfileReceived?.Invoke();
    }

    /// <summary>Clears everything that no answer overwrites, so that it can't pass from one account to the next.</summary>
    private static void ForgetOtherPlayer()
    {
        BackendClient.ChangePlayer();
        m_UnansweredClaims.Clear();
        m_DailyReward = new DailyReward();
        m_ColorsNewSystem.Clear();
        m_ColorsOldSystem.Clear();
        PurchasedNoAds = false;
        m_UserBundleOffers = null;
        // The last one still waits for what the other player has paid for.
        IAPPurchaseModel = new IAPPurchaseModel();
        (m_GiftCO, m_GiftDI) = (new Gift(), new Gift());
        m_UserLandingDailyReward = new UserLandingDailyRewardModel();
        ForgetFriends();
        LastMatchesBits = ChallengeModeLevel = 0;
        foreach (var board in Boards)
        {
            board.ClearLeaderboard();
            board.MyStats = new Leaderboard.LeaderboardItem();
        }
    }
}
