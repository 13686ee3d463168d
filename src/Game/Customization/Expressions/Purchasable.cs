namespace Duneshift.Game.Customization;

/// <summary>An item on sale, such as a horn or an avatar.</summary>
public sealed class Purchasable
{
    public int Id;

    public int Cost;

    public string? CCode;

    /// <summary>The key of its title.</summary>
    public string? Name;

    public int Tier;

    /// <summary>How many adverts unlock it; 0 if it is only sold for money.</summary>
    public int RewardedAdCost;

    /// <summary>The player's level from which it is sold.</summary>
    public int RequiredLevel;
}
