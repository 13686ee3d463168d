namespace Duneshift.Contract;

internal static class RaceKinds
{
    public static bool IsDuel(this RaceKind kind) => kind is RaceKind.Duel or RaceKind.LinkDuel or RaceKind.FriendDuel;

    /// <summary>Whoever tries a car does so on an endless road.</summary>
    public static bool IsEndless(this RaceKind kind) => kind is RaceKind.Endless or RaceKind.TestDrive;

    /// <summary>The two know each other: nobody else can take the opponent's place.</summary>
    public static bool IsAmongFriends(this RaceKind kind) => kind is RaceKind.LinkDuel or RaceKind.FriendDuel;
}
