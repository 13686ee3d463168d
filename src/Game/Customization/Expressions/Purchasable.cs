namespace Duneshift.Game.Customization;

/// <summary>A horn, an avatar or the like on sale.</summary>
public sealed class Purchasable
{
    public int Id;

    public int Cost;

    public string? CCode;

    /// <summary>The key of its title.</summary>
    public string? Name;

    public int Tier;

    /// <summary>Adverts that unlock it; 0 when it is sold for money only.</summary>
    public int RewardedAdCost;

    /// <summary>The player's level from which on it is sold.</summary>
    public int RequiredLevel;
}
