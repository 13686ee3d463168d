using System.Net;

namespace Duneshift.Engine.Web;

/// <summary>
/// A request that runs in the background; a routine can wait until it is <see cref="Done"/>. Its time and size are limited.
/// </summary>
public sealed class WebRequest
{
    private readonly Task m_Work;

    private WebRequest(Uri address, TimeSpan timeout, int mostBytes) =>
        m_Work = Task.Run(() => Work(address, timeout, mostBytes));

    public bool Done => m_Work.IsCompleted;

    /// <summary>The status of the answer, or 0 if there was none.</summary>
    public HttpStatusCode Status { get; private set; }

    /// <summary>Why the request failed, or null.</summary>
    public string? Error { get; private set; }

    public byte[] Content { get; private set; } = [];

    public bool Succeeded => Done && Error == null;

    /// <summary>Requests the content at an address.</summary>
    /// <param name="timeout">Seconds for the whole answer.</param>
    public static WebRequest Get(Uri address, float timeout = 10, int mostBytes = 4 << 20) =>
        new(address, TimeSpan.FromSeconds(timeout), mostBytes);

    private async Task Work(Uri address, TimeSpan timeout, int mostBytes)
    {
        try
        {
            using var limit = new CancellationTokenSource(timeout);
            using var answer = await Network.Client
                .GetAsync(address, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
            Status = answer.StatusCode;
            if (!answer.IsSuccessStatusCode)
            {
                Error = $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
                return;
            }

            await using var stream = await answer.Content.ReadAsStreamAsync(limit.Token).ConfigureAwait(false);
            Content = await Read(stream, mostBytes, limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            Error = $"no answer within {timeout.TotalSeconds:0.#} s";
        }
        catch (Exception fault) when (fault is HttpRequestException or IOException or InvalidOperationException or NotSupportedException)
        {
            Error = fault.Message;
        }
    }

    private static async Task<byte[]> Read(Stream stream, int mostBytes, CancellationToken limit)
    {
        using var content = new MemoryStream();
        var portion = new byte[16 << 10];
        int read;
        while ((read = await stream.ReadAsync(portion, limit).ConfigureAwait(false)) > 0)
        {
            if (content.Length + read > mostBytes) throw new IOException($"more than {mostBytes} bytes");
            content.Write(portion, 0, read);
        }

        return content.ToArray();
    }
}
