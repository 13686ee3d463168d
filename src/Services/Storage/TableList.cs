using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Duneshift.Services.Storage;

/// <summary>
/// The database's list of its tables, without which nothing can be found in the file. Only a new version changes it: the daily copy has
/// the same one in the same pages.
/// </summary>
internal static class TableList
{
    private const int PageSize = 4096;

    /// <summary>The first byte of a page with the list's rows. Those with players' names, which may be anything, are of another kind.</summary>
    private const byte RowPage = 13;

    /// <summary>Whether the file has lost a part of the list that the copy has.</summary>
    public static bool HasGaps(string damaged, string copy) =>
        Read(copy) is var (version, tables) && (Read(damaged) is not var (known, found) || known == version && found != tables);

    /// <summary>Duplicates the damaged file with the list of the copy.</summary>
    public static void Mend(string damaged, string copy, string mended)
    {
        Database.Protect(mended);
        if (File.Exists(damaged + "-wal")) File.Copy(damaged + "-wal", mended + "-wal");
        using SafeFileHandle from = File.OpenHandle(damaged), model = File.OpenHandle(copy), to = File.OpenHandle(mended, FileMode.Create, FileAccess.Write);
        var (page, list) = (new byte[PageSize], new byte[PageSize]);
        for (var at = 0L; at < Math.Max(PageSize, RandomAccess.GetLength(from)); at += PageSize)
        {
            Read(from, page, at);
            Read(model, list, at);
            // The numbers of all and of free pages are those of the copy. With zeros they are found out.
            if (at == 0) list.AsSpan(28, 12).Clear();
            RandomAccess.Write(to, at == 0 || list[0] == RowPage && list.AsSpan().IndexOf("CREATE "u8) >= 0 ? list : page, at);
        }
    }

    /// <summary>Leaves zeros for what the disk can't read.</summary>
    private static void Read(SafeFileHandle file, byte[] page, long at)
    {
        Array.Clear(page);
        try
        {
            RandomAccess.Read(file, page, at);
        }
        catch (IOException)
        {
            // The rest can still be used.
        }
    }

    private static (long Version, string Tables)? Read(string file)
    {
        try
        {
            using var data = Database.Connect(file, SqliteOpenMode.ReadOnly);
            using var command = data.CreateCommand();
            command.CommandText = "PRAGMA writable_schema = ON; SELECT user_version, (SELECT group_concat(rootpage || sql) FROM sqlite_schema) FROM pragma_user_version";
            using var row = command.ExecuteReader();
            return row.Read() ? (row.GetInt64(0), row.GetString(1)) : null;
        }
        catch (Exception fault) when (fault is SqliteException or InvalidOperationException)
        {
            return null;
        }
    }
}
