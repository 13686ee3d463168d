namespace Duneshift.Search;

/// <summary>Who plays: much of the game opens only with money and experience.</summary>
public enum PlayerKind
{
    Newcomer,

    /// <summary>Knows the way, but has nothing yet.</summary>
    Beginner,
    Rich,

    /// <summary>Comes home to new levels and to today's gift.</summary>
    Promoted,
}
