using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>A road with its scenery: lanes and limits, templates of the stages, skies, and materials for each season.</summary>
public sealed partial class Map : Component
{
    private readonly Dictionary<string, Material> m_Materials = [];
    private readonly List<SceneObject> m_LightParents = [];

    /// <summary>In road order; each carries a <see cref="MapStage"/>.</summary>
    public SceneObject[] StagePrefabs { get; set; } = [];

    public GameObjectOffset[] MovingWithUserCarPrefabs { get; set; } = [];

    public Material? Skybox { get; set; }

    public Material? SkyboxEvening { get; set; }

    public Material? SkyboxNight { get; set; }

    public MapSeasonSettings SeasonSettings { get; set; } = new();

    /// <summary>Every seasonal variant, found by its name.</summary>
    public List<Material> Materials { get; set; } = [];

    /// <summary>Those that glow at night.</summary>
    public List<Material> EmissionMaterials { get; set; } = [];

    /// <summary>The edges of the road, between which cars are kept.</summary>
    public float LimitLeft { get; set; }

    public float LimitRight { get; set; }

    /// <summary>The middle of each lane.</summary>
    public List<float> Lanes { get; set; } = [];

    /// <summary>Negative for a lane with oncoming traffic.</summary>
    public List<int> LaneDirections { get; set; } = [1, 1, 1, 1];

    /// <summary>
    /// The position across the road at which a car restarts after a crash: the middle of the road, or of its own side if there is
    /// oncoming traffic.
    /// </summary>
    public float PlaceOfReturn
    {
        get
        {
            var own = Lanes.Where((_, lane) => LaneDirections[lane] > 0).DefaultIfEmpty().ToArray();
            return Math.Clamp(0, own.Min(), own.Max());
        }
    }

    public Material? GetMaterial(string name) => m_Materials.GetValueOrDefault(name);

    public List<string> GetSeasonalEmissiveMaterials(Season season) =>
        [.. EmissionMaterials.Where(material => material != null).Select(material =>
            Utility.GetMaterialSeasonalName(material.Name, season))];

    protected override void OnCreated()
    {
        for (var i = 0; i < Materials.Count; i++)
        {
            if (Materials[i] is not { } material) Log.Error($"Empty Material at index {i} in Map!");
            else if (!m_Materials.TryAdd(material.Name, material))
                Log.Error($"Material name already exists in Map! : {material.Name}");
        }

        foreach (var season in SeasonSettings.Seasons)
            foreach (var setting in season.DaylightSettings)
                if (setting.LightsParent.Exists()) m_LightParents.Add(setting.LightsParent);
    }
}
