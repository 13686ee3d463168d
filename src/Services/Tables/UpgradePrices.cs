using System.Globalization;
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>
/// How an upgrade's price grows with the levels that the car has. Clients reckon in the same single-precision steps, or the
/// price that the player saw would be a coin off.
/// </summary>
internal sealed class UpgradePrices(JsonNode settings)
{
    private readonly float m_Growth = Factor(settings, "S_UPGRADEPRICEINTEREST");

    private readonly Dictionary<Upgrade, float> m_Factors = new()
    {
        [Upgrade.Speed] = 1,
        [Upgrade.Handling] = Factor(settings, "S_UPGRADEPRICEINTERESTH"),
        [Upgrade.Braking] = Factor(settings, "S_UPGRADEPRICEINTERESTB"),
        [Upgrade.Nitro] = Factor(settings, "S_UPGRADEPRICEINTERESTN"),
        [Upgrade.Acceleration] = Factor(settings, "S_UPGRADEPRICEINTERESTA"),
    };

    /// <param name="first">What the first level costs before the upgrade's own factor.</param>
    /// <param name="level">What the car has.</param>
    public int Next(Upgrade upgrade, int first, int level) => (int)(m_Factors[upgrade] * (first + (int)(m_Growth * level * first)));

    private static float Factor(JsonNode settings, string key) => float.Parse(settings[key]!.ToString(), CultureInfo.InvariantCulture);
}
