namespace Duneshift.Search;

/// <summary>The kinds of players. Much of the game needs money and experience.</summary>
public enum PlayerKind
{
    Newcomer,

    /// <summary>Has finished the tutorial, but owns nothing yet.</summary>
    Beginner,
    Rich,

    /// <summary>Has new levels and today's gift to claim.</summary>
    Promoted,
}
