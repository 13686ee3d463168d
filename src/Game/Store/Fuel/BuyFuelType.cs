namespace Duneshift.Game.Store;

/// <summary>What fuel is bought with or as. The services know the kinds by these names.</summary>
public enum BuyFuelType
{
    Ad,
    Single,
    Timed,
    Capacity,
}
