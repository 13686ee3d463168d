using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Engine.Scenes;

/// <summary>
/// Stands in a model for a component whose class its author does not know: the name and the data that the pack file
/// will carry. The game's own class takes its place when the pack is loaded.
/// </summary>
public sealed class Described : Component
{
    public string Type { get; set; } = "";

    public JsonObject Data { get; set; } = [];
}

public static class DescribedExtensions
{
    private static readonly JsonSerializerOptions m_Options = new() { IncludeFields = true };

    /// <summary>Adds a component of the game by name, with its fields; a reference to an object is its path in the model.</summary>
    public static SceneObject Describe(this SceneObject place, string type, object? data = null)
    {
        var json = data as JsonObject ?? (data == null ? [] : JsonSerializer.SerializeToNode(data, m_Options)!.AsObject());
        place.Add<Described>(described => (described.Type, described.Data) = (type, json));
        return place;
    }
}
