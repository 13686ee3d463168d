/*
 * Each public static method here becomes a command when CommandList is given this class. The
 * method's name is what one types, and its parameters are read from the following words in their
 * order. Names must therefore be unique in the whole partial class, even apart from upper and
 * lower case, or CommandList can't build its dictionary. A returned string is shown as it is, and
 * a method without one is answered with its name and "done". Calls through an Instance with a
 * question mark do nothing while there is no instance, yet are answered in the same way.
 */
using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Store;

namespace Duneshift.Game.Developers;

/// <summary>The console's actions. Their results are shown.</summary>
public static partial class ConsoleHandler
{
    /// <summary>
    /// 1,048,576 bytes. The divisions are whole-numbered, so 1.9 MB is printed as 1.
    /// </summary>
    private const long Megabyte = 1 << 20;

    /// <summary>
    /// The last parameter gets the rest of the line, so the text may contain spaces.
    /// </summary>
    public static string Echo(string text) => text;

    /// <summary>
    /// The first two figures date from the last garbage collection, while the third is the present
    /// estimate, taken without forcing a collection. They needn't agree.
    /// </summary>
    public static string PrintMemory()
    {
        var heap = GC.GetGCMemoryInfo();
        return $"UsedHeap:{heap.HeapSizeBytes / Megabyte} MB\nReserved:{heap.TotalCommittedBytes / Megabyte} MB\n"
            + $"Total memory GC:{GC.GetTotalMemory(forceFullCollection: false) / Megabyte} MB";
    }

    public static void OpenProfile(string profileId) => IngarageUI.Instance?.OpenOtherProfile(profileId);

    /// <summary>
    /// Waits for a collection of all generations, after which PrintMemory has fresh heap figures.
    /// </summary>
    public static void MemoryCollect() => GC.Collect();

    /// <summary>
    /// Prints "null" both without a garage and without a car in it.
    /// </summary>
    public static string PrintCurrentCarGarage() => $"CurrentCar:{GarageManager.Instance?.CurrentCar?.Object.Name ?? "null"}";

    public static void PrintCurrentGarageSlotCars() => GarageManager.Instance?.PrintCurrentGarageSlotCars();

    public static void EnterInsideCar() => GarageManager.Instance?.EnterInsideCar();

    public static void ExitInsideCar() => GarageManager.Instance?.ExitInsideCar();

    /// <summary>Sets the skin with that index; an invalid index removes it.</summary>
    public static void Skin(int index) =>
        GarageManager.Instance?.CurrentCar?.SetBodySkin(SkinManager.Instance.Skins?.ElementAtOrDefault(index));

    /// <summary>
    /// Dividing the whole vector brings each part into the range from 0 to 1: 255, 51, 0 becomes 1,
    /// 0.2, 0, with an alpha of 1.
    /// </summary>
    public static void SetIconScreenshotBackground(byte r, byte g, byte b) =>
        DeveloperKeys.IconScreenshotBackground = new Vector4(r, g, b, 255) / 255;

    public static void UpdateEnvironmentByMap() => GameManager.UpdateEnvironmentByMap();

    /// <summary>
    /// Decodes the code it has just got and prints both pairs of season and day status, so that a
    /// mismatch between the two directions can be seen.
    /// </summary>
    public static string TestEnvironmentCode()
    {
        var code = GameManager.GetEnvironmentCode();
        GameManager.GetEnvironmentFromCode(code, out var season, out var dayStatus);
        return $"Environment code for {GameManager.Season}/{GameManager.DayStatus} is {code}\n{code} refers {season}/{dayStatus}";
    }

    public static void CrashRespawn() => GameManager.Instance?.CrashRespawn();

    public static void FinishUserMultiplayerMode() => GameManager.Instance?.FinishUserMultiplayerMode();

    /// <summary>Copied but never shown, since it gives access to the player's account.</summary>
    public static string AuthIdCopy()
    {
        if (Registry.CustomAuthId.Length == 0) return "AuthId is empty!";
        Clipboard.Text = Registry.CustomAuthId;
        return "AuthId copied!";
    }

    /// <summary>
    /// Only the stored id is emptied here. The running session isn't touched, hence the request to
    /// restart.
    /// </summary>
    public static string ResetAuthId()
    {
        Registry.CustomAuthId = "";
        Registry.Save();
        return "Restart game to login again!";
    }

    /// <summary>
    /// The id is saved before the login begins, so it stays stored whatever the login's outcome.
    /// </summary>
    public static void LoginPlayFabWithCustomId(string customId)
    {
        Registry.CustomAuthId = customId;
        Registry.Save();
        OnlineServicePF.LoginWithCustomId(customId);
    }

    public static string PrintLoginInfo() => $"PlayerName:{OnlineServicePF.DisplayName} PlayFabId:{OnlineServicePF.PlayFabId}";

