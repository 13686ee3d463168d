namespace Duneshift.Content.Maps;

/// <summary>The character of one map: its ground, plants, buildings and light.</summary>
internal abstract class Landscape(MapFigures figures, MaterialShelf materials)
{
    protected MapFigures Figures { get; } = figures;

    protected MaterialShelf Materials { get; } = materials;

    /// <summary>Base names of the materials that glow at night.</summary>
    public virtual string[] GlowingMaterials => [];

    public static Landscape Of(MapFigures figures, MaterialShelf materials) => new Countryside(figures, materials);

    /// <summary>Fills a stage; its number counts from 0.</summary>
    public abstract void Furnish(StageBuilder stage, int number);
}
