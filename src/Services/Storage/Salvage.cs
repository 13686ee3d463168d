using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>
/// Saves a damaged database: one bad sector mustn't cost everybody's account. What can still be read is the newest, and the rest comes
/// from the daily copy.
/// </summary>
internal static class Salvage
{
    /// <summary>
    /// What is missing in one table can partly be told from others. An account without its name is worth more than none. Simulated drivers
    /// are made anew.
    /// </summary>
    private const string Mend =
        $"""
        INSERT OR IGNORE INTO accounts (id, secret, created) SELECT DISTINCT account, account, unixepoch() FROM logins
            WHERE account IN (SELECT account FROM balances UNION SELECT account FROM ledger);
        INSERT OR IGNORE INTO logins SELECT 'Custom', secret, id FROM accounts WHERE secret IS NOT NULL AND id NOT IN (SELECT account FROM logins);
        DELETE FROM balances WHERE {Database.IsOldBalance};
        INSERT OR IGNORE INTO balances SELECT account, currency, balance FROM ledger
            WHERE id IN (SELECT max(id) FROM ledger GROUP BY account, currency);
        DELETE FROM logins WHERE account NOT IN (SELECT id FROM accounts);
        INSERT OR IGNORE INTO friends SELECT friend, account, since FROM friends;
        DELETE FROM friends WHERE account NOT IN (SELECT id FROM accounts) OR friend NOT IN (SELECT id FROM accounts);
        DELETE FROM documents WHERE account = 'rivals';
        """;

    /// <summary>Fills a new database, and answers how many players it has and which tables have lost something.</summary>
    public static (int Players, List<string> Incomplete) Merge(string damaged, string copy, string saved)
    {
        using var from = Database.Connect(damaged, SqliteOpenMode.ReadOnly);
        using var former = Database.Connect(File.Exists(copy) ? copy : Database.InMemory);
        using var to = Database.Make(saved, VersionOf(from) ?? VersionOf(former));
        to.Begin();
        // Triggers fill the steps of boards together with the statistics.
        var tables = to.Rows("SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite_%' AND name <> 'board_steps'", row => row.GetString(0));
        var incomplete = tables.FindAll(table => !new SalvagedTable(from, former, to, table).Copy());
        to.Commit();
        Schema.Apply(to);
        to.Begin();
        to.Run(Mend);
        to.Commit();
        // If the disk is full, that must show now: nobody is told when the file is closed.
        to.Run("PRAGMA wal_checkpoint(TRUNCATE)");
        return ((int)to.Value<long>("SELECT count(*) FROM accounts WHERE secret IS NOT NULL AND deleted = 0"), incomplete);
    }

    /// <summary>Null if nothing can be read.</summary>
    private static int? VersionOf(SqliteConnection file)
    {
        try
        {
            using var command = file.CreateCommand();
            // Parts of a damaged schema can still be used.
            command.CommandText = "PRAGMA writable_schema = ON; PRAGMA user_version";
            return command.ExecuteScalar() is long and > 0 and var version ? (int)version : null;
        }
        catch (SqliteException fault) when (Database.IsDamage(fault))
        {
            return null;
        }
    }
}
