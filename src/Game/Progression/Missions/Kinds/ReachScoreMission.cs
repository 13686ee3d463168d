/*
 * Adds the points gained since the last update to the stored count, so that it grows during a race
 * and carries over to the next.
 */
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>Score points, in any number of races.</summary>
public sealed class ReachScoreMission : SimpleEventRunCountTrackingMission
{
    private int m_Counted;

    public int ScoreToReach => Whole();

    /// <summary>An unknown mode counts as endless drives.</summary>
    public MissionManager.GameMode? RequiredGameMode => Text() == null ? null : Mode() ?? MissionManager.GameMode.Single;

    public override string Description => RequiredGameMode is { } mode
        ? Describe("_RequiredGameMode_Description", Marked(ScoreToReach), MissionManager.GameModeEnumToLocalizedString(mode))
        : base.Description;

    public override int GetRequiredEventRunCount() => ScoreToReach;

    public override void OnGameStart() => m_Counted = 0;

    public override void OnGameUpdate(float deltaTime)
    {
        var score = GameManager.Instance?.Score ?? 0;
        // A required mode of null matches any race. If the score rises from 250 to 300, 50 is
        // added.
        if (score > m_Counted && (RequiredGameMode ?? RunningRace.Mode) == RunningRace.Mode) EventRunCount += score - m_Counted;
        // Without a game the score is 0, which also resets this.
        m_Counted = score;
    }
}
