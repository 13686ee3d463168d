using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>
/// The database's list of its tables, without which nothing can be found in the file. It stands in the same pages in every file that this
/// version has made.
/// </summary>
internal static class TableList
{
    /// <summary>The version, and the places of the tables whose entries are whole: lost sectors are often read as zeros.</summary>
    private const string Entries =
        """
        SELECT '', user_version FROM pragma_user_version
        UNION ALL SELECT sql, rootpage FROM sqlite_schema
            WHERE typeof(rootpage) = 'integer' AND sql IS NOT NULL AND instr(CAST(sql AS BLOB), x'00') = 0
        """;

    private const int PageSize = 4096;

    /// <summary>Whether the file's list has lost some tables, while the others are where a new file has them.</summary>
    public static bool HasGaps(string damaged)
    {
        using var fresh = Database.Make(":memory:");
        var all = fresh.Rows(Entries, row => (row.GetString(0), row.GetInt64(1)));
        var found = new List<(string, long)>();
        try
        {
            using var file = Salvage.OpenDamaged(damaged);
            using var command = file.CreateCommand();
            command.CommandText = Entries;
            using var row = command.ExecuteReader();
            while (row.Read()) found.Add((row.GetString(0), row.GetInt64(1)));
        }
        catch (SqliteException fault) when (Database.IsDamage(fault))
        {
            // The rest can't be read.
        }

        return found.Count > 0 && found.Count < all.Count && !found.Except(all).Any();
    }

    /// <summary>Copies the file, with the list of a new one in place of its own.</summary>
    public static void Renew(string damaged, string copy)
    {
        var model = copy + ".model";
        Database.Make(model).Dispose();
        var pages = File.ReadAllBytes(model);
        File.Delete(model);
        // The numbers of all and of free pages are those of the new file. With zeros they are found out.
        pages.AsSpan(28, 12).Clear();

        foreach (var ending in (string[])["", "-wal"])
            if (File.Exists(damaged + ending)) CopyReadable(damaged + ending, copy + ending);
        using var file = File.OpenWrite(copy);
        for (var start = 0; start < pages.Length; start += PageSize)
        {
            var page = pages.AsSpan(start, PageSize);
            // The others are empty tables, or free: the damaged file may have something there.
            if (start > 0 && page.IndexOf("CREATE "u8) < 0) continue;
            file.Position = start;
            file.Write(page);
        }
    }

    /// <summary>Copies a file with zeros for what the disk can't read.</summary>
    private static void CopyReadable(string damaged, string copy)
    {
        using var from = File.OpenHandle(damaged);
        Database.Protect(copy);
        using var to = File.OpenWrite(copy);
        var page = new byte[PageSize];
        var length = RandomAccess.GetLength(from);
        while (to.Position < length)
        {
            var count = (int)Math.Min(PageSize, length - to.Position);
            try
            {
                count = RandomAccess.Read(from, page.AsSpan(0, count), to.Position);
            }
            catch (IOException)
            {
                Array.Clear(page);
            }

            to.Write(page, 0, count);
        }
    }
}
