namespace Duneshift.Engine.Storage;

/// <summary>A place that keeps short texts for the player alone.</summary>
internal interface ISecretVault
{
    /// <summary>Finds the text, or nothing when there is none. False when the place doesn't tell, as a locked key ring.</summary>
    bool TryGet(string key, out string? secret);

    /// <summary>Keeps a text; nothing removes it. False when the place cannot be used now.</summary>
    bool Set(string key, string? secret);
}
