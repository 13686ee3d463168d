using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>One connection to the services' database. Use it only within the transaction that <see cref="Begin"/> opens.</summary>
internal sealed class Database : IDisposable
{
    private const string InMemory = ":memory:";
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    /// <summary>The disk can't read a part of the file, as Windows and as other systems tell it.</summary>
    private static readonly int[] m_ReadFaults = [266, 8458];

    private readonly SqliteConnection m_Connection;
    private readonly Dictionary<string, SqliteCommand> m_Commands = [];

    /// <param name="version">Of the schema that a new file gets; the present one unless told otherwise.</param>
    private Database(string file, int? version = null)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        if (file != InMemory) Protect(file);
        var options = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
        m_Connection = new SqliteConnection(options.ToString());
        try
        {
            m_Connection.Open();
            if (Value<string>("PRAGMA quick_check(1)") is not "ok" and var fault) throw new SqliteException(fault, Corrupt);
            // An acknowledged purchase has to survive a power cut.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = FULL");
            Run("PRAGMA busy_timeout = 5000");
            Schema.Apply(this, version);
            // The check above doesn't look into texts.
            if (version == null && Value<long>("SELECT count(*) FROM documents WHERE instr(CAST(value AS BLOB), x'00')") > 0)
                throw new SqliteException("A part of a document is lost", Corrupt);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The database keeps what is new in files of its own.</summary>
    public static IReadOnlyList<string> Endings { get; } = ["", "-wal", "-shm"];

    /// <summary>Opens the file, and makes it when there is none.</summary>
    /// <param name="damage">Tells of a damaged file; what could be saved of it then stands in its place.</param>
    public static Database Open(string file, out Damage? damage)
    {
        damage = null;
        var saved = file + ".saved";
        // The last start was interrupted just before its end.
        if (!File.Exists(file) && File.Exists(saved)) File.Move(saved, file);
        try
        {
            return new Database(file);
        }
        catch (SqliteException fault) when (IsDamage(fault))
        {
            damage = DamagedFile.Replace(file, saved, fault);
            return new Database(file);
        }
    }

    public static bool IsDamage(SqliteException fault) =>
        fault.SqliteErrorCode is Corrupt or NoDatabase || IsReadFault(fault);

    /// <summary>Whether it is the disk that can't read a part of the file. It may be back at the next start.</summary>
    public static bool IsReadFault(SqliteException fault) => m_ReadFaults.Contains(fault.SqliteExtendedErrorCode);

    /// <summary>Makes a database, if need be with the schema of an earlier version.</summary>
    public static Database Make(string file, int? version = null) => new(file, version);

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
