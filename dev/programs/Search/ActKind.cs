namespace Duneshift.Search;

public enum ActKind
{
    Press,

    /// <summary>Twice within 0.2 s, as impatient players do.</summary>
    PressTwice,

    /// <summary>Once, and no answer comes to what that asks of the services.</summary>
    PressDeaf,

    /// <summary>From a button to the middle of the window.</summary>
    Drag,

    Key,
    Wait,

    /// <summary>Home, and from there to a race of the given kind.</summary>
    Race,

    /// <summary>With full throttle, for the length of the pause.</summary>
    Drive,

    /// <summary>A duel or a challenge comes to its end, one way or the other.</summary>
    End,

    /// <summary>A banner tells what a friend has sent.</summary>
    Message,

    /// <summary>Minimises the window for a moment.</summary>
    Minimise,

    /// <summary>Until the next start each request takes so many seconds.</summary>
    Slow,

    /// <summary>Gives the window another shape.</summary>
    Resize,

    /// <summary>Somebody kills the game and starts it again.</summary>
    Restart,
}
