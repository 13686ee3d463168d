using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    /// <summary>A login is on its way; another one would only stand in line behind it.</summary>
    public static bool IsLoggingIn { get; private set; }

    /// <summary>Opens the account that belongs to the id, and creates it the first time.</summary>
    public static void LoginWithCustomId(string customId) =>
        Login("loginWithCustomId", new { CustomId = customId, Country = RegionInfo.CurrentRegion.TwoLetterISORegionName }, null, OnPlayFabLoginError);

    public static void LoginWithFacebook(string accessToken, Action? loggedIn = null, Action? loginFailed = null) =>
        LoginWithToken("loginWithFacebook", new { AccessToken = accessToken }, loggedIn, loginFailed);

    public static void LoginWithApple(string identityToken, Action? loggedIn = null, Action? loginFailed = null) =>
        LoginWithToken("loginWithApple", new { IdentityToken = identityToken }, loggedIn, loginFailed);

    public static void GetTime() => Ask("getTime", null, reply =>
    {
        if ((reply["Time"] as JsonValue)?.TryGetValue(out DateTime time) == true) m_Clock.Set(time.ToUniversalTime());
    });

    /// <summary>Asks for a pass into the rooms of two, which proves there who the player is. Each is good for one room.</summary>
    public static void GetRealtimeToken(Action<RealtimePass> answered, Action failed) =>
        BackendClient.Send("getRealtimeToken", null, reply =>
        {
            if (reply?["Token"].AsText() is { } token) answered(new RealtimePass(token, reply["Port"].AsInt() ?? 0));
            else failed();
        }, error =>
        {
            OnPlayFabError(error);
            failed();
        });

    private static void LoginWithToken(string function, object values, Action? loggedIn, Action? loginFailed) =>
        Login(function, values, loggedIn, error =>
        {
            loginFailed?.Invoke();
            OnPlayFabError(error);
        });

    private static void Login(string function, object values, Action? loggedIn, Action<BackendError> failed)
    {
        if (PlayerAccountJustDeleted || IsLoggingIn) return;
        IsLoggingIn = true;
        BackendClient.Send(function, values, reply =>
        {
            IsLoggingIn = false;
            if (reply is not JsonObject result) return;
            OnLogin(result);
            loggedIn?.Invoke();
        }, error =>
        {
            IsLoggingIn = false;
            failed(error);
        });
    }

    private static void OnPlayFabLoginError(BackendError playFabError)
    {
        if (playFabError.Code == BackendError.AccountDeleted) LoginFailedAccountDeleted = true;
        else OnPlayFabError(playFabError);
    }

    private static void OnLogin(JsonObject result)
    {
        var playerId = result["PlayerId"].AsText() ?? "";
        if (PlayFabId.Length > 0 && playerId != PlayFabId) ForgetOtherPlayer();
        m_LoggedIn = true;
        IsWelcomeDataReceived = LoginFailedAccountDeleted = false;
        PlayFabId = playerId;
        SessionTicket = result["SessionTicket"].AsText() ?? "";
        BackendClient.TakeSession(SessionTicket);
        NewlyCreatedAccount = result["NewlyCreated"].AsFlag() ?? false;
        PlayFabEntityId = result["Entity"]?["Id"].AsText() ?? "";
        PlayFabEntityType = result["Entity"]?["Type"].AsText() ?? "";
        CountryCode = "";
        ResetCareer();
        foreach (var variant in result["Variants"] as JsonArray ?? [])
            Analytics.Instance.SendExperimentVariant(variant.AsText() ?? "");

        if (result["Info"] is JsonObject info) HandleLoginInfoResponse(info);
        EndlessLeaderboard.RefreshLeaderboardAround();
        GetTime();
        UpdateLocalCatalogFromRemote();
        GetWelcomeData(() =>
        {
            IsWelcomeDataReceived = true;
            WelcomeDataReceived?.Invoke();
            // By now the missions are asked for: what was raced without a connection counts towards them.
            UnsentResults.Send();
            CheckAndRedeemUnredeemedBundleTokens();
        });
        LoggedIn?.Invoke();
        ListenForMessages();
    }

    private static void HandleLoginInfoResponse(JsonObject info)
    {
        HandleProfileResponse(info["Profile"] as JsonObject);
        HandleInventoryResponse(info["Inventory"] as JsonArray, info["Currencies"] as JsonObject);
        if (m_OwnedVehicles.Count > 1 && !Registry.TutorialShown && Registry.TutorialStep == TutorialStep.CarDealer)
            Registry.TutorialStep = TutorialStep.MultiRace;
        TriggerInventoryUpdated();
        HandleTitleDataResponse(info["TitleData"] as JsonObject);
        HandleUserReadOnlyDataResponse(info["ReadOnlyData"] as JsonObject);
    }

    private static void HandleProfileResponse(JsonObject? playerProfile)
    {
        if (playerProfile == null) return;
        Registry.LicensePlate = m_DisplayName = playerProfile["DisplayName"].AsText() ?? "";
        AvatarURL = playerProfile["AvatarUrl"].AsText();
        PlayerProfileReceived?.Invoke();
    }

    /// <summary>What no answer replaces would else pass from one account to the next.</summary>
    private static void ForgetOtherPlayer()
    {
        m_ColorsNewSystem.Clear();
        m_ColorsOldSystem.Clear();
        PurchasedNoAds = false;
        m_UserBundleOffers = null;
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
