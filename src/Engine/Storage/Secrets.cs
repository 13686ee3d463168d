using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// Short texts that nobody but the player may read, such as login keys; they are never logged. The system's credential
/// storage keeps them, or a file that only its owner can read: where the system has none, and in a data folder that the
/// player chose, which then holds all that belongs to that player.
/// </summary>
public static class Secrets
{
    private static readonly SecretFile m_File = new();
    private static ISecretVault? m_System;

    static Secrets() => HostReset.Register(() => m_System = null);

    private static ISecretVault Vault => m_System ??= DataFolder.IsUsual ? FindSystemVault() : m_File;

    /// <summary>The secret, or an empty text.</summary>
    public static string Get(string key) => Vault.Get(key) ?? m_File.Get(key) ?? "";

    /// <summary>An empty text removes the secret.</summary>
    public static void Set(string key, string secret)
    {
        var kept = secret.Length == 0 ? null : secret;
        // A key ring that stays locked must not cost the player their account.
        if (Vault.Set(key, kept) && Vault != m_File) m_File.Set(key, null);
        else m_File.Set(key, kept);
    }

    public static void Delete(string key) => Set(key, "");

    private static ISecretVault FindSystemVault()
    {
        if (OperatingSystem.IsWindows()) return new WindowsVault();
        if (OperatingSystem.IsMacOS()) return new MacVault();
        return LinuxVault.IsPossible ? new LinuxVault() : m_File;
    }
}
