using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>Writes files one after the other on another thread, because a disk may take longer than several frames.</summary>
public static class BackgroundFiles
{
    private static Task m_Writing = Task.CompletedTask;

    /// <summary>A host that has just ended in this process may still be writing.</summary>
    static BackgroundFiles() => HostReset.Register(Finish);

    /// <inheritdoc cref="SafeFile.Write"/>
    /// <param name="failed">Called on another thread with the reason if the file couldn't be written.</param>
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

    /// <summary>Waits until all files are written.</summary>
    public static void Finish() => m_Writing.Wait();
}
