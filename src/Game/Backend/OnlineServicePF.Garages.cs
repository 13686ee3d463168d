
namespace Duneshift.Game.Backend;

/// <summary>Which of the player's cars stands where.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Lets the services keep the layout for the player's other devices.</summary>
    public static void UpdateGaragePositions(Action? callback = null) =>
        Ask("updateGaragePositions", new { Registry.GaragePositions }, _ => callback?.Invoke());

    public static void BuyNewGarage(Action? callback = null) => Ask("buyNewGarage", null, reply =>
    {
        if (reply["OWNED_GARAGE_COUNT"].AsInt() is not { } count) return;
        OwnedGarageCount = count;
        TakeBalances(reply);
        Registry.GaragePositions.AddNewGarage();
        callback?.Invoke();
    });
}
