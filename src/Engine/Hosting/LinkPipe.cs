using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Tells the game that runs already of later starts of the program, and brings it their links. Only the player's own programs may
/// speak there.
/// </summary>
public sealed class LinkPipe : IDisposable
{
    private const int LongestLink = 2048;
    private const int PatienceMilliseconds = 500;

    /// <summary>Each first start waits so long for a game that isn't there. One that is answers at once.</summary>
    private const int MillisecondsToFind = 100;

    private readonly CancellationTokenSource m_End = new();
    private readonly string m_Name;
    private readonly Action<string> m_Opened;
    private readonly Task m_Listening;

    /// <param name="folder">The game's data folder: games of other folders belong to other players.</param>
    /// <param name="opened">Called on another thread, with an empty text after a start without a link.</param>
    public LinkPipe(string folder, Action<string> opened)
    {
        (m_Name, m_Opened) = (NameFor(folder), opened);
        // It begins on this thread, so that the first link finds an open door.
        m_Listening = Listen();
    }

    /// <summary>False when no game runs on that data folder that would take the link, which may be empty.</summary>
    public static bool Send(string folder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameFor(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(MillisecondsToFind);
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
        // The next game of this program may listen at the same place.
        m_Listening.Wait();
        m_End.Dispose();
    }

    private static string NameFor(string folder) => "duneshift-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];

    private async Task Listen()
    {
        var end = m_End.Token;
        try
        {
            // One for all links: another that comes meanwhile waits at its door.
            await using var pipe = new NamedPipeServerStream(
                m_Name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            while (!end.IsCancellationRequested)
            {
                await pipe.WaitForConnectionAsync(end);
                var link = await Read(pipe, end);
                pipe.Disconnect();
                m_Opened(link);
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
