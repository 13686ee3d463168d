namespace Duneshift.Game.Backend;

/// <summary>The positions of the player's cars in their garages.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Stores the layout on this device, and with the services for the player's other ones.</summary>
    public static void UpdateGaragePositions(Action? callback = null)
    {
        Registry.Save();
        Ask(new UpdateGaragePositionsRequest(new GarageLayout(
            [.. Registry.GaragePositions.Garages.Select(garage => new GarageRow(garage.Name, [.. garage.Positions]))])), _ => callback?.Invoke());
    }

    public static void BuyNewGarage(Action? callback = null) => Ask(new BuyNewGarageRequest(), reply =>
    {
        OwnedGarageCount = reply.OWNED_GARAGE_COUNT;
        Registry.GaragePositions.AddNewGarage();
        callback?.Invoke();
    });
}
