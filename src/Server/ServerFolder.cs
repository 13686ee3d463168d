using Microsoft.Data.Sqlite;

namespace Duneshift.Server;

/// <summary>
/// The folder with a server's accounts, results and certificate. No other server can use it while this one runs.
/// </summary>
internal sealed class ServerFolder : IDisposable
{
    /// <summary>The free space in bytes that the first accounts need.</summary>
    private const int LeastRoom = 1 << 20;

    /// <summary>The former subfolder for the data, in the folder in which the server was started.</summary>
    private const string FormerPlace = "server-data";

    /// <summary>The database's error code for a file in use.</summary>
    private const int Busy = 5;

    private readonly FileStream m_Lock;

    /// <param name="chosen">The owner's choice, if any.</param>
    public ServerFolder(string? chosen)
    {
        Path = System.IO.Path.GetFullPath(chosen ?? UsualPlace());
        try
        {
            if (chosen == null && !Directory.Exists(Path) && Directory.Exists(FormerPlace)) BringAlong();
            Directory.CreateDirectory(Path);
            // Whatever was written goes with it: a part must not take a full disk's last free space.
            using var trial = new FileStream(File($"{Environment.ProcessId}.trial"),
                FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            trial.Write(new byte[LeastRoom]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new StartException($"Nothing can be kept in {Path}: {fault.Message}");
        }

        try
        {
            m_Lock = new FileStream(File("lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            throw new StartException($"Another server uses {Path}. Give each a folder of its own, with --data FOLDER.");
        }
    }

    public string Path { get; }

    public string File(string name) => System.IO.Path.Combine(Path, name);

    public void Dispose() => m_Lock.Dispose();

    private static string UsualPlace() => System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "DuneshiftServer");

    /// <summary>
    /// Moves the data from the former folder. Copies everything first, since the new folder may be on another disk, and only then
    /// deletes the old files.
    /// </summary>
    private void BringAlong()
    {
        CloseFormerDatabase();
        var coming = Path + ".coming";
        if (Directory.Exists(coming)) Directory.Delete(coming, recursive: true);
        Directory.CreateDirectory(coming);
        foreach (var file in Directory.GetFiles(FormerPlace))
        {
            var copy = System.IO.Path.Combine(coming, System.IO.Path.GetFileName(file));
            System.IO.File.Copy(file, copy);
            using var written = System.IO.File.OpenHandle(copy, access: FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(written);
        }

        Directory.Move(coming, Path);
        Directory.Delete(FormerPlace, recursive: true);
    }

    /// <summary>Merges the database's additional files into its main file, which only works while nobody else uses it.</summary>
    private static void CloseFormerDatabase()
    {
        var file = System.IO.Path.Combine(FormerPlace, "services.db");
        if (!System.IO.File.Exists(file)) return;
        var options = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, DefaultTimeout = 1 };
        using var data = new SqliteConnection(options.ToString());
        try
        {
            data.Open();
            using var command = data.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = DELETE";
            command.ExecuteScalar();
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode == Busy)
        {
            throw new StartException($"A server of an earlier version still uses {System.IO.Path.GetFullPath(FormerPlace)}. Stop it first.");
        }
        catch (SqliteException)
        {
            // A damaged one is moved unchanged: the services can handle it.
        }
    }
}
