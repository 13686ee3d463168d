using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// Short texts that nobody but the player may read, such as login keys; they are never logged. The system's credential
/// storage keeps them, or a file that only its owner can read: where the system has none, and in a data folder that the
/// player chose, which then holds all that belongs to that player.
/// </summary>
public static class Secrets
{
    private const string KeptBySystem = "";

    private static readonly SecretFile m_File = new();
    private static ISecretVault? m_Vault;
    private static bool m_HasWarned;

    static Secrets() => HostReset.Register(() => (m_Vault, m_HasWarned) = (null, false));

    internal static ISecretVault Vault
    {
        get => m_Vault ??= DataFolder.IsUsual ? FindSystemVault() : m_File;
        set => m_Vault = value;
    }

    /// <summary>The secret, or an empty text.</summary>
    public static string Get(string key, bool staysInFolder = false) => TryGet(key, out var secret, staysInFolder) ? secret : "";

    /// <summary>
    /// Finds the secret, or an empty text when there is none. False while the system holds it back, as a locked key ring does:
    /// whoever took that for an empty one would make a new key, and lose all that the old one opens.
    /// </summary>
    /// <param name="key">Its name.</param>
    /// <param name="secret">What is kept under it.</param>
    /// <param name="staysInFolder">
    /// It opens nothing but what lies beside it in the data folder. Anywhere else, a key ring that is locked or was emptied would only
    /// keep the player out, and so would another computer to which the folder moves.
    /// </param>
    public static bool TryGet(string key, out string secret, bool staysInFolder = false)
    {
        var isElsewhere = !m_File.TryGet(key, out var found);
        secret = found ?? "";
        if (staysInFolder && found != null) return true;
        var isCertain = Vault.TryGet(key, out var kept);
        if (kept != null && Vault != m_File) m_File.Set(key, staysInFolder ? kept : KeptBySystem);
        // The file has what the system once refused to keep.
        secret = kept ?? found ?? "";
        if (isCertain || secret.Length > 0 || (staysInFolder && !isElsewhere)) return true;
        if (!m_HasWarned) Log.Warning("The system's key ring keeps the player's login and doesn't hand it out. Is it locked?");
        m_HasWarned = true;
        return false;
    }

    /// <summary>An empty text removes the secret. One that the system holds back is left alone.</summary>
    public static void Set(string key, string secret, bool staysInFolder = false)
    {
        var kept = secret.Length == 0 ? null : secret;
        // A key ring that stays locked must not cost the player their account.
        if ((staysInFolder && kept != null) || Vault == m_File || !Vault.TryGet(key, out _) || !Vault.Set(key, kept)) m_File.Set(key, kept);
        else m_File.Set(key, kept == null ? null : KeptBySystem);
    }

    public static void Delete(string key) => Set(key, "");

    private static ISecretVault FindSystemVault()
    {
        if (OperatingSystem.IsWindows()) return new WindowsVault();
        if (OperatingSystem.IsMacOS()) return new MacVault();
        return LinuxVault.IsPossible ? new LinuxVault() : m_File;
    }
}
