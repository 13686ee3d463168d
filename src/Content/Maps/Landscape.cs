using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Maps.Landscapes;
using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Maps.Plants;
using Duneshift.Content.Maps.Skies;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps;

/// <summary>The character of one map: its ground, plants, buildings and light.</summary>
internal abstract class Landscape
{
    /// <summary>How much of the light from behind grass lets through, 0 to 1. All of it would make it glow above a dark meadow.</summary>
    protected const float GrassTranslucence = 0.4f;

    private readonly List<(Material Material, bool IsBare)> m_Plants = [];

    protected Landscape(MapFigures figures, MaterialShelf materials)
    {
        (Figures, Materials) = (figures, materials);
        AddSkies();
        materials.Add("Road", "Road", DressRoad);
        materials.Add("Ground", "Ground", DressGround);
        materials.Add("Furniture", "Furniture", (material, season) => material.Set("Snow", Snow(season)));
        materials.Add("Steel", "Furniture", (material, season) =>
            material.Set("Metal", 0.15f).Set("Roughness", 0.6f).Set("Snow", Snow(season) * 0.8f));
        materials.Add("Buildings", "Facade", (material, season) => material.Set("Snow", Snow(season)));
        materials.Add("Lamps", "Lamp", (_, _) => { });
        materials.Add("Neon", "Neon", (_, _) => { });
    }

    /// <summary>Base names of the materials that glow at night.</summary>
    public virtual string[] GlowingMaterials => ["Buildings", "Lamps", "Neon"];

    protected MapFigures Figures { get; }

    protected MaterialShelf Materials { get; }

    protected Nursery Nursery { get; } = new();

    public static Landscape Of(MapFigures figures, MaterialShelf materials) => figures.Landscape switch
    {
        "countryside" => new Countryside(figures, materials),
        "coast" => new Coast(figures, materials),
        "desert" => new Desert(figures, materials),
        "city" => new City(figures, materials),
        _ => throw new InvalidOperationException($"Nobody knows how a {figures.Landscape} looks."),
    };

    /// <summary>Height of the ground. The road is at 0, and stages must join without a step.</summary>
    public abstract float Height(float x, float z, int stage);

    /// <summary>Ground below this height is left out, since deep water hides it.</summary>
    public virtual float Lowest => float.NegativeInfinity;

    /// <summary>Openness to the sky, how bare the soil is, and how far fields are tilled.</summary>
    public virtual Vector4 Soil(float x, float z, int stage) => new(1, Smooth(9.5f, 7.5f, MathF.Abs(x)), 0, 0);

    /// <summary>How much of the sky is hidden above the road, and how much lamps compensate for it, each 0 to 1.</summary>
    public virtual (float Hidden, float Lit) Cover(float z, int stage) => (0, 0);

    /// <summary>Fills a stage; its number counts from 0.</summary>
    public void Furnish(StageBuilder stage, int number)
    {
        RoadLayer.Lay(stage, z => Cover(z, number));
        Terrain.Spread(stage, this, number);
        Decorate(new Site(stage, this, number));
    }

    protected abstract void Decorate(Site site);

    protected abstract void DressGround(Material material, Season season);

    protected virtual void DressRoad(Material material, Season season)
    {
        var border = Enumerable.Range(0, Figures.Lanes.Length - 1)
            .Where(lane => Figures.LaneDirections[lane] != Figures.LaneDirections[lane + 1]).ToArray();
        var width = Figures.Lanes[1] - Figures.Lanes[0];
        material
            .Set("AsphaltMap", SurfacePictures.Asphalt)
            .Set("Lanes", new Vector4(width, width * Figures.Lanes.Length / 2,
                border.Length == 0 ? 0 : Figures.Lanes[border[0]] + width / 2, border.Length))
            .Set("Snow", Snow(season));
    }

    protected void AddShops() =>
        Materials.Add("Shops", "Shop", (material, _) => material.Set("ColorMap", ShopFronts.Picture));

    protected void AddPlants(string name, Season? bareIn, Action<Material, Season> dress) =>
        Materials.Add(name, "Foliage", (material, season) =>
        {
            (material.Blend, material.TwoSided) = (BlendMode.Cutout, true);
            material.Set("Snow", Snow(season) * 0.7f).Set("Frost", bareIn == null ? 0 : 1);
            dress(material, season);
            m_Plants.Add((material, season == bareIn));
        });

    /// <summary>Gives the plants' pictures to the materials, after all trees were made.</summary>
    protected void FinishPlants()
    {
        foreach (var (material, isBare) in m_Plants) material.Set("PlantMap", isBare ? Nursery.Bare : Nursery.Green);
    }

    protected static float Snow(Season season) => season == Season.Winter ? 1 : 0;

    protected static float Smooth(float from, float to, float value) => Maths.Smooth(Maths.InverseLerp(from, to, value));

    /// <summary>A wave along the road with a whole number of periods in a stage, so that stages join.</summary>
    protected static float Wave(float z, int times, float shift = 0) =>
        MathF.Sin(z / StageBuilder.Length * MathF.Tau * times + shift);

    /// <summary>A linear color, given in hundredths.</summary>
    protected static Vector4 Color(float red, float green, float blue) => new Vector4(red, green, blue, 100) / 100;

    protected static Vector4 Color(Season season, (float, float, float) summer, (float, float, float) autumn,
        (float, float, float) winter)
    {
        var (red, green, blue) = season switch { Season.Summer => summer, Season.Autumn => autumn, _ => winter };
        return Color(red, green, blue);
    }

    private void AddSkies()
    {
        foreach (var time in Enum.GetValues<DayTime>())
            foreach (var weather in Enum.GetValues<SkyWeather>())
                Materials.Add($"Sky{time}{(weather == SkyWeather.Clear ? "" : weather)}", SkyMaterial.Shader,
                    (material, season) =>
                    SkyMaterial.Write(material, SkyTable.Of(Figures.Landscape, season, time, weather)));
    }
}
