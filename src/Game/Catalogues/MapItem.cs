using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>
/// A map of the catalogue. Entries are never changed, only replaced by changed copies, so references to old ones stay valid.
/// </summary>
public sealed class MapItem
{
    /// <summary>The map's key. In lower case, it is the name of the map's pack.</summary>
    public string Name { get; set; } = "";

    /// <summary>The name for developers. Players see <see cref="GetRoadName"/>.</summary>
    public string Title { get; set; } = "";

    /// <summary>
    /// The map's model with its <see cref="Maps.Map"/>; null until its pack was downloaded. Loading it takes a moment, so it is
    /// only used for races.
    /// </summary>
    [JsonIgnore]
    public SceneObject? Prefab => (PackLibrary.IsShipped(PackName) ? PackLibrary.Load(PackName) : Delivered.OrNone())?.Model(Name);

    /// <summary>The pack of a map that did not come with the game.</summary>
    [JsonIgnore]
    public Pack? Delivered { get; set; }

    /// <summary>Pictures for the menus, by <see cref="DayStatus"/>.</summary>
    [JsonIgnore]
    public List<Texture> Icons => [.. Enum.GetValues<DayStatus>().Select(time => GetView(Season.Summer, time)).OfType<Texture>()];

    public string GetRoadName(GuiLocalize.CaseType caseType = GuiLocalize.CaseType.None) => Localization.Localize($"ID_Road_{Name}", caseType);

    /// <summary>The road as a race shows it. Only the challenges' rain and snow have pictures; else it is the road in clear weather.</summary>
    public Texture? GetView(Season season, DayStatus time, Weather weather = Weather.Clear)
    {
        if (PackLibrary.Load($"mapicons_{season}") is not { } pictures) return null;
        var name = $"{Name}_{time}";
        return pictures.Texture(pictures.Has($"{name}_{weather}.png") ? $"{name}_{weather}" : name);
    }

    /// <summary>The player's level that unlocks the map.</summary>
    public int RequiredLevel { get; set; }

    /// <summary>Factor for the points for distance and overtaking.</summary>
    public float ScoreFactor { get; set; } = 1;

    /// <summary>The cameras' view distance in metres, except at the lowest quality.</summary>
    public int AndroidFarClip { get; set; } = 200;

    /// <summary>For each lane, 1 for traffic in the player's direction and -1 for oncoming traffic.</summary>
    public List<int> LaneDirections { get; set; } = [1, 1, 1, 1];

    [JsonIgnore]
    public bool LoadedByRuntimeAsset { get; set; }

    /// <summary>The chances of winter, autumn and summer. The factors apply to the chances of the weather.</summary>
    public ProbabilityItemModel SeasonProbs { get; set; } = new();

    /// <summary>The chances of night, evening and day.</summary>
    public ProbabilityItemModel TimesOfDayProbs { get; set; } = new();

    /// <summary>The chances of rain and snow for each stage.</summary>
    public List<ProbabilityItemModel> WeatherConditionProbs { get; set; } = [];

    [JsonIgnore]
    public bool Ready => PackLibrary.IsShipped(PackName) || Delivered.Exists();

    /// <summary>The size of the map's pack in bytes.</summary>
    [JsonIgnore]
    public long Bytes => PackLibrary.SizeOf(PackName);

    /// <summary>The progress of its download, 0 to 1; null if it isn't being downloaded.</summary>
    [JsonIgnore]
    public float? Progress => AssetManager.ProgressOf(PackName);

    internal string PackName => Name.ToLowerInvariant();

    public MapItem Clone() => (MapItem)MemberwiseClone();
}
