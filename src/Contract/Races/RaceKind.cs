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

    /// <summary>Against anybody, for a stake where the room has one.</summary>
    Duel,

    /// <summary>Against whoever opened the player's link.</summary>
    LinkDuel,

    /// <summary>Against a friend who was called, or who called.</summary>
    FriendDuel,
}
