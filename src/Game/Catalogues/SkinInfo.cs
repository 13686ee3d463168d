using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Catalogues;

/// <summary>A design for a car's body.</summary>
public sealed class SkinInfo
{
    public string Name { get; set; } = "";

    /// <summary>Comma-separated car names. "*" stands for all cars, and "!" before a name excludes that car.</summary>
    public string Filter { get; set; } = "";

    public bool DefineIcon { get; set; }

    /// <summary>Whether it covers the whole body.</summary>
    public bool HidesPaint { get; set; }

    [JsonIgnore]
    public Texture? Icon => Picture($"{Name}-icon") ?? Texture;

    [JsonIgnore]
    public Texture? Texture => Picture(Name);

    public Vector2 Tile { get; set; } = Vector2.One;

    public Vector2 Offset { get; set; }

    /// <summary>The cars that can have it.</summary>
    [JsonIgnore]
    public List<string> Filtered { get; } = [];

    private static Texture? Picture(string name) =>
        PackLibrary.Load("skins") is { } skins && skins.Has($"{name}.png") ? skins.Texture(name) : null;
}
