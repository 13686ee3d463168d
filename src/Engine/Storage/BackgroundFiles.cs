using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>Writes files one after the other while the game goes on: a disk may take longer than several pictures.</summary>
public static class BackgroundFiles
{
    private static Task m_Writing = Task.CompletedTask;

    /// <summary>A game that has just ended in this process may still be writing.</summary>
    static BackgroundFiles() => HostReset.Register(Finish);

    /// <inheritdoc cref="SafeFile.Write"/>
    /// <param name="failed">Learns on another thread why it could not be written.</param>
    public static void Write(string path, byte[] content, Action<string> failed, bool keepsPrevious = true)
    {
        m_Writing = m_Writing.ContinueWith(_ =>
        {
            try
            {
                SafeFile.Write(path, content, keepsPrevious);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                failed(fault.Message);
            }
        }, TaskScheduler.Default);
    }

    /// <summary>Waits until all of them are on the disk.</summary>
    public static void Finish() => m_Writing.Wait();
}
