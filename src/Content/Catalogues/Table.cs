using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Content.Building;

namespace Duneshift.Content.Catalogues;

/// <summary>The tables that designers tune, as they stand in this folder.</summary>
internal static class Table
{
    private static readonly JsonDocumentOptions m_Options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    public static JsonNode Read(string file) =>
        JsonNode.Parse(File.ReadAllText(SourceFolder.Path($"Catalogues/{file}")), documentOptions: m_Options)!;
}
