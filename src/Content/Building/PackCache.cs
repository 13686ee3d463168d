using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>
/// Finished packs by fingerprint, in the user's cache folder, where other checkouts, older branches and tests find them. The
/// folder is named differently from the game's own, which holds the player's data.
/// </summary>
internal sealed class PackCache
{
    private static readonly TimeSpan m_Life = TimeSpan.FromDays(14);

    private readonly string m_Folder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        "duneshift-packs");

    public PackCache() => Directory.CreateDirectory(m_Folder);

    /// <summary>The file of the pack, built if it isn't there yet.</summary>
    public string Find(string fingerprint, PackRecipe recipe)
    {
        var path = Path.Combine(m_Folder, fingerprint + PackLibrary.Ending);
        if (File.Exists(path)) return path;
        using var turn = WaitForTurn(path + ".lock");
        if (File.Exists(path)) return path;
        var writer = new PackWriter();
        recipe.Build(writer);
        writer.Save(path);
        return path;
    }

    /// <summary>Removes packs that haven't been used for a while.</summary>
    public void Clean()
    {
        foreach (var file in new DirectoryInfo(m_Folder).GetFiles())
            if (DateTime.UtcNow - file.LastWriteTimeUtc > m_Life) file.Delete();
    }

    /// <summary>Several projects may need the same packs at the same time; the first one builds them for all.</summary>
    private static FileStream WaitForTurn(string path)
    {
        for (var attempts = 0; ; attempts++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
            }
            // Windows also refuses access while the previous lock file is being deleted. If the file doesn't exist, the folder
            // itself is at fault.
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException && (File.Exists(path) || attempts < 50))
            {
                Thread.Sleep(100);
            }
        }
    }
}
