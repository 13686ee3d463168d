/*
 * Posts a function's JSON to the server and blocks the calling thread until the answer has been
 * read. A failed connection or a time-out doesn't throw but returns status 503 with an empty text,
 * which BackendError counts among the errors that may be sent again.
 */
using System.Net.Http.Headers;
using System.Text;
using Duneshift.Engine;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Backend;

/// <summary>The connection to the hosted services of another machine.</summary>
public sealed class HttpServices(Uri server)
{
    /// <summary>The port that a server uses by default.</summary>
    public const int UsualPort = 5080;

    /// <summary>
    /// One limit for the whole exchange, from sending to reading the answer.
    /// </summary>
    private static readonly TimeSpan m_Patience = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Null after a success, so that the same fault is logged again if it returns later.
    /// </summary>
    private string? m_LastFault;

    public (int Status, string Json) Call(string session, string function, string json)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server, Uri.EscapeDataString(function)));
        request.Content = new StringContent(json, Encoding.UTF8, "application/json");
        // Without a session the request goes out with no Authorization header.
        if (session.Length > 0) request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", session);
        try
        {
            using var limit = new CancellationTokenSource(m_Patience);
            using var response = Network.Client.Send(request, limit.Token);
            using var reader = new StreamReader(response.Content.ReadAsStream(limit.Token), Encoding.UTF8);
            var reply = reader.ReadToEnd();
            m_LastFault = null;
            // Error statuses such as 404 don't throw, so they arrive here with their body and also
            // count as contact.
            return ((int)response.StatusCode, reply);
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException or IOException)
        {
            Tell(fault is OperationCanceledException ? $"no answer within {m_Patience.TotalSeconds} s" : fault.GetBaseException().Message);
            return (503, "");
        }
    }

    /// <summary>The game retries every few seconds: log a fault only when it differs from the last one.</summary>
    private void Tell(string fault)
    {
        // The exchange is atomic: of several threads that meet the same new fault at once, one
        // logs it.
        if (Interlocked.Exchange(ref m_LastFault, fault) != fault) Log.Warning($"The server {server.Authority} can't be used: {fault}");
    }
}
