using System.Text.Json;

namespace Duneshift.Services;

/// <summary>How requests are read, and tables and stored records written.</summary>
internal static class ServiceJson
{
    public static JsonSerializerOptions Options { get; } = new(ContractJson.Options)
    {
        PropertyNameCaseInsensitive = true,
        // One part of a request must not contradict another.
        AllowDuplicateProperties = false,
    };

    public static string Write(object? value) => JsonSerializer.Serialize(value, Options);

    public static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options)
        ?? throw new JsonException($"null is no {typeof(T).Name}");
}
