/*
 * Adds the amounts spent in the required currency to the stored count; other currencies are
 * ignored.
 */
namespace Duneshift.Game.Progression;

/// <summary>Spend coins or diamonds from now on.</summary>
public sealed class SpendCurrencyMission : SimpleEventRunCountTrackingMission
{
    public int NeededAmount => Whole();

    public string? CurrencyCode => Text();

    public override string Description =>
        Describe("Description", Marked(NeededAmount), Marked(Utility.LocalizeCurrencyType(CurrencyCode)));

    public override int GetRequiredEventRunCount() => NeededAmount;

    public override void OnCurrencySpent(string currencyCode, int amount)
    {
        // With 450 of 500 counted, spending 100 gives 550 / 500, which the base class limits to 1.
        if (currencyCode == CurrencyCode) EventRunCount += amount;
    }
}
