namespace Duneshift.Contract;

/// <summary>The changes to a car, or the offer that a token redeems.</summary>
internal sealed record ItemData
{
    /// <summary>The paint's name.</summary>
    public string? COLOR { get; set; }

    public string? SKIN { get; set; }

    public int? UP_SPEED { get; set; }

    public int? UP_HANDLING { get; set; }

    public int? UP_BRAKE { get; set; }

    public int? UP_NITRO { get; set; }

    public int? UP_ACCELERATION { get; set; }

    public string? OFFER { get; set; }
}
