namespace Duneshift.Contract;

/// <summary>The kinds of race. Whatever differs between races for the player or the services follows from this one value.</summary>
internal enum RaceKind
{
    Endless,

    /// <summary>A level of the challenge ladder.</summary>
    Challenge,

    /// <summary>The first lesson.</summary>
    Tutorial,

    /// <summary>In a car that isn't the player's.</summary>
    TestDrive,

    /// <summary>Against any player, for a stake if the room has one.</summary>
    Duel,

    /// <summary>Against the player who opened this one's link, or whose link they opened.</summary>
    LinkDuel,

    /// <summary>Against a friend, after an invitation by either.</summary>
    FriendDuel,
}
