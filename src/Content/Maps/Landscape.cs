using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Maps.Ground;
using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Maps.Plants;
using Duneshift.Content.Maps.Skies;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps;

/// <summary>The character of one map: its ground, plants, buildings and light.</summary>
internal abstract class Landscape
{
    protected Landscape(MapFigures figures, MaterialShelf materials)
    {
        (Figures, Materials) = (figures, materials);
        AddSkies();
        materials.Add("Road", "Road", DressRoad);
        materials.Add("Ground", "Ground", DressGround);
        materials.Add("Furniture", "Furniture", (material, season) => material.Set("Snow", season == Season.Winter ? 1 : 0));
        materials.Add("Steel", "Furniture", (material, season) =>
            material.Set("Metal", 0.45f).Set("Roughness", 0.55f).Set("Snow", season == Season.Winter ? 0.8f : 0));
    }

    /// <summary>Base names of the materials that glow at night.</summary>
    public virtual string[] GlowingMaterials => [];

    protected MapFigures Figures { get; }

    protected MaterialShelf Materials { get; }

    protected Nursery Nursery { get; } = new();

    public static Landscape Of(MapFigures figures, MaterialShelf materials) => new Countryside(figures, materials);

    /// <summary>Height of the ground; the road lies at 0 and stages meet without a step.</summary>
    public abstract float Height(float x, float z, int stage);

    /// <summary>Openness to the sky, how bare the soil is, and how far fields are tilled.</summary>
    public virtual Vector4 Soil(float x, float z, int stage) => new(1, Smooth(9.5f, 7.5f, MathF.Abs(x)), 0, 0);

    /// <summary>Fills a stage; its number counts from 0.</summary>
    public void Furnish(StageBuilder stage, int number)
    {
        RoadLayer.Lay(stage);
        Terrain.Spread(stage, this, number);
        Decorate(stage, number, new Dice(number * 7919 + Figures.Name[^1]));
    }

    protected abstract void Decorate(StageBuilder stage, int number, Dice dice);

    protected abstract void DressGround(Material material, Season season);

    protected virtual void DressRoad(Material material, Season season)
    {
        var border = Enumerable.Range(0, Figures.Lanes.Length - 1)
            .Where(lane => Figures.LaneDirections[lane] != Figures.LaneDirections[lane + 1]).ToArray();
        var width = Figures.Lanes[1] - Figures.Lanes[0];
        material
            .Set("AsphaltMap", SurfacePictures.Asphalt)
            .Set("Lanes", new Vector4(width, width * Figures.Lanes.Length / 2, border.Length == 0 ? 0 : Figures.Lanes[border[0]] + width / 2, border.Length))
            .Set("Snow", season == Season.Winter ? 1 : 0)
            .Set("FallenLeaves", season == Season.Autumn ? 1 : 0);
    }

    protected void AddPlants(string name, Season? bareIn, Action<Material, Season> dress) =>
        Materials.Add(name, "Foliage", (material, season) =>
        {
            material.Blend = BlendMode.Cutout;
            material.TwoSided = true;
            material.Set("Snow", season == Season.Winter ? 0.7f : 0);
            dress(material, season);
            m_Plants.Add((material, season == bareIn));
        });

    /// <summary>Hands out the plants' pictures once all trees are grown.</summary>
    protected void FinishPlants()
    {
        foreach (var (material, isBare) in m_Plants) material.Set("PlantMap", isBare ? Nursery.Bare : Nursery.Green);
    }

    protected static float Smooth(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A wave along the road that fits into a stage a whole number of times.</summary>
    protected static float Wave(float z, int times, float shift = 0) => MathF.Sin(z / StageBuilder.Length * MathF.Tau * times + shift);

    private readonly List<(Material Material, bool IsBare)> m_Plants = [];

    private void AddSkies()
    {
        foreach (var time in Enum.GetValues<DayTime>())
        {
            Materials.Add($"Sky{time}", SkyMaterial.Shader, (material, season) => SkyMaterial.Write(material, SkyTable.Of(Figures.Landscape, season, time, isRainy: false)));
            Materials.Add($"Sky{time}Rainy", SkyMaterial.Shader, (material, season) => SkyMaterial.Write(material, SkyTable.Of(Figures.Landscape, season, time, isRainy: true)));
        }
    }
}
