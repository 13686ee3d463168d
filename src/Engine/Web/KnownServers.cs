using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Web;

/// <summary>
/// Recognises servers by their certificates. A server at home has no trusted one, so the first certificate that it shows is
/// remembered. If the same address shows another one later, the connection is refused.
/// </summary>
internal static class KnownServers
{
    private const string FileName = "servers.json";

    private static readonly JsonSerializerOptions m_Options = new() { WriteIndented = true };
    private static readonly Lock m_Lock = new();

    private static Dictionary<string, string>? m_Fingerprints;

    private static volatile bool m_HasRefused;

    static KnownServers() => HostReset.Register(() => (m_Fingerprints, m_HasRefused) = (null, false));

    /// <summary>True if the last connection was refused because of its certificate.</summary>
    public static bool HasRefused => m_HasRefused;

    public static bool IsKnown(string server)
    {
        lock (m_Lock) return (m_Fingerprints ??= Load()).ContainsKey(server);
    }

    /// <summary>
    /// Other addresses at which the player has met the same server. Null if that isn't known yet, because it hasn't shown its
    /// certificate.
    /// </summary>
    public static IReadOnlyList<string>? FindOtherAddresses(string server)
    {
        lock (m_Lock)
        {
            m_Fingerprints ??= Load();
            if (m_Fingerprints.TryGetValue(server, out var fingerprint))
                return [.. m_Fingerprints.Where(known => known.Key != server && known.Value == fingerprint).Select(known => known.Key)];
            return m_Fingerprints.Count > 0 ? null : [];
        }
    }

    /// <summary>Throws if this isn't the server that the player knows.</summary>
    /// <param name="isVouchedFor">The system trusts the certificate for this address, so it may replace an older one.</param>
    public static void Recognise(string server, X509Certificate certificate, bool isVouchedFor)
    {
        var fingerprint = certificate.GetCertHashString(HashAlgorithmName.SHA256);
        lock (m_Lock)
        {
            m_Fingerprints ??= Load();
            var known = m_Fingerprints.GetValueOrDefault(server);
            m_HasRefused = known != null && known != fingerprint && !isVouchedFor;
            if (m_HasRefused)
            {
                throw new AuthenticationException(
                    $"it shows another certificate than before and may be somebody else's. "
                    + $"If its owner changed it, delete the line of {server} in {DataFolder.File(FileName)}");
            }

            if (known == fingerprint) return;
            m_Fingerprints[server] = fingerprint;
            Save(m_Fingerprints);
        }
    }

    private static Dictionary<string, string> Load() => DataFolder.File(FileName) is { } path
        ? SafeFile.Read(path, bytes => JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [], () => [])
        : [];

    private static void Save(Dictionary<string, string> fingerprints)
    {
        if (DataFolder.File(FileName) is not { } path) return;
        try
        {
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(fingerprints, m_Options), keepsPrevious: false);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The server's certificate could not be remembered: {fault.Message}");
        }
    }
}
