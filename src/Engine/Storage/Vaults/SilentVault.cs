namespace Duneshift.Engine.Storage;

/// <summary>Stands in for a key ring that still has to start.</summary>
internal sealed class SilentVault : ISecretVault
{
    public bool TryGet(string key, out string? secret)
    {
        secret = null;
        return false;
    }

    public bool Set(string key, string? secret) => false;
}
