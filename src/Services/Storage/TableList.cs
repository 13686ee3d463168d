namespace Duneshift.Services.Storage;

/// <summary>
/// The database's list of its tables, without which nothing can be found in the file. It stands in the same pages in every file that this
/// version has made.
/// </summary>
internal static class TableList
{
    private const int PageSize = 4096;

    /// <summary>Copies the file, with the list of a new one in place of its own.</summary>
    public static void Renew(string damaged, string copy)
    {
        var model = copy + ".model";
        HashSet<long> tables;
        using (var fresh = Database.Make(model)) tables = [.. fresh.Rows("SELECT rootpage FROM sqlite_schema WHERE rootpage > 0", row => row.GetInt64(0))];
        var pages = File.ReadAllBytes(model);
        File.Delete(model);
        // The numbers of all and of free pages are those of the new file. With zeros they are found out.
        pages.AsSpan(28, 12).Clear();

        foreach (var ending in (string[])["", "-wal"])
            if (File.Exists(damaged + ending)) File.Copy(damaged + ending, copy + ending, overwrite: true);
        using var file = File.OpenWrite(copy);
        for (var page = 1; page <= pages.Length / PageSize; page++)
        {
            if (tables.Contains(page)) continue;
            file.Position = (page - 1) * PageSize;
            file.Write(pages.AsSpan((int)file.Position, PageSize));
        }
    }
}
