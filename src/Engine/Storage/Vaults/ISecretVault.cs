namespace Duneshift.Engine.Storage;

/// <summary>A place that keeps short texts for the player alone.</summary>
internal interface ISecretVault
{
    /// <summary>The text, or nothing when there is none.</summary>
    string? Get(string key);

    /// <summary>Keeps a text; nothing removes it. False when the place cannot be used now.</summary>
    bool Set(string key, string? secret);
}
