using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Engine.Scenes;

/// <summary>
/// Placeholder for a component whose class isn't available where the model is built. It holds the name and data for the pack file;
/// loading the pack creates the real component.
/// </summary>
public sealed class Described : Component
{
    public string Type { get; set; } = "";

    public JsonObject Data { get; set; } = [];
}

public static class DescribedExtensions
{
    private static readonly JsonSerializerOptions m_Options = new() { IncludeFields = true };

    /// <summary>
    /// Adds a component of the game by name, with its fields. A reference to an object is written as its path in the model.
    /// </summary>
    public static SceneObject Describe(this SceneObject place, string type, object? data = null)
    {
        var json = data as JsonObject ?? (data == null ? [] : JsonSerializer.SerializeToNode(data, m_Options)!.AsObject());
        place.Add<Described>(described => (described.Type, described.Data) = (type, json));
        return place;
    }
}
