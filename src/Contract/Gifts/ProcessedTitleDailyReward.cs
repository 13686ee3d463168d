namespace Duneshift.Contract;

/// <summary>The total contents of a reward.</summary>
internal sealed class ProcessedTitleDailyReward
{
    public int EarnedCO { get; set; }

    public int EarnedDI { get; set; }

    public int EarnedFuel { get; set; }

    public List<string> EarnedItems { get; set; } = [];

    public int EarnedLimitlessFuelDurationMinutes { get; set; }

    /// <summary>False if there is no reward of that type. An unknown currency is ignored.</summary>
    public bool Add(string? type, string? code, int amount, string? itemId)
    {
        switch (type)
        {
            case "Currency":
                if (code == Currency.Coins) EarnedCO += amount;
                else if (code == Currency.Diamonds) EarnedDI += amount;
                return true;
            case "Fuel":
                EarnedFuel += amount;
                return true;
            case "Item":
                EarnedItems.Add(itemId ?? "");
                return true;
            case "LimitlessFuelDurationMinutes":
                EarnedLimitlessFuelDurationMinutes += amount;
                return true;
            default:
                return false;
        }
    }
}
