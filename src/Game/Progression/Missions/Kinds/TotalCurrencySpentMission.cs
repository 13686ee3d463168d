/*
 * Reads the career's spending in the currency that the mission names and compares it with the
 * goal, on loading and after each purchase.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Spend coins or diamonds, all purchases of the career together.</summary>
public sealed class TotalCurrencySpentMission : SimpleStatTrackingMission
{
    public int NeededAmount => Whole();

    public string? CurrencyCode => Text();

    public override string Title => CurrencyCode switch
    {
        Currency.Coins => Localization.Localize("ID_TotalCurrencySpentMission_CO_Title", GuiLocalize.CaseType.AllUpper),
        Currency.Diamonds => Localization.Localize("ID_TotalCurrencySpentMission_DI_Title", GuiLocalize.CaseType.AllUpper),
        _ => "error",
    };

    public override string Description =>
        Describe("Description", Marked(NeededAmount), Marked(Utility.LocalizeCurrencyType(CurrencyCode)));

    /// <summary>
    /// An unknown or missing currency counts as 0 spent, so a goal above 0 is never reached.
    /// </summary>
    public override int GetStatValue() => CurrencyCode switch
    {
        Currency.Coins => OnlineServicePF.CareerSpentCoins,
        Currency.Diamonds => OnlineServicePF.CareerSpentDiamonds,
        _ => 0,
    };

    public override int GetStatRequiredValue() => NeededAmount;

    /// <summary>
    /// The arguments are ignored because the career totals decide. They must already include this
    /// purchase, or it is noticed only at a later check.
    /// </summary>
    public override void OnCurrencySpent(string currencyCode, int amount) => CheckWinCondition();
}
