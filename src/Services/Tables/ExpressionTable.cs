using System.Text.Json;
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>All that players can show themselves with, as the shops sell it.</summary>
internal sealed class ExpressionTable(JsonObject shop)
{
    private readonly Dictionary<string, ExpressionRow[]> m_Rows =
        Categories.ToDictionary(category => category, category => Read<ExpressionRow[]>(shop, category) ?? []);

    private readonly Dictionary<int, int[]> m_Chats = Read<Dictionary<int, int[]>>(shop, "ChatPackContents") ?? [];
    private readonly Dictionary<int, int[]> m_Emojis = Read<Dictionary<int, int[]>>(shop, "EmojiPackContents") ?? [];

    public static string[] Categories { get; } = ["ChatPacks", "EmojiPacks", "Horns", "Avatars", "Gloves", "Helmets", "Suits"];

    /// <summary>What has this number in the category; the request is refused when there is none.</summary>
    public ExpressionRow Find(string? category, int id) =>
        m_Rows.GetValueOrDefault(category ?? "")?.FirstOrDefault(row => row.Id == id)
        ?? throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no {id} among \"{category}\"");

    /// <summary>The numbers of all there is in a category.</summary>
    public IReadOnlyList<int> In(string category) => [.. m_Rows[category].Select(row => row.Id)];

    public int[] ChatsIn(int pack) => m_Chats.GetValueOrDefault(pack) ?? [];

    public int[] EmojisIn(int pack) => m_Emojis.GetValueOrDefault(pack) ?? [];

    private static T? Read<T>(JsonObject shop, string name) => shop[name].Deserialize<T>(ServiceJson.Options);
}
