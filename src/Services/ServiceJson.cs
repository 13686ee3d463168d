using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Duneshift.Services;

/// <summary>How requests, replies and stored records are written.</summary>
internal static class ServiceJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new JsonStringEnumConverter() },
    };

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
