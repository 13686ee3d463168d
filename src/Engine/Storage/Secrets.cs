using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// Short texts that only the player may read, such as login keys; they are never logged. They are kept in the system's credential
/// storage. If there is none, or the player chose a data folder that should hold everything, a file that only its owner can read
/// keeps them.
/// </summary>
public static class Secrets
{
    private const string KeptBySystem = "";

    private const int MillisecondsToStart = 1000;

    private static readonly SecretFile m_File = new();

    /// <summary>Set by tests only. Their data folder is an unusual one, which would keep its secrets itself.</summary>
    private static ISecretVault? m_Vault;

    private static Task<ISecretVault>? m_Search;
    private static bool m_HasWarned;

    static Secrets() => HostReset.Register(() => (m_Vault, m_Search, m_HasWarned) = (null, null, false));

    /// <summary>
    /// Whether the player's file with secrets can't be read now, since another program holds it or it belongs to another user.
    /// </summary>
    public static bool IsFileHeld => m_File.IsHeld;

    /// <summary>
    /// Whether the system still tries to start a key ring, for which it takes half a minute. Until then the ring counts as locked, so that
    /// the game doesn't wait for it.
    /// </summary>
    public static bool IsVaultStarting => m_Search is { IsCompleted: false };

    /// <summary>The system's credential storage; the file if there is none.</summary>
    internal static ISecretVault SystemVault
    {
        get
        {
            var patience = m_Search == null ? MillisecondsToStart : 0;
            m_Search ??= Task.Run(FindSystemVault);
            return m_Search.Wait(patience) ? m_Search.Result : new SilentVault();
        }
        set => m_Search = Task.FromResult(value);
    }

    /// <summary>Where new secrets are kept.</summary>
    internal static ISecretVault Vault
    {
        get => m_Vault ?? (DataFolder.IsUsual ? SystemVault : m_File);
        set => m_Vault = SystemVault = value;
    }

    /// <summary>The secret, or an empty text.</summary>
    public static string Get(string key, bool staysInFolder = false) => TryGet(key, out var secret, staysInFolder) ? secret : "";

    /// <summary>
    /// Finds the secret, or an empty text if there is none. False if it can't be read now, because the key ring is locked or somebody
    /// holds the file. Don't treat that as "none": a new key would lock the player out of the old account.
    /// </summary>
    /// <param name="key">The name of the secret.</param>
    /// <param name="secret">The text, or an empty one.</param>
    /// <param name="staysInFolder">
    /// Keeps the secret in the data folder, for a key that only opens what lies beside it. In a key ring it would be no safer, but could
    /// be locked, lost, or missing after the folder has moved to another computer.
    /// </param>
    public static bool TryGet(string key, out string secret, bool staysInFolder = false)
    {
        var isInVault = !m_File.TryGet(key, out var filed);
        secret = filed ?? "";
        if (m_File.IsHeld) return false;
        if (staysInFolder && filed != null) return true;
        // The system still keeps the secrets of a folder that has left its usual place.
        ISecretVault? vault = null;
        string? kept = null;
        var isUnlocked = Ask(() => (vault = isInVault ? SystemVault : Vault).TryGet(key, out kept));
        if (kept != null && vault != m_File) m_File.Set(key, staysInFolder || Vault == m_File ? kept : KeptBySystem);
        // If the system has refused to store it, it is in the file.
        secret = kept ?? filed ?? "";
        if (isUnlocked || secret.Length > 0 || (staysInFolder && !isInVault)) return true;
        if (!m_HasWarned) Log.Warning("The system's key ring keeps the player's login and doesn't hand it out. Is it locked?");
        m_HasWarned = true;
        return false;
    }

    /// <summary>An empty text removes the secret. One in a locked key ring can't be removed.</summary>
    /// <returns>False if it couldn't be stored, for example because the disk is full.</returns>
    public static bool Set(string key, string secret, bool staysInFolder = false)
    {
        var kept = secret.Length == 0 ? null : secret;
        var vault = staysInFolder && kept != null ? m_File : Vault;
        // If the key ring is locked, keep the secret in the file: otherwise the player would lose the account.
        var isInFile = vault == m_File || !Ask(() => vault.TryGet(key, out _) && vault.Set(key, kept));
        return m_File.Set(key, isInFile || kept == null ? kept : KeptBySystem);
    }

    public static void Delete(string key) => Set(key, "");

    /// <summary>A locked key ring first waits for the player to type its password.</summary>
    private static bool Ask(Func<bool> question)
    {
        var answer = false;
        GameHost.WaitForPlayer(() => answer = question());
        return answer;
    }

    private static ISecretVault FindSystemVault()
    {
        if (OperatingSystem.IsWindows()) return new WindowsVault();
        if (OperatingSystem.IsMacOS()) return new MacVault();
        return LinuxVault.IsPossible ? new LinuxVault() : m_File;
    }
}
