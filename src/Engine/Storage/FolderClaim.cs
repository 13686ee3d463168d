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
        // On a network's disk only a file that is open for writing can be locked. But it may belong to root, after a start with sudo.
        foreach (var access in (FileAccess[])[FileAccess.ReadWrite, FileAccess.Read])
        {
            try
            {
                return new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, access, FileShare.None);
            }
            catch (UnauthorizedAccessException)
            {
                // Neither does a file tell of another game that can't even be read.
            }
            catch (IOException)
            {
                return null;
            }
        }

        return Stream.Null;
    }
}
