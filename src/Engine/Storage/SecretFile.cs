/*
 * Keeps the secrets as one dictionary in memory and mirrors it to a JSON file in the data folder.
 * The first Read loads it; later ones return the same instance until Write replaces it or a host
 * reset drops it. Without a path from DataFolder it lives in memory only.
 */
using System.Text.Json;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>Secrets in a file that only its owner may read, for systems without a credential storage.</summary>
internal static class SecretFile
{
    private const string FileName = "secrets.json";

    private static Dictionary<string, string>? m_Secrets;

    static SecretFile() => HostReset.Register(() => m_Secrets = null);

    public static Dictionary<string, string> Read() => m_Secrets ??= DataFolder.File(FileName) is { } path
        ? SafeFile.Read(path, bytes => JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [], () => [])
        : [];

    public static void Write(Dictionary<string, string> secrets)
    {
        m_Secrets = secrets;
        if (DataFolder.File(FileName) is { } path)
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(secrets), UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }
}
