/*
 * Pairs an amount with a currency code and treats every code other than that of diamonds as coins.
 */
namespace Duneshift.Game.Store;

/// <summary>An amount of one currency.</summary>
public sealed class VCPrice
{
    public string CCode { get; set; } = Currency.Coins;

    public int Amount { get; set; } = 100;

    public bool IsInDiamonds => CCode == Currency.Diamonds;

    public int Coins => IsInDiamonds ? 0 : Amount;

    public int Diamonds => IsInDiamonds ? Amount : 0;
}
