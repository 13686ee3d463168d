namespace Duneshift.Game.Online;

/// <summary>A developer's choice over the remote configuration's.</summary>
public enum UseConfigType
{
    FromConfig,
    True,
    False,
}
