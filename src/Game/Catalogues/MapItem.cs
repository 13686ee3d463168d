using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A map of the catalogue. The entries are replaced by changed copies, never changed, so a holder keeps its own.</summary>
public sealed class MapItem
{
    /// <summary>The key, and in lower case the name of the map's pack.</summary>
    public string Name { get; set; } = "";

    /// <summary>The name for developers. Players see <see cref="GetRoadName"/>.</summary>
    public string Title { get; set; } = "";

    /// <summary>
    /// The map's model with its <see cref="Maps.Map"/>; nothing until its pack has arrived. Reading it takes a moment, so
    /// that waits for a race.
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

    public Texture? GetView(Season season, DayStatus time) => PackLibrary.Load($"mapicons_{season}")?.Texture($"{Name}_{time}");

    /// <summary>The player's level that opens the map.</summary>
    public int RequiredLevel { get; set; }

    /// <summary>Multiplies the points of distance and overtakes.</summary>
    public float ScoreFactor { get; set; } = 1;

    /// <summary>How far the cameras see, in metres, above the lowest quality.</summary>
    public int AndroidFarClip { get; set; } = 200;

    /// <summary>Lane by lane, 1 along the road and -1 against it.</summary>
    public List<int> LaneDirections { get; set; } = [1, 1, 1, 1];

    [JsonIgnore]
    public bool LoadedByRuntimeAsset { get; set; }

    /// <summary>Winter, autumn, summer; its factors change the chances of the weather.</summary>
    public ProbabilityItemModel SeasonProbs { get; set; } = new();

    /// <summary>Night, evening, day.</summary>
    public ProbabilityItemModel TimesOfDayProbs { get; set; } = new();

    /// <summary>Rain and snow, stage by stage.</summary>
    public List<ProbabilityItemModel> WeatherConditionProbs { get; set; } = [];

    [JsonIgnore]
    public bool Ready => PackLibrary.IsShipped(PackName) || Delivered.Exists();

    /// <summary>How much must come to the device before the map is ready.</summary>
    [JsonIgnore]
    public long Bytes => PackLibrary.SizeOf(PackName);

    /// <summary>How much of it has come, 0 to 1; nothing while it is not on its way.</summary>
    [JsonIgnore]
    public float? Progress => AssetManager.ProgressOf(PackName);

    internal string PackName => Name.ToLowerInvariant();

    public MapItem Clone() => (MapItem)MemberwiseClone();
}
