using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Catalogues;

/// <summary>A piece of the driver's gear.</summary>
public sealed class CustomizationInfo
{
    /// <summary>Unique among its kind; what the player owns and wears is known by it.</summary>
    public int Id { get; set; }

    [JsonIgnore]
    public SceneObject? HelmetPrefab { get; set; }

    /// <summary>What suits and gloves are made of.</summary>
    [JsonIgnore]
    public Material? ContentMaterial { get; set; }

    [JsonIgnore]
    public Texture? Icon { get; set; }

    [JsonIgnore]
    public bool IsDefault { get; set; }

    [JsonIgnore]
    public bool LoadedByRuntimeAsset { get; set; }

    public CustomizationInfo Clone()
    {
        var copy = (CustomizationInfo)MemberwiseClone();
        copy.IsDefault = false;
        return copy;
    }
}
