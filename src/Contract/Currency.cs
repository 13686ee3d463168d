namespace Duneshift.Contract;

/// <summary>By these codes games, services and catalogues know the player's two kinds of money.</summary>
internal static class Currency
{
    public const string Coins = "CO";
    public const string Diamonds = "DI";
}
