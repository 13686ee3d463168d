namespace Duneshift.Game.Store;

/// <summary>The tank as it stands in a reply.</summary>
public sealed class FuelModel
{
    public int FuelTime;

    public int FuelCapacity;

    public int Fuel;

    public int LimitlessExpireTime;

    public int StartRaceTime;

    public bool Offer;

    public bool SpecialOffer;
}
