using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Tests.Storage;

/// <summary>Simulates a system's key ring that can be locked.</summary>
internal sealed class KeyRing : ISecretVault
{
    private readonly Dictionary<string, string?> m_Secrets = [];

    public bool IsLocked { get; set; }

    /// <summary>Called when it waits for its password.</summary>
    public Action? Waits { get; init; }

    public bool TryGet(string key, out string? secret)
    {
        Waits?.Invoke();
        secret = IsLocked ? null : m_Secrets.GetValueOrDefault(key);
        return !IsLocked;
    }

    public bool Set(string key, string? secret)
    {
        m_Secrets[key] = secret;
        return true;
    }
}
