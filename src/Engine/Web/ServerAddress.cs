using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;

namespace Duneshift.Engine.Web;

/// <summary>Parses server addresses that players type.</summary>
public static class ServerAddress
{
    private const string Secure = "https://";

    /// <summary>Accepts a host name, an IP address or an https URL.</summary>
    /// <param name="usualPort">Used if the address contains none, even in a URL, because our servers seldom use port 443.</param>
    public static bool TryParse(string text, int usualPort, [NotNullWhen(true)] out Uri? address)
    {
        address = null;
        var place = text.StartsWith(Secure, StringComparison.OrdinalIgnoreCase) ? text[Secure.Length..] : text;
        if (place.Contains("://", StringComparison.Ordinal)) return false;
        if (!place.StartsWith('[') && IPAddress.TryParse(place, out var ip) && ip.AddressFamily == AddressFamily.InterNetworkV6)
            place = $"[{place}]";

        // This scheme has no default port, so IsDefaultPort shows whether the text contains one.
        if (!Uri.TryCreate("server://" + place, UriKind.Absolute, out var parts) || parts.Port == 0 || parts.UserInfo.Length > 0
            || Uri.CheckHostName(parts.DnsSafeHost) == UriHostNameType.Unknown) return false;
        var port = parts.IsDefaultPort ? usualPort : parts.Port;
        address = new UriBuilder(Uri.UriSchemeHttps, parts.DnsSafeHost, port, parts.AbsolutePath.TrimEnd('/') + '/').Uri;
        return true;
    }
}
