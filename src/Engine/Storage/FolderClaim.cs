namespace Duneshift.Engine.Storage;

/// <summary>
/// Reserves a data folder for one game, since two would overwrite each other's files. The system frees it even if the game is
/// killed.
/// </summary>
public static class FolderClaim
{
    private const string FileName = "running.lock";

    /// <summary>Returns null if another game has the folder. Dispose of the claim to leave the folder.</summary>
    public static IDisposable? TryTake(string folder)
    {
        try
        {
            // Only for reading: the file may belong to root, after a start with sudo.
            return new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
