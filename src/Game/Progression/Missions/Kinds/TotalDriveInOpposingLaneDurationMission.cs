using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Drive against the traffic, all races of the career together.</summary>
public sealed class TotalDriveInOpposingLaneDurationMission : SimpleStatTrackingMission
{
    /// <summary>In minutes.</summary>
    public float RequiredTotalDuration => Number();

    /// <summary>With the hours too: the bar counts seconds, but thousands of them tell nobody how long that is.</summary>
    public override string Description =>
        RequiredTotalDuration < 60 ? base.Description : $"{base.Description} ({TimeTexts.Hours((int)RequiredTotalDuration)})";

    public override int GetStatValue() => OnlineServicePF.CareerOpposingLaneSeconds + (int)RunningRace.OpposingLaneSeconds;

    public override int GetStatRequiredValue() => (int)MathF.Round(RequiredTotalDuration * 60);

    public override void OnGameUpdate(float deltaTime) => CheckWinCondition();
}
