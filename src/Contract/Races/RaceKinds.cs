namespace Duneshift.Contract;

internal static class RaceKinds
{
    public static bool IsDuel(this RaceKind kind) => kind is RaceKind.Duel or RaceKind.LinkDuel or RaceKind.FriendDuel;

    /// <summary>The two know each other: nobody else can take the opponent's place.</summary>
    public static bool IsAmongFriends(this RaceKind kind) => kind is RaceKind.LinkDuel or RaceKind.FriendDuel;
}
