using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>Puts what can be saved of a damaged database in its place.</summary>
internal static class DamagedFile
{
    /// <summary>Puts the damaged file aside once everything that can be had is saved.</summary>
    public static Damage Replace(string file, SqliteException fault)
    {
        var (copy, mended, unfinished) = (DailyCopy.Of(file), file + ".mended", file + ".saving");
        Database.Delete(mended);
        Database.Delete(unfinished);
        // A lost file is like one that has lost everything.
        if (!File.Exists(file)) File.WriteAllBytes(file, []);
        try
        {
            var hasGaps = File.Exists(copy) && TableList.HasGaps(file, copy);
            if (hasGaps) TableList.Mend(file, copy, mended);
            var (players, incomplete) = Salvage.Merge(hasGaps ? mended : file, copy, unfinished);
            if (players == 0 && Database.IsReadFault(fault)) throw fault;
            File.Move(unfinished, Rescued(file));
            return new Damage(Finish(file)!, players, incomplete);
        }
        finally
        {
            // If the disk is full, they must not take the last room.
            Database.Delete(mended);
            Database.Delete(unfinished);
        }
    }

    /// <summary>Puts the rescued file in the place of the damaged one, also if the last start was interrupted there.</summary>
    /// <returns>Where the damaged one is now; null if there is nothing to do.</returns>
    public static string? Finish(string file)
    {
        if (!File.Exists(Rescued(file))) return null;
        var aside = file + ".damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{file}.damaged{number}";
        // Whatever the file itself still lacks belongs to it, and so does its copy: in the rescued file, the tables are in other places.
        // The file is moved last: until then, all this can be repeated.
        foreach (var ending in Database.Endings.Append(DailyCopy.Ending).Reverse())
        {
            if (File.Exists(file + ending)) File.Move(file + ending, aside + ending, overwrite: true);
        }

        File.Move(Rescued(file), file);
        return aside;
    }

    /// <summary>Under this name it is complete.</summary>
    private static string Rescued(string file) => file + ".rescued";
}
