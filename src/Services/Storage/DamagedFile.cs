using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>Puts what can be saved of a damaged database in its place.</summary>
internal static class DamagedFile
{
    /// <summary>Puts the damaged file aside once everything that can be read is saved.</summary>
    public static Damage Replace(string file, string saved, SqliteException fault)
    {
        var hasGaps = TableList.HasGaps(file);
        var (players, incomplete) = hasGaps ? SaveWithNewList(file, saved) : Save(file, saved);
        if (players == 0) (players, incomplete) = hasGaps ? Save(file, saved) : SaveWithNewList(file, saved);
        if (players == 0 && Database.IsReadFault(fault)) throw fault;

        var aside = PutAside(file);
        if (players > 0) File.Move(saved, file);
        else Delete(saved);
        return new Damage(aside, players, incomplete);
    }

    private static (int Players, List<string> Incomplete) SaveWithNewList(string file, string saved)
    {
        var mended = file + ".mended";
        Delete(mended);
        TableList.Renew(file, mended);
        var found = Save(mended, saved);
        Delete(mended);
        return found;
    }

    private static (int Players, List<string> Incomplete) Save(string file, string saved)
    {
        Delete(saved);
        try
        {
            return Salvage.Copy(file, saved);
        }
        catch (SqliteException fault) when (Database.IsDamage(fault))
        {
            // Not even the list of tables can be read.
            return (0, []);
        }
    }

    private static void Delete(string file)
    {
        foreach (var ending in Database.Endings) File.Delete(file + ending);
    }

    private static string PutAside(string file)
    {
        var aside = file + ".damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{file}.damaged{number}";
        // Whatever the file itself still lacks belongs to it.
        foreach (var ending in Database.Endings)
        {
            if (File.Exists(file + ending)) File.Move(file + ending, aside + ending);
        }

        return aside;
    }
}
