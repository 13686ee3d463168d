/*
 * Translates weather, season and time of day to and from the indices of the map catalogue, and
 * changes the look of materials and scene objects. The index methods are pure switches that must
 * agree with each other and with the catalogue's order, so a change to one pair member needs the
 * same change in the other.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Core.Helpers;

// The catalogue of maps lists chances in this order: winter, autumn, summer; night, evening, day; rain, snow.
public static partial class Utility
{
    public static readonly PropertyId ShaderEmissionMapId = "GlowMap";

    public static readonly PropertyId ShaderEmissionColorId = "Glow";

    public static readonly PropertyId ShaderEmissionIntensityId = "Intensity";

    public static readonly PropertyId OpacityId = "Opacity";

    /// <summary>
    /// Clear has no chance of its own in the catalogue: an index other than 0 or 1, even the -1 of
    /// GetWeightedRandomIndex, means clear.
    /// </summary>
    public static Weather IndexToWeather(int index) => index switch
    {
        0 => Weather.Rainy,
        1 => Weather.Snowy,
        _ => Weather.Clear,
    };

    public static int WeatherToIndex(Weather weather) => weather switch
    {
        Weather.Rainy => 0,
        Weather.Snowy => 1,
        _ => 2,
    };

    public static Season IndexToSeason(int index) => index switch
    {
        0 => Season.Winter,
        1 => Season.Autumn,
        _ => Season.Summer,
    };

    /// <summary>
    /// An undefined season gives -1, which IndexToSeason would turn into summer, so that round trip
    /// doesn't restore it.
    /// </summary>
    public static int SeasonToIndex(Season season) => season switch
    {
        Season.Summer => 2,
        Season.Autumn => 1,
        Season.Winter => 0,
        _ => -1,
    };

    public static DayStatus IndexToDayStatus(int index) => index switch
    {
        0 => DayStatus.Night,
        1 => DayStatus.Evening,
        _ => DayStatus.Day,
    };

    /// <summary>The name of a material's variant for a season: "Road_Summer" becomes "Road_Winter".</summary>
    public static string GetMaterialSeasonalName(string name, Season season) =>
        name.LastIndexOf('_') is var end and >= 0 ? $"{name[..end]}_{season}" : name;

    /// <summary>Switches a material's glow on or off.</summary>
    public static void SetMaterialEmission(Material material, bool on) => material.Switch("DARK", !on);

    /// <summary>
    /// Replaces the shader on every material slot of the renderers found.
    /// </summary>
    public static void SetSelfAndChildrenShader(SceneObject go, string shader)
    {
        foreach (var renderer in go.GetAllBelow<Renderer>())
            foreach (var material in renderer.Materials) material.Shader = shader;
    }

    public static void SetLayerWithChildren(SceneObject go, int layer) => go.SetLayerBelow(layer);
}
