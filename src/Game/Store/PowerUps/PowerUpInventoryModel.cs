/*
 * Keeps the owned count of each power-up in memory and notifies listeners on each set, even if the
 * count is the same. A type that was never set counts as 0.
 */
using System.ComponentModel;

namespace Duneshift.Game.Store;

/// <summary>How many of each power-up the player owns.</summary>
public class PowerUpInventoryModel : INotifyPropertyChanged
{
    private readonly Dictionary<PowerUpType, int> m_PowerUpCounts = [];

    public virtual event PropertyChangedEventHandler? PropertyChanged;

    public int GetOwnedPowerUpCount(PowerUpType type) => m_PowerUpCounts.GetValueOrDefault(type);

    public void SetOwnedPowerUpCount(PowerUpType type, int count)
    {
        m_PowerUpCounts[type] = count;
        // The event carries this method's name, and PowerUpBuyViewModel ignores changes with any
        // other.
        OnPropertyChanged(nameof(SetOwnedPowerUpCount));
    }

    protected virtual void OnPropertyChanged(string propertyName) =>
        PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(propertyName));
}
