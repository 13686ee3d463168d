/*
 * Finds the traffic spacing for a density, falling back to defaults.
 */
namespace Duneshift.Game.Core.Configuration;

public sealed class TrafficDensitySettings
{
    public Dictionary<TrafficDensity, TrafficDensitySetting>? Settings { get; set; } = new()
    {
        [TrafficDensity.Low] = new(),
        [TrafficDensity.Moderate] = new(),
        [TrafficDensity.High] = new(),
    };

    /// <summary>
    /// A null dictionary, missing key or null entry gives a new object, so changes to it aren't
    /// kept.
    /// </summary>
    public TrafficDensitySetting GetDensity(TrafficDensity density) => Settings?.GetValueOrDefault(density) ?? new();
}
