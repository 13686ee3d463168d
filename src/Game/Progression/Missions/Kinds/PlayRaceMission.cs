using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Progression;

/// <summary>Finish races, won or lost, optionally in one mode or on one map.</summary>
public sealed class PlayRaceMission : SimpleEventRunCountTrackingMission
{
    public int RequiredRaceCount => Whole();

    public MissionManager.GameMode? RequiredGameMode => Mode();

    public string? RequiredMap => Text();

    public override string Description
    {
        get
        {
            var mode = RequiredGameMode is { } required ? MissionManager.GameModeEnumToLocalizedString(required) : "";
            var map = MapRepository.Instance.GetMapInfo(RequiredMap)?.GetRoadName() ?? RequiredMap ?? "";
            var ending = (RequiredGameMode, RequiredMap) switch
            {
                (null, null) => "Description",
                (null, _) => "_RequiredMapDescription",
                (_, null) => "_RequiredGameModeDescription",
                _ => "_RequiredGameMode_RequiredMapDescription",
            };
            return Describe(ending, Marked(RequiredRaceCount), mode, Marked(map));
        }
    }

    public override int GetRequiredEventRunCount() => RequiredRaceCount;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        // Use the map of the result: it may arrive late, when another race was already chosen.
        if ((RequiredGameMode ?? mode) == mode && (RequiredMap == null || RequiredMap == OnlineServicePF.LastUpdateScoreResult.MapName))
            IncrementProgress();
    }
}
