using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Services;

/// <summary>How requests are read, and tables and stored records written.</summary>
internal static class ServiceJson
{
    public static JsonSerializerOptions Options { get; } = new(ContractJson.Options) { PropertyNameCaseInsensitive = true };

    public static string Write(object? value) => JsonSerializer.Serialize(value, Options);

    /// <summary>Adds an object's values to those of a written one.</summary>
    public static string Join(string json, object more)
    {
        var joined = Read<JsonObject>(json);
        foreach (var (name, value) in JsonSerializer.SerializeToNode(more, Options)!.AsObject()) joined[name] = value?.DeepClone();
        return joined.ToJsonString(Options);
    }

    public static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options)
        ?? throw new JsonException($"null is no {typeof(T).Name}");
}
