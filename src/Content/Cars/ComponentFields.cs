/*
 * Merges two objects into one JSON object, where the second wins on equal names.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Content.Cars;

internal static class ComponentFields
{
    /// <summary>
    /// System.Text.Json skips public fields unless told otherwise.
    /// </summary>
    private static readonly JsonSerializerOptions m_Options = new() { IncludeFields = true };

    /// <summary>Merges data for one component that comes from several places.</summary>
    public static JsonObject With(this object fields, object more)
    {
        var all = JsonSerializer.SerializeToNode(fields, m_Options)!.AsObject();
        // A JSON node can have only one parent, so each value is cloned before it joins the
        // result.
        foreach (var (name, value) in JsonSerializer.SerializeToNode(more, m_Options)!.AsObject()) all[name] = value?.DeepClone();
        return all;
    }
}
