namespace Duneshift.Contract;

/// <summary>The codes of the player's two currencies in games, services and catalogues.</summary>
internal static class Currency
{
    public const string Coins = "CO";
    public const string Diamonds = "DI";
}
