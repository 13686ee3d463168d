/*
 * Answers questions about the current match by looking into Match at each access; nothing is
 * stored here, so an answer changes as soon as Match does. Without a match the answers are an
 * empty name, 0, null or false, and callers needn't check for one first.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Online;

/// <summary>Short forwards to the current match, for screens and others.</summary>
public static partial class MultiplayerManager
{
    public static string RequestedRoomName => Match?.RoomName ?? "";

    /// <summary>On the real clock.</summary>
    public static double ConnectRequestTime => Match?.Requested ?? 0;

    public static MultiplayerParticipant? User => Match?.User;

    public static MultiplayerParticipant? Opponent => Match?.Opponent;

    /// <summary>The opponent is a bot.</summary>
    public static bool CreateFakeOpponent => Match is { Bot: not null };

    public static bool IamLeader => Match is { IamLeader: true };

    public static bool IsPlayerConnected => Match is { IsPlayerConnected: true };

    public static bool IsOpponentConnected => Match is { IsOpponentConnected: true };

    public static Texture? UserProfilePicture => User?.Picture;

    public static Texture? OpponentProfilePicture => Opponent?.Picture;

    /// <summary>
    /// The profile comes later than the opponent, so 0 can mean that it isn't known yet as well as
    /// that there is no experience.
    /// </summary>
    public static int OpponentXp => Opponent?.Profile?.Xp ?? 0;

    public static int OpponentMultiplayerRaceCount => Opponent?.Profile?.Statistic(PublicStatistic.MultiplayerRaceCount) ?? 0;

    public static int OpponentMultiplayerWinCount => Opponent?.Profile?.Statistic(PublicStatistic.MultiplayerWinCount) ?? 0;

    /// <summary>
    /// False too while the match has no race.
    /// </summary>
    public static bool OpponentIsReady => Match is { Race.OpponentIsReady: true };

    public static bool OpponentWantsRaceAgain => Match is { Race.OpponentWantsRaceAgain: true };

    public static bool IsRematchAgreed => Match is { IsRematchAgreed: true };
}
