/*
 * Joins the view models of both power-ups, which share one inventory, into the choice for a race.
 * Only the state Selected counts, so a power-up whose purchase still waits for its answer is left
 * out. Reset drops both choices.
 */
namespace Duneshift.Game.Store;

/// <summary>The player's choice of power-ups for the next race.</summary>
public sealed class PowerUpsBuyViewModel(PowerUpInventoryModel powerUpInventory)
{
    public PowerUpBuyViewModel SuperNitro { get; } = new(PowerUpType.SuperNitro, powerUpInventory);

    public PowerUpBuyViewModel SuperSpeed { get; } = new(PowerUpType.SuperSpeed, powerUpInventory);

    public HashSet<PowerUpType> GetSelectedPowerUps()
    {
        var selected = new HashSet<PowerUpType>();
        if (SuperNitro.State == PowerUpButtonState.Selected) selected.Add(PowerUpType.SuperNitro);
        if (SuperSpeed.State == PowerUpButtonState.Selected) selected.Add(PowerUpType.SuperSpeed);
        return selected;
    }

    public void Reset()
    {
        SuperNitro.Reset();
        SuperSpeed.Reset();
    }
}
