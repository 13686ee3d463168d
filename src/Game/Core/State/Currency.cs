namespace Duneshift.Game.Core.State;

/// <summary>By these codes the services and the catalogues know the player's two kinds of money.</summary>
public static class Currency
{
    public const string Coins = "CO";
    public const string Diamonds = "DI";
}
