namespace Duneshift.Contract;

/// <summary>
/// The version of what games and rooms send each other. Both sides say theirs before the first datagram, since nobody could read one of
/// another version.
/// </summary>
internal static class RoomVersion
{
    /// <summary>Goes up with every change. Those who don't say theirs have an earlier one.</summary>
    public const int Current = 2;
}
