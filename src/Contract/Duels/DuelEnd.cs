namespace Duneshift.Contract;

/// <summary>How a race of two ended, for one of them or for both.</summary>
internal enum DuelEnd
{
    Finished,

    /// <summary>The player went away, or was silent for too long.</summary>
    Left,

    /// <summary>For both, and nobody's fault.</summary>
    Cancelled,
}
