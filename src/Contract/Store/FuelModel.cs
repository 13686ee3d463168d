namespace Duneshift.Contract;

/// <summary>A tank; times are epoch seconds.</summary>
internal class FuelModel
{
    /// <summary>Units in the tank; purchases and rewards may overfill it.</summary>
    public int Fuel { get; set; }

    /// <summary>It refills up to here.</summary>
    public int FuelCapacity { get; set; }

    /// <summary>From here the next unit is counted.</summary>
    public long FuelTime { get; set; }

    /// <summary>Until then races cost nothing.</summary>
    public long LimitlessExpireTime { get; set; }

    /// <summary>Only told to a race that begins: any later word of it could be taken for the next one's start.</summary>
    public long? StartRaceTime { get; set; }

    /// <summary>Free fuel waits for the player.</summary>
    public bool Offer { get; set; }

    /// <summary>Better terms for more fuel stand for a while.</summary>
    public bool SpecialOffer { get; set; }
}
