namespace Duneshift.Game.Backend;

/// <summary>One of the player's last online races.</summary>
public sealed class MatchResultInfo
{
    /// <summary>The opponent's.</summary>
    public string? id;

    public DriverName displayName;

    public string? avatarUrl;

    public MatchResult matchResult;
}
