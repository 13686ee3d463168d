using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Customization;

/// <summary>The texts and report categories for a kind of look.</summary>
/// <param name="Title">The key of its title.</param>
/// <param name="Purchase">The key of the text on the button that buys it.</param>
/// <param name="Question">The key of the question before a purchase, which names the price.</param>
/// <param name="Names">The prefix of the keys for the names of single looks.</param>
/// <param name="Category">Its category in the reports about the shop.</param>
/// <param name="Spent">Its category in the reports about spent coins.</param>
public sealed record LookTerms(string Title, string Purchase, string Question, string Names, ShopCategory Category, EconomyCurrencySpent Spent);
