using System.Text.Json.Nodes;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>Records of a player, stored as a whole under their names.</summary>
internal sealed class Documents(Database data, string account)
{
    /// <summary>Results refer to these by their start time, so it must not change.</summary>
    private static readonly string[] m_KnownByMoment = ["RaceStarts", "OpenBet"];

    public T? Read<T>(string name) where T : class =>
        Text(name) is { } json ? ServiceJson.Read<T>(json) : null;

    public string? Text(string name) =>
        data.Value<string>("SELECT value FROM documents WHERE account = $1 AND name = $2", account, name);

    public void Write(string name, object value) => WriteText(name, ServiceJson.Write(value));

    public void WriteText(string name, string text) => data.Run(
        """
        INSERT INTO documents (account, name, value) VALUES ($1, $2, $3)
        ON CONFLICT DO UPDATE SET value = excluded.value
        """,
        account, name, text);

    public void Remove(string name) => data.Run("DELETE FROM documents WHERE account = $1 AND name = $2", account, name);

    /// <summary>Corrects all times that were stored while the server's clock was ahead: they are set to now.</summary>
    /// <param name="ahead">The latest that the clock has shown, in epoch seconds.</param>
    public void BringBack(long ahead, long now)
    {
        var documents = data.Rows("SELECT name, value FROM documents WHERE account = $1", row => (Name: row.GetString(0), Json: row.GetString(1)), account);
        foreach (var (name, json) in documents.Where(document => !m_KnownByMoment.Contains(document.Name)))
        {
            var document = JsonNode.Parse(json);
            var moments = ValuesIn(document).Where(IsAhead).ToList();
            foreach (var moment in moments) moment.ReplaceWith(now);
            if (moments.Count > 0) WriteText(name, document!.ToJsonString(ServiceJson.Options));
        }

        // Only times are this large: no other number comes near the seconds since 1970.
        bool IsAhead(JsonValue value) => value.TryGetValue(out long moment) && moment > now && moment <= ahead;
    }

    private static IEnumerable<JsonValue> ValuesIn(JsonNode? node) => node switch
    {
        JsonObject values => values.SelectMany(value => ValuesIn(value.Value)),
        JsonArray values => values.SelectMany(ValuesIn),
        JsonValue value => [value],
        _ => [],
    };
}
