using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Game.Customization;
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

    /// <summary>Asks until it gets an answer with data, then calls back; nobody may go on without.</summary>
    public static void GetWelcomeData(Action callback)
    {
        if (!IsLoggedIn()) return;
        var session = SessionTicket;
        var values = new
        {
            version = CorvaneVersions.Current.GameVersion,
            pushToken = "",
            utcDiffSeconds = (int)TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds,
            playerTag = Config.Instance.GetTag(),
            playFabConfigValues = JsonSerializer.Serialize(Config.Instance.GetPlayFabConfigValues()),
        };
        BackendClient.Send("getWelcomeData", values, result =>
        {
            if (result is JsonObject welcome)
            {
                HandleWelcomeData(welcome);
                callback();
                return;
            }

            Analytics.Instance.SendWelcomeDataError(result?.ToJsonString() ?? "");
            Log.Error("The welcome data has no content: " + result?.ToJsonString());
            AskAgain();
        }, error =>
        {
            OnPlayFabError(error);
            AskAgain();
        });

        void AskAgain() => WaitForSeconds(SecondsBetweenTries, () =>
        {
            if (session == SessionTicket) GetWelcomeData(callback);
        });
    }

    private static void HandleWelcomeData(JsonObject welcome)
    {
        if (welcome["trafficCarBundles"] is JsonArray bundles) TrafficBundleList = [.. bundles.Select(name => name.AsText() ?? "")];
        LastClaimedLevel = welcome["ClaimedLevel"].AsInt() ?? LastClaimedLevel;
        LastClaimedLevelXp = welcome["ClaimedLevelXp"].AsInt() ?? LastClaimedLevelXp;
        CountryUnCode = welcome["countryUN"].AsInt() ?? CountryUnCode;
        if (welcome["FUELSETTINGS"] is JsonObject settings) FuelStoreSettings.Parse(settings);
        if (welcome["FUEL"].AsRecord<FuelModel>() is { } fuel) Fuel.Parse(fuel);
        IsAdmin = welcome["IsAdmin"].AsFlag() ?? IsAdmin;
        TakeCareer(welcome);
        OwnedGarageCount = welcome["OWNED_GARAGE_COUNT"].AsInt() ?? OwnedGarageCount;
        Registry.GaragePositions = welcome["GARAGE_POSITIONS"].AsRecord<GaragePositionsModel>() ?? Registry.GaragePositions;
        Registry.UserPreferences = welcome["USER_PREFERENCES"].AsRecord<UserPreferences>() ?? Registry.UserPreferences;
        ExpressionsInventory = welcome["EXPRESSIONS_INVENTORY"].AsRecord<UserExpressionsInventory>() ?? ExpressionsInventory;
        Rooms = welcome["ROOMS"].AsRecord<RoomsModel>() ?? Rooms;
        RoomProgress = welcome["ROOM_PROGRESS"].AsRecord<RoomProgressionsModel>() ?? RoomProgress;
        TakeBalances(welcome);
        PowerUpPrices = welcome["PowerUpPrices"].AsRecord<Dictionary<PowerUpType, VCPrice>>() ?? PowerUpPrices;
        if (welcome["ChallengeReward"].AsRecord<List<TitleDailyReward>>() is { } rewards)
        {
            // The same list, so that those who hold it see the change.
            m_TitleChallengeRewards.Clear();
            m_TitleChallengeRewards.AddRange(rewards);
        }

        if (welcome["FixedBundleOffers"].AsRecord<FixedBundleOffersDto>() is { } offers) FixedBundleOffersModel.Parse(offers);
        TakeFreeRewards(welcome);
        TakeAdverts(welcome);
        ParseInbox(welcome);
        if (welcome["SENTGIFTS"] is JsonArray gifts) ParseSentGifts(gifts);
        ParseSentGiftCount(welcome);
        TriggerInventoryUpdated();
        Registry.Save();
    }

    /// <summary>What later answers are compared with, so no event yet.</summary>
    private static void TakeCareer(JsonObject welcome)
    {
        CareerUpgradeCount = welcome["UpgradeCount"].AsInt() ?? CareerUpgradeCount;
        CareerPaintCount = welcome["PaintCount"].AsInt() ?? CareerPaintCount;
        CareerSkinCount = welcome["SkinCount"].AsInt() ?? CareerSkinCount;
        ParseStats(welcome["STATS"].AsText());
        CareerSpentCoins = welcome["SpentCO"].AsInt() ?? CareerSpentCoins;
        CareerSpentDiamonds = welcome["SpentDI"].AsInt() ?? CareerSpentDiamonds;
        if (welcome["ChallengeMode"]?.GetValueKind() == JsonValueKind.String) ParseChallengeMode(welcome["ChallengeMode"].AsText());
    }

    private static void SetDefaultWelcomeData()
    {
        TrafficBundleList = [];
        LastClaimedLevel = LastClaimedLevelXp = 0;
        OwnedGarageCount = 1;
    }
}
