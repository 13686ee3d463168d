using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Game.Core.Helpers;

/// <summary>Reads single values of a reply. Numbers may also come as text, and a bad value doesn't affect the others.</summary>
public static class LenientJson
{
    /// <summary>The text, or any other value as JSON; null if there is none.</summary>
    public static string? AsText(this JsonNode? node) => node switch
    {
        null => null,
        JsonValue value when value.GetValueKind() == JsonValueKind.String => value.GetValue<string>(),
        _ => node.ToJsonString(),
    };

    public static int? AsInt(this JsonNode? node) => ParseInt(node.AsText());

    public static float? AsFloat(this JsonNode? node) => ParseFloat(node.AsText());

    public static int? ParseInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static float? ParseFloat(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : null;

    /// <summary>Reads a record, which may also be JSON within a text. Null if there is none or it can't be read.</summary>
    public static T? AsRecord<T>(this JsonNode? node) where T : class =>
        Utility.JsonConvertTryDeserializeObject<T>(node.AsText(), out var record) ? record : null;

    /// <summary>Parses a text; null if it isn't valid JSON.</summary>
    public static JsonNode? Parse(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            return JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
