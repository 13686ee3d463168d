using System.Text.Json;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>Records of a player, stored as a whole under their names.</summary>
internal sealed class Documents(Database data, string account)
{
    public T? Read<T>(string name) where T : class =>
        Text(name) is { } json ? ServiceJson.Read<T>(json) : null;

    public string? Text(string name) =>
        data.Value<string>("SELECT value FROM documents WHERE account = $1 AND name = $2", account, name);

    public void Write(string name, object value) => WriteText(name, ServiceJson.Write(value));

    public void WriteText(string name, string text)
    {
        var isUnreadable = data.Value<long>(
            $"""
            INSERT INTO documents (account, name, value) VALUES ($1, $2, $3)
            ON CONFLICT DO UPDATE SET value = excluded.value RETURNING {Database.IsUnreadable}
            """,
            account, name, text);
        // The whole database would seem damaged, and everybody would go back to its last copy.
        if (isUnreadable == 1) throw new JsonException($"{name} can't be read: {text}");
    }

    public void Remove(string name) => data.Run("DELETE FROM documents WHERE account = $1 AND name = $2", account, name);
}
