namespace Duneshift.Engine.Storage;

/// <summary>Stores short texts that only the player can read.</summary>
internal interface ISecretVault
{
    /// <summary>
    /// Finds the text, or null if there is none. False if it can't be read now, for example because a key ring is locked.
    /// </summary>
    bool TryGet(string key, out string? secret);

    /// <summary>Stores a text; null removes it. False if that isn't possible now.</summary>
    bool Set(string key, string? secret);
}
