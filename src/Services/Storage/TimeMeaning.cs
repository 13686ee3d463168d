namespace Duneshift.Services.Storage;

/// <summary>What a stored time stands for, which decides what becomes of it when a clock that was ahead is put right.</summary>
internal enum TimeMeaning
{
    /// <summary>When something was, or from when on it can be had. It moves back as far as the clock, at least to the present.</summary>
    Moment,

    /// <summary>
    /// Until when something lasts that the player has. It stays, since that may have been bought while the clock was right; but a clock
    /// that was a year ahead gives nobody a year: then no more is left than can be bought at once.
    /// </summary>
    Until,

    /// <summary>When a period of days began. It moves back by whole days: the next one begins at the same time of the day.</summary>
    DayBegin,

    /// <summary>A race goes by the moment of its start, also in games that still run. It never changes.</summary>
    Name,
}
