using System.Diagnostics;

namespace Duneshift.Services.Storage;

/// <summary>The file of a database that nobody has opened yet.</summary>
public static class DatabaseFile
{
    /// <summary>On Windows a backup or a virus scanner may hold the file for a moment.</summary>
    private static readonly TimeSpan m_Patience = TimeSpan.FromSeconds(2);

    /// <summary>Fails if there is a file that can't be written: the database would open it all the same, and then keep nothing.</summary>
    public static void TryOut(string file)
    {
        if (!Path.Exists(file)) return;
        var wait = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
                return;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException && wait.Elapsed < m_Patience)
            {
                Thread.Sleep(50);
            }
        }
    }
}
