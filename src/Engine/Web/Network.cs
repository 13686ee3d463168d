using System.Net.Security;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Web;

/// <summary>
/// The network as far as the game depends on it. A game that carries its services within itself needs none; a program
/// that plays against a server says here which, and how its connection can be judged.
/// </summary>
public static class Network
{
    static Network() => HostReset.Register(() => (Server, IsReachable, Probes) = (null, static () => true, []));

    /// <summary>Sends everything that the program asks of others. Whoever sends sets the limit of time.</summary>
    public static HttpClient Client { get; } = new(new HttpClientHandler
    {
        MaxAutomaticRedirections = 5,
        ServerCertificateCustomValidationCallback = (request, certificate, _, errors) =>
        {
            var isVouchedFor = errors == SslPolicyErrors.None;
            if (certificate == null || request.RequestUri?.Authority != Server?.Authority) return isVouchedFor;
            KnownServers.Recognise(Server!.Authority, certificate, isVouchedFor);
            return true;
        },
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>The server that the game plays on, if any. It is known by the certificate that it showed first.</summary>
    public static Uri? Server { get; set; }

    /// <summary>Somebody answers in the server's place, or its owner gave it a new certificate.</summary>
    public static bool IsServerChanged => KnownServers.HasRefused;

    /// <summary>
    /// Other addresses at which the player has met the same server. Null until its first answer, unless the player knows no other
    /// server.
    /// </summary>
    public static IReadOnlyList<string>? OtherAddresses => Server is { } server ? KnownServers.FindOtherAddresses(server.Authority) : [];

    /// <summary>The player has been on the server before.</summary>
    public static bool IsKnown(Uri server) => KnownServers.IsKnown(server.Authority);

    /// <summary>The system's own opinion.</summary>
    public static Func<bool> IsReachable { get; set; } = static () => true;

    /// <summary>Pages that answer as long as the connection works.</summary>
    public static IReadOnlyList<Uri> Probes { get; set; } = [];
}
