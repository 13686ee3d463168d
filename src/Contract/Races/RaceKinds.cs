namespace Duneshift.Contract;

internal static class RaceKinds
{
    public static bool IsDuel(this RaceKind kind) => kind is RaceKind.Duel or RaceKind.LinkDuel or RaceKind.FriendDuel;

    /// <summary>Whether the race has no finish. That includes test drives.</summary>
    public static bool IsEndless(this RaceKind kind) => kind is RaceKind.Endless or RaceKind.TestDrive;

    /// <summary>Whether the players have agreed on the race, so that no other opponent can replace one.</summary>
    public static bool IsAmongFriends(this RaceKind kind) => kind is RaceKind.LinkDuel or RaceKind.FriendDuel;
}
