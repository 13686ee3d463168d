using System.Net.Http.Headers;
using System.Text;

namespace Duneshift.Game.Backend;

/// <summary>The hosted services of another machine.</summary>
public sealed class HttpServices(string address)
{
    /// <summary>Where a server listens that was told nothing else.</summary>
    private const int DefaultPort = 5080;

    private static readonly TimeSpan m_Patience = TimeSpan.FromSeconds(10);

    private readonly HttpClient m_Client = new() { BaseAddress = BaseOf(address), Timeout = m_Patience };

    public (int Status, string Json) Call(string session, string function, string json)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, Uri.EscapeDataString(function));
        request.Content = new StringContent(json, Encoding.UTF8, "application/json");
        if (session.Length > 0) request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", session);
        try
        {
            using var response = m_Client.Send(request);
            using var reader = new StreamReader(response.Content.ReadAsStream(), Encoding.UTF8);
            return ((int)response.StatusCode, reader.ReadToEnd());
        }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException or IOException)
        {
            return (503, "");
        }
    }

    /// <summary>The name of a machine is enough.</summary>
    private static Uri BaseOf(string address)
    {
        if (address.Contains("://", StringComparison.Ordinal)) return new Uri(address.TrimEnd('/') + '/');
        var server = new UriBuilder("http://" + address);
        if (server.Uri.IsDefaultPort) server.Port = DefaultPort;
        return server.Uri;
    }
}
