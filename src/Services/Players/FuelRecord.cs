using System.Text.Json.Serialization;

namespace Duneshift.Services.Players;

/// <summary>A tank as it is stored and told; times are epoch seconds.</summary>
internal sealed class FuelRecord
{
    [JsonPropertyName("Fuel")]
    public int Units { get; set; }

    [JsonPropertyName("FuelCapacity")]
    public int Capacity { get; set; }

    /// <summary>From here the next unit is counted.</summary>
    [JsonPropertyName("FuelTime")]
    public long CountedFrom { get; set; }

    public long LimitlessExpireTime { get; set; }

    /// <summary>Only told to a race that begins: any later word of it could be taken for the next one's start.</summary>
    public long? StartRaceTime { get; set; }

    /// <summary>Free fuel waits for the player.</summary>
    public bool Offer { get; set; }

    /// <summary>When it was last taken, counted in days.</summary>
    public long OfferDay { get; set; }

    /// <summary>Better terms for more fuel stand for a while.</summary>
    public bool SpecialOffer { get; set; }

    public long SpecialOfferUntil { get; set; }

    /// <summary>When they were last offered unasked, counted in days.</summary>
    public long SpecialOfferDay { get; set; }
}
