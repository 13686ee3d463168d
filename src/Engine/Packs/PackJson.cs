using System.Text.Json;
using System.Text.Json.Serialization;

namespace Duneshift.Engine.Packs;

/// <summary>The format of tables: enum values as names, colors as "#RRGGBB", comments allowed.</summary>
public static class PackJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new EnumJson(), new ColorJson(), new Vector2Json() },
    };
}
