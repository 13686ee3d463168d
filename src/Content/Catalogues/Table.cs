using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Catalogues;

/// <summary>Reads the tables of the game's design from the content's sources.</summary>
internal static class Table
{
    private static readonly JsonDocumentOptions m_Options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    /// <param name="source">Such as "Catalogues/maps.json"; see <see cref="SourceFolder.Path"/>.</param>
    public static JsonNode Read(string source) => JsonNode.Parse(File.ReadAllText(SourceFolder.Path(source)), documentOptions: m_Options)!;

    /// <summary>One of the table's lists.</summary>
    public static T[] Read<T>(string source, string list) => Read(source)[list].Deserialize<T[]>(PackJson.Options)!;
}
