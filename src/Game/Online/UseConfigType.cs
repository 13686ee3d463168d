namespace Duneshift.Game.Online;

/// <summary>A developer's override for a value of the remote configuration.</summary>
public enum UseConfigType
{
    FromConfig,
    True,
    False,
}
