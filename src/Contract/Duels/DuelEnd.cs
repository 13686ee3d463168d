namespace Duneshift.Contract;

/// <summary>How a race of two ended, for one of them or for both.</summary>
internal enum DuelEnd
{
    Finished,

    /// <summary>The player left, or sent nothing for too long.</summary>
    Left,

    /// <summary>The race was cancelled for both, through no fault of theirs.</summary>
    Cancelled,
}
