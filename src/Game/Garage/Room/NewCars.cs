using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Garage;

/// <summary>Gives every car that the player gets a place, and shows the newest.</summary>
public sealed class NewCars(GarageManager garage)
{
    private List<string> m_OwnedCarsBeforeDealer = [];
    private Routine? m_Waiting;

    /// <summary>What the player owns from now on is new.</summary>
    public void Remember() => m_OwnedCarsBeforeDealer = [.. Inventory.Instance.OwnedCars];

    /// <summary>The first car that the player didn't own before, or an empty text.</summary>
    public string Detect() => Inventory.Instance.OwnedCars.Find(car => !m_OwnedCarsBeforeDealer.Contains(car)) ?? "";

    public void LookForNew()
    {
        m_Waiting?.Stop();
        m_Waiting = garage.StartRoutine(PlaceNew());
    }

    private IEnumerator<Wait?> PlaceNew()
    {
        // Without the layout that the services keep, the one of this device would soon take its place there.
        while (garage.UserGarage == null || (OnlineServicePF.IsLoggedIn() && !OnlineServicePF.IsWelcomeDataReceived)) yield return null;
        var name = Detect();
        Remember();
        if (PlaceAll()) OnlineServicePF.UpdateGaragePositions();
        // Whoever has signed in to another account may stand before a place that is empty there.
        if (name.Length == 0 && garage.CurrentCar == null) name = Inventory.Instance.OwnedCars.FirstOrDefault("");
        if (name.Length == 0 || !Registry.GaragePositions.GetVehiclePosition(name, out var index, out var slot)) yield break;
        if ((index, slot) == (garage.CurrentGarageIndex, garage.CurrentCarSlotIndex) && garage.CurrentCar != null) yield break;
        // Other new cars may stand beside it.
        garage.ChangeGarage(index, slot);
    }

    /// <summary>Also those that were forgotten: a car without a place can't be shown. False when each had one.</summary>
    private static bool PlaceAll()
    {
        var layout = Registry.GaragePositions;
        var homeless = Inventory.Instance.OwnedCars.FindAll(car => !layout.GetVehiclePosition(car, out _, out _));
        foreach (var car in homeless)
        {
            var (index, slot) = layout.FindFirstEmptyPosition();
            layout.SetVehiclePosition(car, index, slot);
        }

        return homeless.Count > 0;
    }
}
