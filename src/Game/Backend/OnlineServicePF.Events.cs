namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    /// <summary>The player is logged in; the data that a login asks for follows.</summary>
    public static event Action? LoggedIn;

    public static event Action? TitleDataReceived;

    public static event Action? ReadOnlyDataUpdated;

    /// <summary>The last of what a login fetches has arrived.</summary>
    public static event Action? WelcomeDataReceived;

    public static event Action? PlayerProfileReceived;

    /// <summary>Cars, goods or balances may have changed.</summary>
    public static event Action? InventoryUpdated;

    /// <summary>Follows every <see cref="InventoryUpdated"/>, for those who need its listeners to be done.</summary>
    public static event Action? InventoryLateUpdated;

    public static event Action? CatalogUpdated;

    /// <summary>Raised once for each time that the services report, before the inventory shows the change.</summary>
    public static event Action? VehiclePainted;

    /// <inheritdoc cref="VehiclePainted"/>
    public static event Action? VehicleSkinned;

    /// <inheritdoc cref="VehiclePainted"/>
    public static event Action? VehicleUpgraded;

    /// <summary>A horn, an avatar, a pack or a piece of gear was bought.</summary>
    public static event Action? ExpressionsInventoryUpdated;

    public static event Action? FuelChanged;

    /// <summary>Raised after the services have granted what a video was watched for.</summary>
    public static event Action? RewardedAdWatchFinished;

    /// <summary>A bundle was opened; what was in it is in the balances and the inventory.</summary>
    public static event Action? BundleOfferRedeemed;

    /// <summary>With the coins just spent.</summary>
    public static event Action<int>? CareerSpentCoinsUpdated;

    /// <summary>With the diamonds just spent.</summary>
    public static event Action<int>? CareerSpentDiamondsUpdated;

    public static event Action? UserXpUpdated;

    /// <summary>A race's result was settled.</summary>
    public static event Action<UpdateScoreResult>? UpdateScoreFinished;

    /// <summary>A race had been cut off by the end of the game; with the coins of its stake.</summary>
    public static event Action<int>? StakeLost;

    /// <summary>Once a frame.</summary>
    public static event Action? UpdateLoop;

    /// <summary>Once every 60 frames.</summary>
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
