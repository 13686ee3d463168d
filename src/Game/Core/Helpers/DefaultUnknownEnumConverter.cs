using System.Text.Json;
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.Helpers;

/// <summary>
/// Writes an enumeration by name, and reads a name that this version does not know as the default, so that a table made
/// for a later version still loads.
/// </summary>
public sealed class DefaultUnknownEnumConverter<T>(T defaultValue) : JsonConverter<T> where T : struct, Enum
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out var number))
            return (T)Enum.ToObject(typeof(T), number);
        if (reader.TokenType == JsonTokenType.String) return Parse(reader.GetString());
        reader.Skip();
        return defaultValue;
    }

    public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Parse(reader.GetString());

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToString());

    public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.ToString());

    private T Parse(string? name) => Enum.TryParse<T>(name, ignoreCase: true, out var value) ? value : defaultValue;
}
