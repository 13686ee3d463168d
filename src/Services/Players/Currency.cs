namespace Duneshift.Services.Players;

internal static class Currency
{
    public const string Coins = "CO";

    public const string Diamonds = "DI";
}
