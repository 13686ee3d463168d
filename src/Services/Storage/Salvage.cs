using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>Saves what can still be read of a damaged database: one bad sector mustn't cost everybody's account.</summary>
internal sealed class Salvage
{
    /// <summary>
    /// What is missing in one table can partly be told from others. An account without its name is worth more than none. Simulated drivers
    /// are made anew.
    /// </summary>
    private const string Mend =
        """
        INSERT OR IGNORE INTO accounts (id, secret, created) SELECT DISTINCT account, account, unixepoch() FROM logins
            WHERE account IN (SELECT account FROM balances UNION SELECT account FROM ledger);
        INSERT OR IGNORE INTO logins SELECT 'Custom', secret, id FROM accounts WHERE secret IS NOT NULL AND id NOT IN (SELECT account FROM logins);
        INSERT OR IGNORE INTO balances SELECT account, currency, balance FROM ledger
            WHERE id IN (SELECT max(id) FROM ledger GROUP BY account, currency);
        DELETE FROM logins WHERE account NOT IN (SELECT id FROM accounts);
        INSERT OR IGNORE INTO friends SELECT friend, account, since FROM friends;
        DELETE FROM friends WHERE account NOT IN (SELECT id FROM accounts) OR friend NOT IN (SELECT id FROM accounts);
        DELETE FROM documents WHERE account = 'rivals';
        """;

    /// <summary>The error code for a table that is missing in the list of tables.</summary>
    private const int UnknownTable = 1;

    private readonly SqliteConnection m_From;
    private readonly Database m_To;

    private Salvage(SqliteConnection from, Database to) => (m_From, m_To) = (from, to);

    /// <summary>Fills a new database, and answers how many players it has and which tables have lost something.</summary>
    public static (int Players, List<string> Damaged) Copy(string damaged, string saved)
    {
        using var from = OpenDamaged(damaged);
        using var to = Database.Make(saved, (int)Ask(from, "PRAGMA user_version"));
        var incomplete = new Salvage(from, to).CopyAll();
        Schema.Apply(to);
        to.Begin();
        to.Run(Mend);
        to.Commit();
        return ((int)to.Value<long>("SELECT count(*) FROM accounts WHERE secret IS NOT NULL AND deleted = 0"), incomplete);
    }

    /// <summary>Opens a file of which not everything can be read.</summary>
    public static SqliteConnection OpenDamaged(string file)
    {
        var options = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, Mode = SqliteOpenMode.ReadOnly };
        var connection = new SqliteConnection(options.ToString());
        connection.Open();
        // Parts of a damaged schema can still be used.
        Ask(connection, "PRAGMA writable_schema = ON");
        return connection;
    }

    private static long Ask(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar() as long? ?? 0;
    }

    private List<string> CopyAll()
    {
        // Triggers fill the steps of boards together with the statistics.
        var tables = m_To.Rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_%' AND name <> 'board_steps'", row => row.GetString(0));
        m_To.Begin();
        var incomplete = tables.FindAll(table => !IsCopied(table));
        m_To.Commit();
        return incomplete;
    }

    /// <summary>Copies a table; false if a part of it is lost.</summary>
    private bool IsCopied(string table)
    {
        var columns = m_To.Rows($"SELECT name, pk FROM pragma_table_info('{table}')", row => (Name: row.GetString(0), Key: row.GetInt64(1)));
        var key = columns.Where(column => column.Key > 0).OrderBy(column => column.Key).Select(column => column.Name).ToList();
        var names = string.Join(", ", columns.Select(column => column.Name));
        // Some indexes repeat the whole table.
        var indexes = m_To.Rows(
            """
            SELECT name FROM pragma_index_list($1) AS listed WHERE origin = 'c'
            AND NOT EXISTS (SELECT name FROM pragma_table_info($1) EXCEPT SELECT name FROM pragma_index_xinfo(listed.name))
            """,
            row => $"{table} INDEXED BY {row.GetString(0)}", table);
        List<string> sources = [$"{table} ORDER BY {string.Join(", ", key)}", .. indexes];
        foreach (var source in sources)
        {
            if (IsCopied(table, names, source)) return true;
            // Of a number at the edge of the damaged part, a half may have been read.
            m_To.Run("DELETE FROM " + table);
        }

        // Now from both ends up to that part.
        foreach (var source in sources.Append($"{table} ORDER BY {string.Join(" DESC, ", key)} DESC")) IsCopied(table, names, source);
        return false;
    }

    /// <param name="source">The table, and in which order it is read.</param>
    private bool IsCopied(string table, string columns, string source)
    {
        try
        {
            using var command = m_From.CreateCommand();
            command.CommandText = $"SELECT {columns} FROM {source}";
            using var row = command.ExecuteReader();
            var values = new object[row.FieldCount];
            var insert = $"INSERT OR IGNORE INTO {table} ({columns}) VALUES ({string.Join(", ", values.Select((_, index) => $"${index + 1}"))})";
            var isWhole = true;
            while (row.Read())
            {
                row.GetValues(values);
                // Lost sectors are often read as zeros, and rows in them as empty ones, which no table takes.
                if (Array.Exists(values, value => value is string text && text.Contains('\0')) || m_To.Run(insert, values) == 0) isWhole = false;
            }

            return isWhole;
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == UnknownTable || Database.IsDamage(fault))
        {
            // Not if the new file can't be written: then the damaged one must stay.
            return false;
        }
    }
}
