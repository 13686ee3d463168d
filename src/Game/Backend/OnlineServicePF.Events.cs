namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    /// <summary>Cars, goods or balances may have changed.</summary>
    public static event Action? InventoryUpdated;

    /// <summary>Follows every <see cref="InventoryUpdated"/>, for those who need its listeners to be done.</summary>
    public static event Action? InventoryLateUpdated;

    public static event Action? CatalogUpdated;

    public static event Action? FuelChanged;

    public static event Action? UserXpUpdated;

    /// <summary>A race's result was settled.</summary>
    public static event Action<UpdateScoreResult>? UpdateScoreFinished;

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
        InventoryUpdated = InventoryLateUpdated = CatalogUpdated = FuelChanged = UserXpUpdated = null;
        UpdateLoop = SecondlyLoop = null;
        UpdateScoreFinished = null;
    }
}
