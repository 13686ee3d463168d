namespace Duneshift.Game.Store;

/// <summary>An upgrade that permanently adds units to the tank.</summary>
public sealed class FuelCapacityUpgrade
{
    public int Capacity;

    public int PriceDiamond;
}
