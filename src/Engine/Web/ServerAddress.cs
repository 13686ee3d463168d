using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;

namespace Duneshift.Engine.Web;

/// <summary>Where a server listens, in the words of people.</summary>
public static class ServerAddress
{
    private const string Secure = "https://";

    /// <summary>Reads a name, an IP or a secure URL.</summary>
    /// <param name="usualPort">The port of an address that names none; also of a URL, for our servers seldom use the web's.</param>
    public static bool TryParse(string text, int usualPort, [NotNullWhen(true)] out Uri? address)
    {
        address = null;
        var place = text.StartsWith(Secure, StringComparison.OrdinalIgnoreCase) ? text[Secure.Length..] : text;
        if (place.Contains("://", StringComparison.Ordinal)) return false;
        if (!place.StartsWith('[') && IPAddress.TryParse(place, out var ip) && ip.AddressFamily == AddressFamily.InterNetworkV6)
            place = $"[{place}]";

        // A scheme that has no port of its own tells whether the text names one.
        if (!Uri.TryCreate("server://" + place, UriKind.Absolute, out var parts) || parts.Port == 0 || parts.UserInfo.Length > 0
            || Uri.CheckHostName(parts.DnsSafeHost) == UriHostNameType.Unknown) return false;
        var port = parts.IsDefaultPort ? usualPort : parts.Port;
        address = new UriBuilder(Uri.UriSchemeHttps, parts.DnsSafeHost, port, parts.AbsolutePath.TrimEnd('/') + '/').Uri;
        return true;
    }
}
