using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Receives links that the player opens while the game is running: they start the program again, which then passes them on. Only
/// programs of the same user can connect.
/// </summary>
public sealed class LinkPipe : IDisposable
{
    private const int LongestLink = 2048;
    private const int MillisecondsToRead = 500;

    /// <summary>A running game is found at once.</summary>
    private const int MillisecondsToFind = 100;

    private const int MillisecondsBetweenLooks = 10;

    private static readonly byte[] m_Refusal = [0], m_Answer = [1];

    private readonly CancellationTokenSource m_End = new();
    private readonly string m_Name;
    private readonly Action<string> m_Opened;
    private readonly Task m_Listening;

    /// <param name="folder">The game's data folder. Games with other folders belong to other players.</param>
    /// <param name="opened">Called on another thread with the link, or with an empty text if the program was started without
    /// one.</param>
    public LinkPipe(string folder, Action<string> opened)
    {
        (m_Name, m_Opened) = (NameFor(folder), opened);
        // Started on this thread, so that it is ready for the first link.
        m_Listening = Listen();
    }

    /// <summary>Passes a link, which may be empty, to the game that uses this data folder.</summary>
    /// <param name="patience">How long a game may take for a frame. One that hangs is connected by the system all the same.</param>
    /// <returns>False if no game is running, or if it hangs or is ending.</returns>
    public static bool Send(string folder, string link, TimeSpan patience)
    {
        try
        {
            using var limit = new CancellationTokenSource(patience);
            using var pipe = Connect(folder);
            var answer = new byte[1];
            var hasAnswered = pipe.ReadAsync(answer, limit.Token).AsTask().GetAwaiter().GetResult() > 0;
            if (hasAnswered && answer[0] == m_Refusal[0]) return false;
            // The last version hangs up without an answer, and takes only links that are sent at once.
            using var taker = hasAnswered ? pipe : Connect(folder);
            taker.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception fault) when (fault is OperationCanceledException or TimeoutException || IsOfSystem(fault))
        {
            return false;
        }
    }

    public void Dispose()
    {
        m_End.Cancel();
        // The next game in this process may use the same name.
        m_Listening.Wait();
        m_End.Dispose();
    }

    private static NamedPipeClientStream Connect(string folder)
    {
        var pipe = new NamedPipeClientStream(".", NameFor(folder), PipeDirection.InOut, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        pipe.Connect(MillisecondsToFind);
        return pipe;
    }

    /// <summary>Outside Windows pipes are sockets, which have faults of their own.</summary>
    private static bool IsOfSystem(Exception fault) => fault is IOException or UnauthorizedAccessException or SocketException;

    internal static string NameFor(string folder) => "duneshift-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];

    private async Task Listen()
    {
        try
        {
            while (true)
            {
                // A single pipe for all links: the next one waits until it is free.
                await using var pipe = new NamedPipeServerStream(
                    m_Name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await Receive(pipe, m_End.Token);
            }
        }
        catch (OperationCanceledException)
        {
            // The game is ending.
        }
        catch (Exception fault) when (IsOfSystem(fault))
        {
            // Another game of the same player already receives the links, or the folder for temporary files can't be written.
            Log.Info($"Links are not listened to: {fault.Message}");
        }
    }

    private async Task Receive(NamedPipeServerStream pipe, CancellationToken end)
    {
        try
        {
            while (true)
            {
                await pipe.WaitForConnectionAsync(end);
                await Answer(pipe, end);
                var link = await Read(pipe, end);
                pipe.Disconnect();
                m_Opened(link);
            }
        }
        catch (IOException fault)
        {
            // On Windows, a sender that leaves too early breaks the pipe for all that follow.
            Log.Info($"A link was lost: {fault.Message}");
        }
    }

    /// <summary>
    /// Tells the sender that the game responds, which only its next frame proves. One that is ending refuses at its end, so that
    /// the sender becomes the next game.
    /// </summary>
    private static async Task Answer(Stream pipe, CancellationToken end)
    {
        var turn = GameHost.Turns;
        try
        {
            while (GameHost.Turns == turn || GameHost.Quitting) await Task.Delay(MillisecondsBetweenLooks, end);
            await pipe.WriteAsync(m_Answer, end);
        }
        catch (OperationCanceledException)
        {
            // If it only hung up, the sender would take it for the last version, and its link for taken.
            using var limit = new CancellationTokenSource(MillisecondsToRead);
            await pipe.WriteAsync(m_Refusal, limit.Token);
            throw;
        }
        catch (IOException)
        {
            // The last version doesn't wait for an answer. Its link can still be read.
        }
    }

    private static async Task<string> Read(Stream pipe, CancellationToken end)
    {
        var bytes = new byte[LongestLink];
        var length = 0;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(end);
        limit.CancelAfter(MillisecondsToRead);
        try
        {
            int read;
            while (length < bytes.Length && (read = await pipe.ReadAsync(bytes.AsMemory(length), limit.Token)) > 0) length += read;
        }
        catch (OperationCanceledException) when (!end.IsCancellationRequested)
        {
            // Ignore a sender that is this slow.
            return "";
        }

        return Encoding.UTF8.GetString(bytes, 0, length);
    }
}
