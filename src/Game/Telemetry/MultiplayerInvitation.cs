namespace Duneshift.Game.Telemetry;

/// <summary>How far an invitation to a race has come, by link or as a challenge.</summary>
public enum MultiplayerInvitation
{
    TriedSending,
    SentEntering,
    Accepted,
    AcceptedEntering,
    SentChallenge,
    SentChallengeEntering,
    ChallengeAccepted,
    AcceptedChallengeEntering,
}
