/*
 * Maps file names, in any letter case, to full paths by walking the usual font folders of several
 * systems once.
 */
namespace Duneshift.Engine.Typography;

/// <summary>Finds fonts by file name in the folders of the operating system.</summary>
internal static class FontFiles
{
    /// <summary>
    /// The search runs at the first call of Find and its result is kept, so fonts installed later
    /// are not seen.
    /// </summary>
    private static readonly Lazy<Dictionary<string, string>> m_Files = new(Search);

    public static string? Find(string name) => m_Files.Value.GetValueOrDefault(name);

    private static Dictionary<string, string> Search()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] places =
        [
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            Path.Combine(home, ".local/share/fonts"),
            "/Library/Fonts",
            Path.Combine(home, "Library/Fonts"),
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        ];
        // Folders that may not be read are skipped instead of ending the search with an exception.
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var place in places)
        {
            if (!Directory.Exists(place)) continue;
            // The first file of a name wins, so earlier folders take precedence.
            foreach (var file in Directory.EnumerateFiles(place, "*.*", options)) files.TryAdd(Path.GetFileName(file), file);
        }

        return files;
    }
}
