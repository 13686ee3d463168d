using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>One connection to the services' database. Use it only within the transaction that <see cref="Begin"/> opens.</summary>
internal sealed class Database : IDisposable
{
    public const string InMemory = ":memory:";

    /// <summary>The condition for a document: a JSON text, or a single word. Lost sectors leave neither.</summary>
    public const string IsDocument = "(json_valid(value) OR value NOT GLOB '*[^A-Za-z]*')";

    /// <summary>
    /// The condition for a balance that has changed since, as the ledger shows: the disk has lost the last state of a part of the file.
    /// </summary>
    public const string IsOldBalance =
        """
        amount <> (SELECT balance FROM ledger WHERE account = balances.account AND currency = balances.currency ORDER BY id DESC LIMIT 1)
        AND amount IN (SELECT balance FROM ledger WHERE account = balances.account AND currency = balances.currency)
        """;

    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    /// <summary>The file has lost its end.</summary>
    private const int ShortRead = 522;

    /// <summary>The disk can't read a part of the file, as Windows and as other systems tell it.</summary>
    private static readonly int[] m_ReadFaults = [266, 8458];

    private readonly SqliteConnection m_Connection;
    private readonly Dictionary<string, SqliteCommand> m_Commands = [];

    /// <param name="version">Of the schema that a new file gets; the present one unless told otherwise.</param>
    private Database(string file, int? version = null)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        m_Connection = Connect(file);
        try
        {
            if (Value<string>("PRAGMA integrity_check(1)") is not "ok" and var fault) throw new SqliteException(fault, Corrupt);
            // An acknowledged purchase has to survive a power cut.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = FULL");
            Run("PRAGMA busy_timeout = 5000");
            Schema.Apply(this, version);
            // The check above doesn't look at the values.
            if (version == null && Value<long>($"SELECT EXISTS (SELECT * FROM documents WHERE NOT {IsDocument}) OR EXISTS (SELECT * FROM balances WHERE {IsOldBalance})") == 1)
                throw new SqliteException("A part of a table is lost", Corrupt);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The database keeps what is new in files of its own.</summary>
    public static IReadOnlyList<string> Endings { get; } = ["", "-wal", "-shm", "-journal"];

    /// <summary>Opens the file, and makes it when there is none.</summary>
    /// <param name="damage">Tells of a damaged file; what could be saved of it then stands in its place.</param>
    public static Database Open(string file, out Damage? damage)
    {
        damage = null;
        DamagedFile.Finish(file);
        try
        {
            // Only what was there has a copy.
            if (File.Exists(DailyCopy.Of(file)) && new FileInfo(file) is not { Exists: true, Length: > 0 }) throw new SqliteException("The file is lost", Corrupt);
            return new Database(file);
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            damage = DamagedFile.Replace(file, fault);
            return new Database(file);
        }
    }

    public static bool IsDamage(SqliteException fault) =>
        fault.SqliteErrorCode is Corrupt or NoDatabase || fault.SqliteExtendedErrorCode == ShortRead || IsReadFault(fault);

    /// <summary>Whether it is the disk that can't read a part of the file. It may be back at the next start.</summary>
    public static bool IsReadFault(SqliteException fault) => m_ReadFaults.Contains(fault.SqliteExtendedErrorCode);

    /// <summary>Makes a database, if need be with the schema of an earlier version.</summary>
    public static Database Make(string file, int? version = null) => new(file, version);

    public static SqliteConnection Connect(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        if (file != InMemory) Protect(file);
        var options = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, Mode = mode };
        var connection = new SqliteConnection(options.ToString());
        connection.Open();
        return connection;
    }

    public static void Delete(string file)
    {
        foreach (var ending in Endings) File.Delete(file + ending);
    }

    /// <summary>
    /// Only the owner may read it: it holds the key to all receipts. What the database lays beside it has the same rights. Files of
    /// earlier versions were open to all.
    /// </summary>
    public static void Protect(string file)
    {
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (OperatingSystem.IsWindows()) return;
        if (!File.Exists(file)) new FileStream(file, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = own }).Dispose();
        foreach (var part in Endings.Select(ending => file + ending))
        {
            if (File.Exists(part) && File.GetUnixFileMode(part) != own) File.SetUnixFileMode(part, own);
        }
    }

    public void Begin() => Run("BEGIN IMMEDIATE");

    public void Commit() => Run("COMMIT");

    /// <summary>
    /// Undoes the transaction, or what it did since a savepoint. False when there is none any more: after some faults, such as
    /// a full disk, it undoes itself as a whole.
    /// </summary>
    public bool RollBack(string? savepoint = null)
    {
        try
        {
            Run(savepoint == null ? "ROLLBACK" : "ROLLBACK TO " + savepoint);
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    /// <summary>Runs a statement with the values of $1, $2 and so on; answers how many rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Forgets the oldest rows of an owner who asks for yet another one, so that there are never more than so many.</summary>
    public void MakeRoom(string table, string owner, string id, int most) => Run(
        $"""
        DELETE FROM {table} WHERE {owner} = $1 AND created < (SELECT created FROM {table} WHERE {owner} = $1 ORDER BY created DESC LIMIT 1 OFFSET $2)
        """,
        id, most - 2);

    /// <summary>The first column of the first row.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object?> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() && !reader.IsDBNull(0) ? reader.GetFieldValue<T>(0) : default;
    }

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        var rows = new List<T>();
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in m_Commands.Values) command.Dispose();
        m_Connection.Dispose();
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!m_Commands.TryGetValue(sql, out var command))
        {
            command = m_Connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = "$" + i });
            m_Commands[sql] = command;
        }

        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }
}
