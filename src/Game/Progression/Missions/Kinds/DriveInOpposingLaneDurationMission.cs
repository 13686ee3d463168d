/*
 * Turns the race's running total of seconds in the opposing lane into progress by adding only what
 * is new since the last update.
 */
namespace Duneshift.Game.Progression;

/// <summary>Drive against the traffic for a while, in any number of races.</summary>
public sealed class DriveInOpposingLaneDurationMission : MissionLevel
{
    private float m_Counted;

    public float NeededMinutes => Number();

    public override string Description => Describe("Description", Marked(NeededSeconds));

    private float NeededSeconds => NeededMinutes * 60;

    public override UIMissionBarData GetBarData() =>
        new((int)MathF.Round(NeededSeconds), (int)MathF.Round(Progress * NeededSeconds));

    public override void OnGameStart() => m_Counted = 0;

    public override void OnGameUpdate(float deltaTime)
    {
        var driven = RunningRace.OpposingLaneSeconds;
        // With 2 needed minutes, 3 new seconds add 3 / 120 = 0.025.
        if (driven > m_Counted) MissionInterface.UpdateProgress(Progress + (driven - m_Counted) / NeededSeconds);
        // Follows a falling total too, so counting resumes from the lower value.
        m_Counted = driven;
    }
}
