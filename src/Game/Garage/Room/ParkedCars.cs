using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>
/// The cars in the room: in the player's garage those of one page, at the dealer's a single one. The menus act on the current
/// one.
/// </summary>
public sealed class ParkedCars(Component owner)
{
    public event Action? CurrentChanged;

    public GameCar? Current
    {
        get => field.OrNone();
        private set
        {
            // Also doors that are only just opening.
            if (field.OrNone() is { } old && old != value) old.CloseDoors();
            field = value;
        }
    }

    public List<GarageSlot> Slots { get; } = [];

    /// <summary>Which of the player's garages is shown; all of them are pages of the same room.</summary>
    public int Garage { get; private set; }

    public int Slot { get; private set; }

    private static GaragePositionsModel Layout => Registry.GaragePositions;

    public void RaiseChanged() => CurrentChanged?.Invoke();

    public void EnterRoom(IEnumerable<SceneObject> places)
    {
        Clear();
        Slots.AddRange(places.Select(place => new GarageSlot(place)));
    }

    /// <summary>Removes all cars without raising an event.</summary>
    public void Clear()
    {
        foreach (var slot in Slots) slot.Car?.Object.Destroy();
        Slots.Clear();
        Current?.Object.Destroy();
        Current = null;
    }

    public void ShowGarage(int index)
    {
        Garage = index;
        Fill();
        VehicleRepository.Instance.UnloadVehicles([.. Slots.Select((_, slot) => Layout.GetVehicleId(index, slot))]);
    }

    /// <summary>Updates the slots with the positions of the player's cars.</summary>
    public void Fill()
    {
        for (var slot = 0; slot < Slots.Count; slot++) FillSlot(slot, force: false);
    }

    /// <summary>Repaints all cars in the room, not only the current one.</summary>
    public void Dress()
    {
        foreach (var slot in Slots)
            if (slot.Car is { } parked && parked != Current) UpgradeManager.ApplyOwnedCarUpgrades(parked);
        if (Current is { } car) UpgradeManager.ApplyOwnedCarUpgrades(car);
    }

    /// <param name="force">Creates the car again, even if the right one is already there.</param>
    public void FillSlot(int index, bool force)
    {
        if (index < 0 || index >= Slots.Count) return;
        var slot = Slots[index];
        var name = Layout.GetVehicleId(Garage, index);
        if (slot.Car is { } old)
        {
            if (!force && old.Object.Name == name) return;
            var wasCurrent = old == Current;
            old.Object.Destroy();
            slot.Car = Park(name, slot);
            if (!wasCurrent) return;
            Current = slot.Car;
            if (name.Length > 0) RaiseChanged();
            return;
        }

        slot.Car = Park(name, slot);
    }

    /// <summary>Makes the car of a slot the current one; false if none stands there.</summary>
    public bool Choose(int index)
    {
        if (index < 0 || index >= Slots.Count) return false;
        if (Slots[index].Car == null) FillSlot(index, force: true);
        if (Slots[index].Car is not { } car) return false;
        Slot = index;
        if (car == Current) return true;
        Current = car;
        RaiseChanged();
        return true;
    }

    /// <summary>Puts a car on the dealer's stand, where it settles on its springs.</summary>
    public void ShowOnStand(string name, SceneObject stand, bool force)
    {
        if (Current is { } old)
        {
            if (!force && old.Object.Name == name) return;
            old.Object.Destroy();
        }

        Current = Create(name);
        if (Current is { } car)
        {
            car.Object.SetPlace(stand.Position, stand.Rotation);
            car.Object.MarkJump();
            // A placeholder has no wheels to settle on.
            car.SetGaragePhysicsActive(car.RepoItem is { Ready: true });
            if (!force) SoundManager.Instance.Play(MenuSound.NextCar);
        }

        RaiseChanged();
    }

    public GameCar? Create(string name, Action? downloaded = null) => VehicleRepository.Instance.GetCarInfo(name) is { } info
        ? GarageCars.Create(info, owner.Object.Scene!, downloaded)
        : null;

    private GameCar? Park(string name, GarageSlot slot)
    {
        if (Create(name) is not { } car) return null;
        car.SetGaragePhysicsActive(false);
        car.Object.SetPlace(slot.Position, Engine.Maths.LookRotation(slot.Forward, Vector3.UnitY));
        car.Object.MarkJump();
        return car;
    }
}
