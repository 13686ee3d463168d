namespace Duneshift.Game.Store;

/// <summary>The tank as it stands in a reply.</summary>
public sealed class FuelModel
{
    public long FuelTime;

    public int FuelCapacity;

    public int Fuel;

    public long LimitlessExpireTime;

    /// <summary>Only told to a race that begins.</summary>
    public long? StartRaceTime;

    public bool Offer;

    public bool SpecialOffer;
}
