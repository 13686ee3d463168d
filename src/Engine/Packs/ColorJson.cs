/*
 * Stores a Color in JSON as the text that ToHex gives and parses it back with TryParse, turning
 * text that does not parse into a JsonException.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Duneshift.Engine.Packs;

internal sealed class ColorJson : JsonConverter<Color>
{
    public override Color Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Color.TryParse(reader.GetString(), out var color) ? color : throw new JsonException($"'{reader.GetString()}' is no color.");

    public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToHex());
}
