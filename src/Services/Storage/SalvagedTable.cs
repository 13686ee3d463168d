using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>One table of a damaged database on its way into a new one. What can't be read any more comes from the daily copy.</summary>
internal sealed class SalvagedTable
{
    /// <summary>The error code for a table that is missing in the list of tables.</summary>
    private const int UnknownTable = 1;

    private readonly SqliteConnection m_From, m_Copy;
    private readonly Database m_To;
    private readonly string m_Name, m_Columns, m_Insert, m_Key;
    private readonly int m_KeyLength;

    public SalvagedTable(SqliteConnection from, SqliteConnection copy, Database to, string name)
    {
        (m_From, m_Copy, m_To, m_Name) = (from, copy, to, name);
        var columns = to.Rows("SELECT name, pk FROM pragma_table_info($1) ORDER BY pk = 0, pk", row => (Name: row.GetString(0), IsKey: row.GetInt64(1) > 0), name);
        m_KeyLength = columns.Count(column => column.IsKey);
        m_Key = string.Join(", ", columns.Take(m_KeyLength).Select(column => column.Name));
        m_Columns = string.Join(", ", columns.Select(column => column.Name));
        m_Insert = $"""
            INSERT OR IGNORE INTO {name} ({m_Columns}) SELECT * FROM (SELECT {string.Join(", ", columns.Select((column, i) => $"${i + 1} AS {column.Name}"))})
            WHERE {(name == "documents" ? Database.IsDocument : "1")}
            """;
    }

    /// <summary>False if a part is lost, or as old as the copy.</summary>
    public bool Copy()
    {
        // Some indexes repeat the whole table.
        var indexes = m_To.Rows(
            """
            SELECT 'INDEXED BY ' || name FROM pragma_index_list($1) AS listed WHERE origin = 'c'
            AND NOT EXISTS (SELECT name FROM pragma_table_info($1) EXCEPT SELECT name FROM pragma_index_xinfo(listed.name))
            """,
            row => row.GetString(0), m_Name);
        foreach (var source in indexes.Prepend("ORDER BY " + m_Key))
        {
            var isWhole = true;
            if (Read(m_From, source, row => isWhole &= Insert(row)) && isWhole) return true;
            // Of a number at the edge of the damaged part, a half may have been read.
            m_To.Run("DELETE FROM " + m_Name);
        }

        foreach (var (after, before) in CopyAroundGaps())
            Read(m_Copy, $"WHERE ({m_Key}) > ({Places()}) AND ({m_Key}) < ({Places(m_KeyLength)})", row => Insert(row), [.. after, .. before]);
        return false;
    }

    /// <summary>Copies what can be read, and answers the last keys before and the first behind what can't.</summary>
    private List<(object[] After, object[] Before)> CopyAroundGaps()
    {
        // The database sorts numbers before texts, and texts before bytes.
        var (last, end) = (KeyOf(long.MinValue), KeyOf(Array.Empty<byte>()));
        var (start, isInGap, tries, gaps) = (last, false, 0, new List<(object[], object[])>());
        for (; !Read(m_From, $"WHERE ({m_Key}) >= ({Places()}) ORDER BY {m_Key}", Take, start); tries++)
        {
            isInGap = true;
            // The copy knows where it may go on. The steps grow, for perhaps nothing can be read of a large table.
            object[]? next = null;
            Read(m_Copy, $"WHERE ({m_Key}) > ({Places()}) ORDER BY {m_Key} LIMIT 1 OFFSET {tries / 8}", row => next = row[..m_KeyLength], start);
            if (next == null) break;
            start = next;
        }

        if (!isInGap) return gaps;
        // What is newer than the copy is at the end.
        Read(m_From, $"ORDER BY {m_Key.Replace(",", " DESC,")} DESC", row =>
        {
            if (Insert(row)) end = row[..m_KeyLength];
        });
        gaps.Add((last, end));
        return gaps;

        object[] KeyOf(object value) => [.. Enumerable.Repeat(value, m_KeyLength)];

        void Take(object[] row)
        {
            if (Insert(row))
            {
                var key = row[..m_KeyLength];
                if (isInGap) gaps.Add((last, key));
                (last, isInGap, tries) = (key, false, 0);
                // A page in an older state may lead back.
                if (IsBehind(key, start)) start = key;
            }
            else
            {
                isInGap = true;
            }
        }
    }

    private static bool IsBehind(object[] key, object[] other) => key.Zip(other, (one, two) =>
        one is long number && two is long second ? number.CompareTo(second) : string.CompareOrdinal($"{one}", $"{two}")).FirstOrDefault(order => order != 0) > 0;

    private string Places(int from = 0) => string.Join(", ", Enumerable.Range(from + 1, m_KeyLength).Select(number => $"${number}"));

    /// <summary>False for what is no row: lost sectors are often read as zeros, and those of flash as ones.</summary>
    private bool Insert(object[] row) =>
        !Array.Exists(row, value => value is string text && text.AsSpan().ContainsAny('\0', '\uFFFD')) && m_To.Run(m_Insert, row) > 0;

    /// <summary>Hands out the rows up to one that can't be read; false if there is one.</summary>
    private bool Read(SqliteConnection from, string part, Action<object[]> take, params object[] values)
    {
        try
        {
            using var command = from.CreateCommand();
            command.CommandText = $"SELECT {m_Columns} FROM {m_Name} {part}";
            for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
            using var reader = command.ExecuteReader();
            while (reader.Read())
            {
                var row = new object[reader.FieldCount];
                reader.GetValues(row);
                take(row);
            }

            return true;
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == UnknownTable || Database.IsDamage(fault))
        {
            // Not if the new file can't be written: then the damaged one must stay.
            return false;
        }
    }
}
