/*
 * Holds the state of one power-up's button and reads the owned count from the inventory on each
 * access, so it is never stored here. Setting State notifies listeners even if the value is the
 * same.
 */
using System.ComponentModel;

namespace Duneshift.Game.Store;

/// <summary>One power-up's button before a race.</summary>
public class PowerUpBuyViewModel(PowerUpType type, PowerUpInventoryModel powerUpInventory) : INotifyPropertyChanged
{
    private PowerUpButtonState _state;

    public virtual event PropertyChangedEventHandler? PropertyChanged;

    public PowerUpType PowerUpType { get; } = type;

    public int OwnedCount => powerUpInventory.GetOwnedPowerUpCount(PowerUpType);

    public PowerUpButtonState State
    {
        get => _state;
        set
        {
            _state = value;
            OnPropertyChanged(nameof(State));
        }
    }

    /// <summary>
    /// With 0 owned this gives NeedBuy, with 3 UnSelected; an earlier choice is dropped.
    /// </summary>
    public void Reset() => State = OwnedCount <= 0 ? PowerUpButtonState.NeedBuy : PowerUpButtonState.UnSelected;

    protected virtual void OnPropertyChanged(string propertyName) =>
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(propertyName));
}
