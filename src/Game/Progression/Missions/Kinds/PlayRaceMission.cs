using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Progression;

/// <summary>Run races, won or lost, if need be of one mode or on one road.</summary>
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
        // A result may come late, when another race has been described already.
        if ((RequiredGameMode ?? mode) == mode && (RequiredMap == null || RequiredMap == OnlineServicePF.LastUpdateScoreResult.MapName))
            IncrementProgress();
    }
}
