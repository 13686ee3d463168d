using System.Text.Json.Serialization;

namespace Duneshift.Contract;

/// <summary>The result of a race as reported by the game. The services only pay for what is plausible.</summary>
internal sealed record UpdateScoreParams : IRequest<UpdateScoreReply>
{
    private const int ChallengeMode = 1;
    private const int TutorialMode = 2;

    private RaceKind? m_Kind;

    /// <summary>The start time that the services gave the race; 0 if it wasn't announced.</summary>
    public long startTime { get; set; }

    public int score { get; set; }

    /// <summary>The catalogue's number of the car.</summary>
    public int vehicleIndex { get; set; }

    /// <summary>In metres.</summary>
    public int distance { get; set; }

    /// <summary>
    /// 1 if the player won, -1 if the opponent did, 0 for a draw. A single-player race counts as won unless its goal was missed.
    /// </summary>
    public int win { get; set; } = 1;

    /// <summary>-1 in a single-player race.</summary>
    public int opponentScore { get; set; } = -1;

    public int crashCount { get; set; }

    public int opposingLaneSeconds { get; set; }

    public int maxSpeedKmh { get; set; }

    public int overtakes { get; set; }

    /// <summary>1 in a test drive.</summary>
    public int td { get; set; }

    /// <summary>1 with manual gears.</summary>
    public int mg { get; set; }

    /// <summary>The <see cref="RaceTicket"/>, written just before sending.</summary>
    public int ticket { get; set; }

    public int spMode { get; set; }

    /// <summary>The index of the challenge. Games of an earlier version leave it out, and mean the player's next one.</summary>
    public int? challengeLevel { get; set; }

    /// <summary>1 when the opponent was a bot.</summary>
    public int opponentType { get; set; }

    public string? opponentId { get; set; }

    /// <summary>The road's name.</summary>
    public string map { get; set; } = "";

    /// <summary>
    /// Games of an earlier version describe it with three numbers instead. Their results may still be waiting on devices, and
    /// their servers may still be running.
    /// </summary>
    [JsonPropertyName("kind")]
    public RaceKind Kind
    {
        get => m_Kind ?? (
            opponentScore >= 0 ? RaceKind.Duel
            : td == 1 ? RaceKind.TestDrive
            : spMode == TutorialMode ? RaceKind.Tutorial
            : spMode == ChallengeMode ? RaceKind.Challenge
            : RaceKind.Endless);
        set
        {
            m_Kind = value;
            td = value == RaceKind.TestDrive ? 1 : 0;
            spMode = value switch { RaceKind.Challenge => ChallengeMode, RaceKind.Tutorial => TutorialMode, _ => 0 };
        }
    }

    /// <summary>Whether one of the players left before the start, so that the race doesn't count.</summary>
    [JsonIgnore]
    public bool IsCalledOff => Kind.IsDuel() && win == 0 && distance == 0;
}
