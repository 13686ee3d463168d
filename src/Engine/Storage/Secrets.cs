namespace Duneshift.Engine.Storage;

/// <summary>Short texts that nobody but the player may read, such as login keys. They are never logged.</summary>
public static class Secrets
{
    public static string Get(string key) => SecretFile.Read().GetValueOrDefault(key, "");

    /// <summary>An empty text removes the key.</summary>
    public static void Set(string key, string secret)
    {
        var secrets = SecretFile.Read();
        if (secret.Length == 0) secrets.Remove(key);
        else secrets[key] = secret;
        SecretFile.Write(secrets);
    }

    public static void Delete(string key) => Set(key, "");
}
