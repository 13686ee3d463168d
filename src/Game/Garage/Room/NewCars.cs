using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Garage;

/// <summary>Finds a position for every new car, and shows the newest one.</summary>
public sealed class NewCars(GarageManager garage)
{
    private List<string> m_OwnedCarsBeforeDealer = [];
    private Routine? m_Waiting;

    /// <summary>
    /// Whether the player has chosen a car, and is on the way to a race with it. Who has just come there from the shop hasn't: a car
    /// bought there is the one to race in, even if it arrives a moment later.
    /// </summary>
    private bool IsCarChosen => garage.CurrentCar != null && IngarageUI.Instance is { } ui && ui.GarageScreen switch
    {
        GarageScreen.Loading => true,
        GarageScreen.ModeSelection or GarageScreen.MapSelection or GarageScreen.BetModeSelection or GarageScreen.ChallengeMode =>
            ui.Screens.Previous != GarageScreen.Shop,
        _ => false,
    };

    /// <summary>Cars that come after this call count as new.</summary>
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
        // Wait for the layout that the services keep, or this device's own would overwrite it.
        while (garage.UserGarage == null || (OnlineServicePF.IsLoggedIn() && !OnlineServicePF.IsWelcomeDataReceived)) yield return null;
        if (PlaceAll()) OnlineServicePF.UpdateGaragePositions();
        // It would take the chosen one's place, unseen behind the menus.
        while (IsCarChosen) yield return null;
        var name = Detect();
        Remember();
        // After signing in to another account, the current place may be empty.
        if (name.Length == 0 && garage.CurrentCar == null) name = Inventory.Instance.OwnedCars.FirstOrDefault("");
        if (name.Length == 0 || !Registry.GaragePositions.GetVehiclePosition(name, out var index, out var slot)) yield break;
        if ((index, slot) == (garage.CurrentGarageIndex, garage.CurrentCarSlotIndex) && garage.CurrentCar != null) yield break;
        // Other new cars may stand beside it.
        garage.ChangeGarage(index, slot);
    }

    /// <summary>Finds a place for every car that has none, since it couldn't be shown otherwise. False if there was no such car.</summary>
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
