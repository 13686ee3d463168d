/*
 * Stores a Vector2 in tables as an array of two numbers, by way of a float array with the same
 * options; null or another count of elements throws a JsonException.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Duneshift.Engine.Packs;

internal sealed class Vector2Json : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        JsonSerializer.Deserialize<float[]>(ref reader, options) is [var x, var y]
            ? new Vector2(x, y)
            : throw new JsonException("Two numbers are expected.");

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, (float[])[value.X, value.Y], options);
}
