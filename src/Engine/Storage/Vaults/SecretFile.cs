using System.Text.Json;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>Secrets in a file that only its owner may read, for systems without a credential storage.</summary>
internal sealed class SecretFile : ISecretVault
{
    private const string FileName = "secrets.json";

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private static Dictionary<string, string>? m_Secrets;

    static SecretFile() => HostReset.Register(() => m_Secrets = null);

    /// <summary>
    /// Null while neither the file nor its copy can be read. While the file can't be, each look tries again, so that it can be written
    /// as soon as nobody holds it.
    /// </summary>
    private static Dictionary<string, string>? Secrets
    {
        get
        {
            if (m_Secrets != null) return m_Secrets;
            if (DataFolder.File(FileName) is not { } path) return m_Secrets = [];
            SafeFile.TryRead(path, bytes => JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [], () => [], out var secrets);
            if (!SafeFile.IsHeld(path)) m_Secrets = secrets;
            return secrets;
        }
    }

    /// <summary>Whether the file can't be read now. It may hold any secret.</summary>
    public bool IsHeld => Secrets == null;

    /// <summary>An empty text marks a secret that the system keeps.</summary>
    public bool TryGet(string key, out string? secret)
    {
        secret = Secrets?.GetValueOrDefault(key);
        if (secret != "") return !IsHeld;
        secret = null;
        return false;
    }

    public bool Set(string key, string? secret)
    {
        if (Secrets is not { } known) return false;
        if (known.GetValueOrDefault(key) == secret) return true;
        var secrets = new Dictionary<string, string>(known);
        if (secret == null) secrets.Remove(key);
        else secrets[key] = secret;
        try
        {
            if (DataFolder.File(FileName) is { } path) Write(path, secrets);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The login could not be saved: {fault.Message}");
            return false;
        }

        m_Secrets = secrets;
        return true;
    }

    /// <summary>
    /// Writes twice, so that the second copy holds the same: damage to one must not cost the player the account, and neither may keep
    /// what was removed.
    /// </summary>
    private static void Write(string path, Dictionary<string, string> secrets)
    {
        var content = JsonSerializer.SerializeToUtf8Bytes(secrets);
        for (var copy = 0; copy < 2; copy++) SafeFile.Write(path, content, mode: OwnerOnly);
    }
}
