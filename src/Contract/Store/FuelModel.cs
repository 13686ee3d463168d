namespace Duneshift.Contract;

/// <summary>The state of a player's fuel. Times are in epoch seconds.</summary>
internal class FuelModel
{
    /// <summary>Units in the tank; purchases and rewards may overfill it.</summary>
    public int Fuel { get; set; }

    /// <summary>The amount up to which the tank refills.</summary>
    public int FuelCapacity { get; set; }

    /// <summary>When the present unit began to refill.</summary>
    public long FuelTime { get; set; }

    /// <summary>Until then races need no fuel.</summary>
    public long LimitlessExpireTime { get; set; }

    /// <summary>Only sent when a race begins, since a later answer could be mistaken for the next race's start.</summary>
    public long? StartRaceTime { get; set; }

    /// <summary>Whether the last race's fuel comes back as the next one begins, because the player left it before its end.</summary>
    public bool ComesBack { get; set; }

    /// <summary>Whether the player can claim free fuel.</summary>
    public bool Offer { get; set; }

    /// <summary>Whether there is a special offer for fuel.</summary>
    public bool SpecialOffer { get; set; }
}
