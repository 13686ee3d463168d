namespace Duneshift.Services.Players;

/// <summary>What a reward brought a player, by the names that clients know.</summary>
internal sealed class Earned
{
    public int EarnedCO { get; set; }

    public int EarnedDI { get; set; }

    public int EarnedFuel { get; set; }

    public List<string> EarnedItems { get; } = [];

    public int EarnedLimitlessFuelDurationMinutes { get; set; }
}
