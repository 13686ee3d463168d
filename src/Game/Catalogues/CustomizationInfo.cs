using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A piece of the driver's gear, read when somebody looks at it: most of it is never worn.</summary>
/// <param name="pack">Where it lies.</param>
/// <param name="name">Of its model and its picture there.</param>
public sealed class CustomizationInfo(Pack pack, string name)
{
    /// <summary>Unique among its kind; what the player owns and wears is known by it.</summary>
    public int Id { get; init; }

    public SceneObject? HelmetPrefab => IsHelmet ? pack.Model(name) : null;

    /// <summary>What suits and gloves are made of.</summary>
    public Material? ContentMaterial => IsHelmet ? null : pack.Model(name).GetBelow<Renderer>()?.Materials.FirstOrDefault();

    public Texture? Icon => pack.Has($"{name}.png") ? pack.Texture(name) : null;

    public bool IsDefault { get; set; }

    public bool LoadedByRuntimeAsset { get; set; }

    private bool IsHelmet => name.StartsWith("Helmet", StringComparison.Ordinal);

    public CustomizationInfo Clone()
    {
        var copy = (CustomizationInfo)MemberwiseClone();
        copy.IsDefault = false;
        return copy;
    }
}
