namespace Duneshift.Game.Store;

/// <summary>An amount of one currency.</summary>
public sealed class VCPrice
{
    public string CCode { get; set; } = "CO";

    public int Amount { get; set; } = 100;
}
