namespace Duneshift.Game.Store;

/// <summary>Units added to the tank for good.</summary>
public sealed class FuelCapacityUpgrade
{
    public int Capacity;

    public int PriceDiamond;
}
