namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    /// <summary>Raised after a login. The data that the login requests follows.</summary>
    public static event Action? LoggedIn;

    public static event Action? TitleDataReceived;

    public static event Action? ReadOnlyDataUpdated;

    /// <summary>Raised when all data that a login requests has arrived.</summary>
    public static event Action? WelcomeDataReceived;

    public static event Action? PlayerProfileReceived;

    /// <summary>Raised when cars, goods or balances may have changed.</summary>
    public static event Action? InventoryUpdated;

    /// <summary>Raised after every <see cref="InventoryUpdated"/>, for code that depends on that event's listeners.</summary>
    public static event Action? InventoryLateUpdated;

    public static event Action? CatalogUpdated;

    /// <summary>Raised once for each time that the services report, before the inventory shows the change.</summary>
    public static event Action? VehiclePainted;

    /// <inheritdoc cref="VehiclePainted"/>
    public static event Action? VehicleSkinned;

    /// <inheritdoc cref="VehiclePainted"/>
    public static event Action? VehicleUpgraded;

    /// <summary>Raised when a horn, an avatar, a pack or a piece of gear was bought.</summary>
    public static event Action? ExpressionsInventoryUpdated;

    public static event Action? FuelChanged;

    /// <summary>Raised after the services have granted what a video was watched for.</summary>
    public static event Action? RewardedAdWatchFinished;

    /// <summary>Raised when a bundle was opened and its contents were added to the balances and the inventory.</summary>
    public static event Action? BundleOfferRedeemed;

    /// <summary>Raised with the coins that were just spent.</summary>
    public static event Action<int>? CareerSpentCoinsUpdated;

    /// <summary>Raised with the diamonds that were just spent.</summary>
    public static event Action<int>? CareerSpentDiamondsUpdated;

    public static event Action? UserXpUpdated;

    /// <summary>Raised when a race's result was settled.</summary>
    public static event Action<UpdateScoreResult>? UpdateScoreFinished;

    /// <summary>Raised with the lost stake in coins if the game ended during the last race.</summary>
    public static event Action<int>? StakeLost;

    /// <summary>Raised in every frame.</summary>
    public static event Action? UpdateLoop;

    /// <summary>Raised in every 60th frame.</summary>
    public static event Action? SecondlyLoop;

    public static void TriggerInventoryUpdated()
    {
        InventoryUpdated?.Invoke();
        InventoryLateUpdated?.Invoke();
    }

    public static void TriggerFuelUpdated() => FuelChanged?.Invoke();

    private static void ClearEvents()
    {
        LoggedIn = TitleDataReceived = ReadOnlyDataUpdated = WelcomeDataReceived = PlayerProfileReceived = null;
        InventoryUpdated = InventoryLateUpdated = CatalogUpdated = FuelChanged = UserXpUpdated = null;
        VehiclePainted = VehicleSkinned = VehicleUpgraded = ExpressionsInventoryUpdated = RewardedAdWatchFinished = null;
        UpdateLoop = SecondlyLoop = BundleOfferRedeemed = null;
        BalanceChanged = null;
        CareerSpentCoinsUpdated = CareerSpentDiamondsUpdated = null;
        UpdateScoreFinished = null;
        StakeLost = null;
        FriendsUpdated = InboxUpdated = SentGiftsUpdated = RequestAcceptedByFriend = FriendAccepted = null;
        CareerSentGiftCountUpdated = FacebookLinked = null;
        MessageReceived = null;
    }
}
