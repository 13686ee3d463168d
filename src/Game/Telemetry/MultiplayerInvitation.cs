namespace Duneshift.Game.Telemetry;

/// <summary>The states of an invitation to a race, by link or as a challenge.</summary>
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
