namespace Duneshift.Game.Store;

/// <summary>The ways to buy fuel. The services use the same names.</summary>
public enum BuyFuelType
{
    Ad,
    Single,
    Timed,
    Capacity,
}
