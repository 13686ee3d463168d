using System.Globalization;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Core.State;

public static partial class Registry
{
    private static readonly AccountSetting<string> m_AppleUserId = new("AppleUserId", Plain.Text());
    private static readonly Setting<string> m_MultiplayerBestRegion = new("MultiplayerBestRegion", Plain.Text("eu"));
    private static readonly Setting<string> m_MultiplayerCluster = new("MultiplayerCluster", Plain.Text());
    private static readonly Setting<List<string>> m_OpenStakes = new("OpenStakes", Plain.Record(() => new List<string>()), flushes: true);
    private static readonly Setting<DateTime> m_LastLoginDateTime = new("LastLoginDateKey", new StoredForm<DateTime>(
        text => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : DateTime.Now,
        time => time.ToString("G", CultureInfo.InvariantCulture)));

    public static DateTime LastLoginDateTime { get => m_LastLoginDateTime.Value; set => m_LastLoginDateTime.Value = value; }

    public static string AppleUserId { get => m_AppleUserId.Value; set => m_AppleUserId.Value = value; }

    public static string MultiplayerBestRegion { get => m_MultiplayerBestRegion.Value; set => m_MultiplayerBestRegion.Value = value; }

    public static string MultiplayerCluster { get => m_MultiplayerCluster.Value; set => m_MultiplayerCluster.Value = value; }

    /// <summary>The accounts whose race for a stake has begun on this device, and that the services haven't settled yet.</summary>
    public static IReadOnlyList<string> OpenStakes { get => m_OpenStakes.Value; set => m_OpenStakes.Value = [.. value]; }

    /// <summary>
    /// The key to the player's account; anyone who has it can log in as the player. There is a different one for each server, so
    /// that no server can open the accounts of another.
    /// </summary>
    public static string CustomAuthId
    {
        get => Secret(CustomAuthIdKey, IsAtHome);
        set => Secrets.Set(CustomAuthIdKey, value, IsAtHome);
    }

    /// <summary>
    /// The key can't be read now, because the system's key ring is locked or somebody holds its file. Don't make a new one: it would open
    /// another account.
    /// </summary>
    public static bool IsCustomAuthIdHeldBack => !Secrets.TryGet(CustomAuthIdKey, out _, IsAtHome);

    public static string AppleIdentityToken
    {
        get => Secret(KeyHere("AppleIdentityToken"));
        set => Secrets.Set(KeyHere("AppleIdentityToken"), value);
    }

    public static string FacebookAccessToken
    {
        get => Secrets.Get(KeyHere("FacebookAccessToken"));
        set => Secrets.Set(KeyHere("FacebookAccessToken"), value);
    }

    /// <summary>True if the game runs its own services, whose accounts are stored in the player's data folder.</summary>
    private static bool IsAtHome => Network.Server == null;

    /// <summary>The sign-in that opens the account can't be read yet, because the key ring that holds it still has to start.</summary>
    public static bool IsSignInLate => LoginType != LoginType.Custom
        && !Secrets.TryGet(KeyHere(LoginType == LoginType.Apple ? "AppleIdentityToken" : "FacebookAccessToken"), out _) && Secrets.IsVaultStarting;

    private static string CustomAuthIdKey => KeyHere("CustomAuthId");

    /// <summary>
    /// Finds the player's key for this server under its earlier addresses, since servers at home often get a new one. If there is
    /// none, makes a key for a new account. False if it can't be told yet, or if the key can't be stored: with one that is lost at
    /// the end, so would be the account.
    /// </summary>
    public static bool TryFindCustomAuthId()
    {
        if (Network.OtherAddresses is not { } addresses) return false;
        var key = "";
        foreach (var address in addresses)
            if (key.Length == 0 && !Secrets.TryGet(KeyAt("CustomAuthId", address), out key)) return false;
        return Secrets.Set(CustomAuthIdKey, key.Length > 0 ? key : Guid.NewGuid().ToString(), IsAtHome);
    }

    /// <summary>Forgets the sign-in that opened the account, so that only the device's own key does.</summary>
    public static void ForgetSignIn()
    {
        LoginType = LoginType.Custom;
        FacebookLinked = AppleLinked = false;
        AppleUserId = AppleIdentityToken = FacebookAccessToken = "";
        Save();
    }

    /// <summary>The name under which something is stored that belongs to the player's account on the present server.</summary>
    internal static string KeyHere(string key) => Network.Server is { } server ? KeyAt(key, server.Authority) : key;

    private static string KeyAt(string key, string address) => $"{key} {address}";

    /// <summary>Moves a value that an older version stored in the plain preferences to the secret storage.</summary>
    private static string Secret(string key, bool staysInFolder = false)
    {
        if (Preferences.GetText(key) is not { Length: > 0 } plain) return Secrets.Get(key, staysInFolder);
        if (Secrets.Set(key, plain, staysInFolder)) Preferences.Erase(key);
        return plain;
    }
}
