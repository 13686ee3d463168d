namespace Duneshift.Services.Players;

/// <summary>A tank as it is stored, with what only the services need to know of it.</summary>
internal sealed class FuelRecord : FuelModel
{
    /// <summary>When the free fuel was last taken, counted in days.</summary>
    public long OfferDay { get; set; }

    public long SpecialOfferUntil { get; set; }

    /// <summary>When better terms were last offered unasked, counted in days.</summary>
    public long SpecialOfferDay { get; set; }
}
