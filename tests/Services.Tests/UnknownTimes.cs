/*
 * Searches a database for numbers close to now that StoredTimes doesn't explain, and returns the
 * names of their places. InColumns looks at integer columns and InDocuments at numbers inside
 * stored JSON, both through Rows. TestServices calls it after stopping the services, with the time
 * of the test's clock, and fails the test if any name comes back.
 */
using System.Text.Json.Nodes;
using Duneshift.Services.Storage;
using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Tests;

/// <summary>
/// Finds stored times whose meaning nobody has declared: a clock that was ahead would lock players out by them. Every number counts
/// that comes near the present seconds since 1970.
/// </summary>
internal static class UnknownTimes
{
    /// <summary>
    /// 300 days are 25,920,000 seconds; a number exactly that far from now no longer counts.
    /// </summary>
    private const long Near = 300 * TimeSpan.SecondsPerDay;

    public static HashSet<string> In(string database, long now)
    {
        using var connection = new SqliteConnection($"Data Source={database};Pooling=False;Mode=ReadOnly");
        connection.Open();
        // Both sequences run lazily, so they must be read out here, before the connection closes.
        return [.. InColumns(connection, now), .. InDocuments(connection, now)];
    }

    private static IEnumerable<string> InColumns(SqliteConnection connection, long now)
    {
        var columns = Rows(
            connection,
            """
            SELECT tables.name, columns.name FROM sqlite_master AS tables, pragma_table_info(tables.name) AS columns
            WHERE tables.type = 'table' AND columns.type = 'INTEGER'
            """);
        foreach (var (table, column) in columns.Where(column => !Array.Exists(StoredTimes.Columns, known => (known.Table, known.Name) == column)))
            if (Rows(connection, $"SELECT '', '' FROM {table} WHERE abs({column} - {now}) < {Near} LIMIT 1").Count > 0) yield return $"{table}.{column}";
    }

    /// <summary>
    /// Documents that aren't valid JSON are passed over, but a duel's value must parse or the
    /// search throws.
    /// </summary>
    private static IEnumerable<string> InDocuments(SqliteConnection connection, long now) =>
        from document in Rows(connection, "SELECT name, value FROM documents WHERE json_valid(value) UNION ALL SELECT 'duels', value FROM duels")
        from number in StoredTimes.NumbersIn(document.Item1, JsonNode.Parse(document.Item2))
        where number.Meaning == null && Math.Abs(number.Value.GetValue<long>() - now) < Near
        select number.Name;

    /// <summary>
    /// Needs queries with two text columns, neither null, which is why the search for a near number
    /// selects two empty strings.
    /// </summary>
    private static List<(string, string)> Rows(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        var rows = new List<(string, string)>();
        while (reader.Read()) rows.Add((reader.GetString(0), reader.GetString(1)));
        return rows;
    }
}
