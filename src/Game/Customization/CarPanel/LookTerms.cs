using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Customization;

/// <summary>How a kind of look is spoken of: to the player, and in reports.</summary>
/// <param name="Title">The key of its name.</param>
/// <param name="Purchase">The key of what the key says that buys it.</param>
/// <param name="Question">The key of the question whether the player wants it, with the price.</param>
/// <param name="Names">What the keys of all single names begin with.</param>
/// <param name="Category">Its shelf in the shop's reports.</param>
/// <param name="Spent">What coins are spent on.</param>
public sealed record LookTerms(string Title, string Purchase, string Question, string Names, ShopCategory Category, EconomyCurrencySpent Spent);
