using System.Net.Security;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Web;

/// <summary>
/// The program's network settings. A game with its own built-in services needs none; a program that plays on a server sets its
/// address here, and how to check the connection.
/// </summary>
public static class Network
{
    static Network() => HostReset.Register(() => (Server, IsReachable, Probes) = (null, static () => true, []));

    /// <summary>For all requests. It has no timeout of its own: every request sets one.</summary>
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

    /// <summary>The server that the game plays on, or null. It is recognised by the first certificate that it showed.</summary>
    public static Uri? Server { get; set; }

    /// <summary>The server's address as it is stored on the device; empty without one.</summary>
    public static string Address => Server?.Authority ?? "";

    /// <summary>
    /// True if the server shows another certificate than before: it is a different server, or its owner replaced the certificate.
    /// </summary>
    public static bool IsServerChanged => KnownServers.HasRefused;

    /// <summary>
    /// Other addresses at which the player has met the same server. Null until its first answer, unless the player knows no other
    /// server.
    /// </summary>
    public static IReadOnlyList<string>? OtherAddresses => Server is { } server ? KnownServers.FindOtherAddresses(server.Authority) : [];

    /// <summary>Whether a stored <see cref="Address"/> means the present server, if need be an earlier address of it.</summary>
    public static bool IsHere(string address) => address == Address || OtherAddresses?.Contains(address) == true;

    /// <summary>Whether the player has been on the server before.</summary>
    public static bool IsKnown(Uri server) => KnownServers.IsKnown(server.Authority);

    /// <summary>Whether the operating system reports a network connection.</summary>
    public static Func<bool> IsReachable { get; set; } = static () => true;

    /// <summary>Pages that answer as long as there is an internet connection.</summary>
    public static IReadOnlyList<Uri> Probes { get; set; } = [];
}
