namespace Duneshift.Services.Tables;

/// <summary>A horn, an avatar, a pack or a piece of the driver's gear.</summary>
/// <param name="CCode">The currency of its price.</param>
/// <param name="RewardedAdCost">Adverts to watch instead of paying; 0 when it is sold for money only.</param>
internal sealed record ExpressionRow(int Id, int Cost, string CCode, int RewardedAdCost, int RequiredLevel);
