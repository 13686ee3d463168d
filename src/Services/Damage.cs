namespace Duneshift.Services;

/// <summary>Tells what became of a damaged database.</summary>
/// <param name="OldFile">Where it was put aside.</param>
/// <param name="Players">How many accounts were saved; without any a new database was begun.</param>
/// <param name="Incomplete">The tables of which a part couldn't be read, so that it is as old as the daily copy or missing there too.</param>
public sealed record Damage(string OldFile, int Players, IReadOnlyList<string> Incomplete)
{
    /// <summary>In sentences for the owner of the file.</summary>
    public override string ToString()
    {
        var saved = Players switch { 0 => "Nothing could be saved, and a new one begins", 1 => "The account was saved", _ => $"{Players} accounts were saved" };
        var lost = Incomplete.Count == 0 || Players == 0 ? "" : $"; the last day may be missing in a part of: {string.Join(", ", Incomplete.Select(table => table.Replace('_', ' ')))}";
        return $"{saved}{lost}. The old file is kept as {OldFile}.";
    }
}
