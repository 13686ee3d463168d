namespace Duneshift.Search;

public enum ActKind
{
    Press,

    /// <summary>Twice within 0.2 s, as impatient players do.</summary>
    PressTwice,

    /// <summary>Once, and the answers to its requests get lost.</summary>
    PressDeaf,

    /// <summary>From a button to the middle of the window.</summary>
    Drag,

    Key,
    Wait,

    /// <summary>Goes to the garage, and from there to a race of the given kind.</summary>
    Race,

    /// <summary>With full throttle, for the length of the pause.</summary>
    Drive,

    /// <summary>Ends a duel or a challenge, won or lost.</summary>
    End,

    /// <summary>A message from a friend arrives.</summary>
    Message,

    /// <summary>Opens a link from a friend: to a race, to a friendship or to another server.</summary>
    Link,

    /// <summary>The services can't be reached any more, or again.</summary>
    Network,

    /// <summary>The services end the session.</summary>
    EndSession,

    /// <summary>The player does something on another device.</summary>
    Elsewhere,

    /// <summary>Minimises the window for a moment.</summary>
    Minimise,

    /// <summary>Each request takes a number of seconds, until the next restart.</summary>
    Slow,

    /// <summary>Changes the shape of the window.</summary>
    Resize,

    /// <summary>Kills the game and starts it again.</summary>
    Restart,
}
