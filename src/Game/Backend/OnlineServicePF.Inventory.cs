namespace Duneshift.Game.Backend;

/// <summary>What the player owns.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The car that everybody has.</summary>
    private const string m_DefaultCar = "Prius";

    private static readonly Dictionary<string, OwnedVehicle> m_OwnedVehicles = [];
    private static int m_Coins;
    private static int m_Diamonds;

    public static int Coins
    {
        get => m_Coins;
        set => m_Coins = value;
    }

    public static int Diamonds
    {
        get => m_Diamonds;
        set => m_Diamonds = value;
    }

    /// <summary>The owned cars in the order they were added.</summary>
    public static List<string> OwnedCars => [.. m_OwnedVehicles.Keys];

    public static OwnedVehicle? GetOwnedVehicle(string? carName) =>
        carName == null ? null : m_OwnedVehicles.GetValueOrDefault(carName);

    public static void AddOwnedVehicle(OwnedVehicle ownedVehicle)
    {
        if (ownedVehicle.Name != "") m_OwnedVehicles.TryAdd(ownedVehicle.Name, ownedVehicle);
    }

    public static void OwnDefaultCar() => AddOwnedVehicle(new OwnedVehicle(m_DefaultCar));

    private static void SetDefaultInventory()
    {
        m_OwnedVehicles.Clear();
        m_CatalogItems.Clear();
        m_Coins = 0;
        m_Diamonds = 0;
        OwnDefaultCar();
    }
}
