using System.Diagnostics.CodeAnalysis;

namespace Duneshift.Game.Backend;

/// <summary>What the player owns.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The car that everybody has.</summary>
    private const string m_DefaultCar = "Prius";

    private static readonly Dictionary<string, OwnedVehicle> m_OwnedVehicles = [];
    /// <summary>Colors by car, from what was done to the cars.</summary>
    private static readonly Dictionary<string, string> m_ColorsNewSystem = [];

    /// <summary>Colors by car as older accounts kept them.</summary>
    private static readonly Dictionary<string, string> m_ColorsOldSystem = [];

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

    public static bool GetCarColor(string carName, [NotNullWhen(true)] out string? carColor) =>
        m_ColorsNewSystem.TryGetValue(carName, out carColor) || m_ColorsOldSystem.TryGetValue(carName, out carColor);

    public static bool GetCarSkin(string carName, [NotNullWhen(true)] out string? skin)
    {
        skin = GetOwnedVehicle(carName)?.Skin;
        return !string.IsNullOrEmpty(skin);
    }

    public static void AddOwnedVehicle(OwnedVehicle ownedVehicle)
    {
        if (ownedVehicle.Name != "") m_OwnedVehicles.TryAdd(ownedVehicle.Name, ownedVehicle);
    }

    public static void OwnDefaultCar() => AddOwnedVehicle(new OwnedVehicle(m_DefaultCar));

    private static void SetDefaultInventory()
    {
        m_OwnedVehicles.Clear();
        m_CatalogItems.Clear();
        m_ColorsNewSystem.Clear();
        m_ColorsOldSystem.Clear();
        m_Coins = 0;
        m_Diamonds = 0;
        OwnDefaultCar();
    }
}