    public static void SetMoney(int amount) => OnlineServicePF.SetCurrency(Currency.Coins, amount);

    public static void SetDiamond(int amount) => OnlineServicePF.SetCurrency(Currency.Diamonds, amount);

    /// <summary>
    /// The reward arrives in a callback and goes to the log. The console's own "done" only means
    /// that the request was made.
    /// </summary>
    public static void ClaimDailyReward() => OnlineServicePF.ClaimDailyReward(item => Log.Info($"ClaimDailyReward: {item?.ToString() ?? "nothing"}"));

    public static void ClaimLevel() => OnlineServicePF.ClaimLevel(
        (oldLevel, newLevel, reward) => Log.Info($"ClaimLevel: oldLevel:{oldLevel}, newLevel:{newLevel}, reward:{reward}"));

    /// <summary>
    /// The type can be given by name or number, but CommandList refuses a number that the
    /// enumeration doesn't define.
    /// </summary>
    public static void BuyFuel(BuyFuelType buyFuelType, int capacityIndex) => OnlineServicePF.BuyFuel(buyFuelType, capacityIndex);

    public static void UseFuelOffer() => OnlineServicePF.UseFuelOffer();

    public static void UseFuelSpecialOffer(bool ad) => OnlineServicePF.UseFuelSpecialOffer(ad);

    /// <summary>
    /// All eleven numbers have to be typed, in this order; if one is missing, CommandList names it
    /// and sends nothing. The start time isn't typed but taken from the server's clock at the call.
    /// </summary>
    public static void UpdateScore(
        int score, int vehicleIndex, int distance, int win, int opponentScore, int crashCount, int opposingLaneSeconds, int maxSpeedKmh,
        int overtakes, int testDrive, int manualGear) => OnlineServicePF.UpdateScore(new UpdateScoreParams
        {
            startTime = OnlineServicePF.ServerTimeSecondsSinceEpoch,
            score = score,
            vehicleIndex = vehicleIndex,
            distance = distance,
            win = win,
            opponentScore = opponentScore,
            crashCount = crashCount,
            opposingLaneSeconds = opposingLaneSeconds,
            td = testDrive,
            mg = manualGear,
            maxSpeedKmh = maxSpeedKmh,
            overtakes = overtakes,
        });

    public static void RefreshEndlessLeaderboard() => OnlineServicePF.EndlessLeaderboard.RefreshLeaderboard();

    /// <summary>
    /// The outcome is logged from the callback. If there is no pack, the line ends after "Loaded:".
    /// </summary>
    public static void LoadAssetsBundle(string name) =>
        AssetManager.GetOrRequestAssetBundle(name, pack => Log.Info($"Loaded:{pack?.Name}"));

    public static void UnloadAssetsBundle(string name) => AssetManager.UnloadAssetBundle(name);

    /// <summary>
    /// Numbers the packs from 0 and ends with their count, so two packs give 0, 1 and a total of 2.
    /// With none, only the total is printed.
    /// </summary>
    public static string PrintAssetsLoaded()
    {
        var names = PackLibrary.LoadedNames;
        return string.Join('\n', [.. names.Select((name, place) => $"{place}:{name}"), $"Totaling {names.Count} asset bundles in memory!"]);
    }

    /// <param name="param">Whether to unload the objects made from them too.</param>
    public static void UnloadAllAssetsBundles(bool param) => PackLibrary.UnloadAll(param);

    /// <summary>
    /// Unlike AuthIdCopy, this also shows the id that it copies.
    /// </summary>
    public static string DeviceIdCopy()
    {
        Clipboard.Text = DeviceId;
        return $"{DeviceId} copied!";
    }

    /// <summary>Makes the garage react as after that purchase. Nothing is granted.</summary>
    public static void SimulateIAPPurchase(IAPProduct product) => IAPManager.Instance.Simulate(product);

    /// <summary>Acts as if a reward had contained a car, only on this device.</summary>
    public static void SimulateParseRewardClaimResultOfVehicleObtain(string vehicleToGiveLocally) =>
        OnlineServicePF.ParseRewardClaimResult(new RewardClaimResult
        {
            UpdatedInventory = true,
            NewInventory = [.. OnlineServicePF.OwnedCars.Append(vehicleToGiveLocally).Select(car => new InventoryItem
            {
                ItemId = car, ItemClass = "VEHICLE", InstanceId = Guid.NewGuid().ToString(),
            })],
        });

    public static void SetResolution(int width, int height) => GameHost.RequestSize(width, height);

    public static void DownloadMap(string mapName) => MapRepository.Instance.Download(mapName, loadToMemory: true);

    /// <summary>
    /// Called through CommandList, the exception arrives wrapped by reflection, and Run answers
    /// "CauseException failed: Test Exception".
    /// </summary>
    public static void CauseException() => throw new InvalidOperationException("Test Exception");
}
