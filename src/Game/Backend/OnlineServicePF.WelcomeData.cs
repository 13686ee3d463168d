using System.Text.Json;
using Duneshift.Game.Online;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>The player's state beyond what the login itself brings.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The packs of traffic cars that this player's races use beside the built-in ones.</summary>
    public static IReadOnlyList<string> TrafficBundleList { get; private set; } = [];

    /// <summary>The last level whose reward was claimed.</summary>
    public static int LastClaimedLevel { get; set; }

    public static int LastClaimedLevelXp { get; set; }

    /// <summary>Each garage has room for five cars.</summary>
    public static int OwnedGarageCount { get; set; }

    /// <summary>Repeats the request until the data arrives, since the game can't continue without it.</summary>
    public static void GetWelcomeData(Action callback)
    {
        if (!IsLoggedIn()) return;
        var session = SessionTicket;
        var wish = new GetWelcomeDataRequest(
            CorvaneVersions.Current.GameVersion, "", (int)TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds, Config.Instance.GetTag(),
            JsonSerializer.Serialize(Config.Instance.GetPlayFabConfigValues()));
        BackendClient.Send(wish, welcome =>
        {
            HandleWelcomeData(welcome);
            callback();
        }, error =>
        {
            if (error.IsUnreadable) Analytics.Instance.SendWelcomeDataError(error.Message);
            OnPlayFabError(error);
            AskAgain();
        });

        void AskAgain() => WaitForSeconds(SecondsBetweenTries, () =>
        {
            if (session == SessionTicket) GetWelcomeData(callback);
        });
    }

    private static void HandleWelcomeData(WelcomeData welcome)
    {
        TrafficBundleList = welcome.trafficCarBundles;
        (LastClaimedLevel, LastClaimedLevelXp) = (welcome.ClaimedLevel, welcome.ClaimedLevelXp);
        CountryUnCode = welcome.countryUN;
        FuelStoreSettings.Parse(welcome.FUELSETTINGS);
        IsAdmin = welcome.IsAdmin;
        ParseStats(welcome.STATS);
        ChallengeModeLevel = ContractJson.Read<ChallengeMode>(welcome.ChallengeMode).Level;
        m_TitleChallengeRewards = welcome.ChallengeReward.AsRecord<List<TitleDailyReward>>() ?? m_TitleChallengeRewards;
        OwnedGarageCount = welcome.OWNED_GARAGE_COUNT;
        Registry.GaragePositions = GaragePositionsModel.Of(welcome.GARAGE_POSITIONS);
        Registry.UserPreferences = welcome.USER_PREFERENCES;
        ExpressionsInventory = welcome.EXPRESSIONS_INVENTORY;
        Rooms = welcome.ROOMS.AsRecord<RoomsModel>() ?? Rooms;
        RoomProgress = welcome.ROOM_PROGRESS;
        PowerUpPrices = welcome.PowerUpPrices.ToDictionary(
            price => (PowerUpType)price.Key, price => new VCPrice { CCode = price.Value.CCode, Amount = price.Value.Amount });
        FixedBundleOffersModel.Parse(welcome.FixedBundleOffers);
        FreeRewardsModel.Parse(welcome.FreeRewards);
        RewardedAdModel.Parse(welcome.RewardedAd);
        ParseInbox(welcome.RGIFTS, welcome.RFREQUESTS);
        ParseSentGifts(welcome.SENTGIFTS);
        ParseSentGiftCount(welcome.SentGiftCount);
        TriggerInventoryUpdated();
        KeepCareer();
        Registry.Save();
    }

    private static void SetDefaultWelcomeData()
    {
        TrafficBundleList = [];
        LastClaimedLevel = LastClaimedLevelXp = 0;
        OwnedGarageCount = 1;
    }
}
