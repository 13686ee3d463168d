using System.IO.Pipes;
using System.Text;
using Duneshift.Engine;

namespace Duneshift.Desktop;

/// <summary>Brings links from later starts of the program to the game that runs already. Only the player's own programs may speak there.</summary>
internal sealed class LinkPipe : IDisposable
{
    private const int LongestLink = 2048;
    private const int PatienceMilliseconds = 500;

    private readonly CancellationTokenSource m_End = new();
    private readonly Action<string> m_Opened;

    /// <param name="opened">Called on another thread.</param>
    public LinkPipe(Action<string> opened)
    {
        m_Opened = opened;
        Task.Run(Listen);
    }

    private static string Name => "duneshift-links-" + Environment.UserName;

    /// <summary>False when no game runs that would take the link.</summary>
    public static bool Send(string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", Name, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PatienceMilliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception fault) when (fault is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        m_End.Cancel();
        m_End.Dispose();
    }

    private async Task Listen()
    {
        var end = m_End.Token;
        try
        {
            while (!end.IsCancellationRequested)
            {
                await using var pipe = new NamedPipeServerStream(
                    Name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(end);
                var link = await Read(pipe, end);
                if (link.Length > 0) m_Opened(link);
            }
        }
        catch (OperationCanceledException)
        {
            // The game ends.
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Another game of the player's takes the links.
            Log.Info($"Links are not listened to: {fault.Message}");
        }
    }

    private static async Task<string> Read(Stream pipe, CancellationToken end)
    {
        var bytes = new byte[LongestLink];
        var length = 0;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(end);
        limit.CancelAfter(PatienceMilliseconds);
        try
        {
            int read;
            while (length < bytes.Length && (read = await pipe.ReadAsync(bytes.AsMemory(length), limit.Token)) > 0) length += read;
        }
        catch (OperationCanceledException) when (!end.IsCancellationRequested)
        {
            // Whoever is so slow has nothing to say.
            return "";
        }

        return Encoding.UTF8.GetString(bytes, 0, length);
    }
}
