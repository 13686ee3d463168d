using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Storage;

/// <summary>What takes the place of a damaged database.</summary>
/// <param name="Place">The path of the damaged file.</param>
/// <param name="Copy">Null if there is none that can be opened, so that a new database has to begin.</param>
internal sealed record Replacement(string Place, string? Copy)
{
    /// <summary>Looks for something better than the file, and leaves everything in its place.</summary>
    /// <returns>Null if the file is at least as good as its copies: who puts back an older one wants to keep it.</returns>
    /// <exception cref="NewerDataException">The file or a copy belongs to a later version.</exception>
    /// <exception cref="UnreadableDataException">The disk can't read anything now.</exception>
    public static Replacement? Find(string file)
    {
        if (File.Exists(file) && Database.IsSound(file)) return null;
        var (best, copy) = SpareCopies.Of(file).Select(copy => (Condition: Inspect(copy), Copy: copy)).MaxBy(found => found.Condition);
        // Once more, only now: what the disk can't read at first, it often can a little later.
        var own = Inspect(file);
        if (own >= best && own != Condition.Lost) return null;
        if (best > Condition.Lost) return new Replacement(file, copy);
        return CanReadAny(file) || SpareCopies.Of(file).Any(CanReadAny) ? new Replacement(file, null) : throw new UnreadableDataException(file);
    }

    /// <summary>Puts the damaged file aside and the copy in its place. If that is interrupted, the next start goes on with it.</summary>
    public Damage Apply()
    {
        var parts = Database.Endings.Concat(Copy == null ? SpareCopies.Endings : []).Where(part => File.Exists(Place + part)).ToList();
        var aside = Place + ".damaged";
        for (var number = 2; parts.Exists(part => File.Exists(aside + part)); number++) aside = $"{Place}.damaged{number}";
        // First the file itself: without its last writes, it could seem sound.
        foreach (var part in parts) File.Move(Place + part, aside + part);
        DateTime? time = null;
        if (Copy != null)
        {
            time = File.GetLastWriteTime(Copy);
            Database.Move(Copy, Place);
        }

        return new Damage(parts.Count > 0 ? aside : null, time);
    }

    private static Condition Inspect(string file)
    {
        if (new FileInfo(file) is not { Exists: true, Length: > 0 }) return Condition.Missing;
        if (Database.IsSound(file)) return Condition.Sound;
        try
        {
            Database.Open(file).Dispose();
            return Condition.Damaged;
        }
        catch (SqliteException fault) when (Database.IsDamage(fault))
        {
            return Condition.Lost;
        }
    }

    /// <summary>Tries some places of the file: where a few sectors are bad, the disk still reads the others.</summary>
    private static bool CanReadAny(string file) => File.Exists(file) && Enumerable.Range(0, 16).Any(part =>
    {
        try
        {
            using var handle = File.OpenHandle(file);
            return RandomAccess.Read(handle, new byte[1], RandomAccess.GetLength(handle) / 16 * part) == 1;
        }
        catch (IOException)
        {
            return false;
        }
    });
}
