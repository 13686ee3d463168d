using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A piece of the driver's gear. Its content is only loaded when it is used, since most pieces are never worn.</summary>
/// <param name="pack">The pack that holds it.</param>
/// <param name="name">The name of its model and its picture in the pack.</param>
public sealed class CustomizationInfo(Pack pack, string name)
{
    /// <summary>Unique within its kind. Used for the pieces that the player owns and wears.</summary>
    public int Id { get; init; }

    public SceneObject? HelmetPrefab => IsHelmet ? pack.Model(name) : null;

    /// <summary>The material of suits and gloves.</summary>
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
