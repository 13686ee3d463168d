using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Progression;

/// <summary>One level of the challenge ladder: a short course with one goal.</summary>
public sealed class ChallengeModeLevelData
{
    public string MapId { get; set; } = "Map1";

    public List<ObstacleData> Obstacles { get; set; } = [];

    /// <summary>In the order of the course.</summary>
    public List<CheckpointData> CheckpointDatas { get; set; } = [];

    public List<TimePickupData> TimePickups { get; set; } = [];

    public bool GenerateTimePickups { get; set; }

    /// <summary>The time limit in seconds at the start.</summary>
    public float InitialRemainingTime { get; set; } = 15;

    public float TimeBonusPerOvertake { get; set; }

    public ChallengeModeLevelGoal Goal { get; set; }

    /// <summary>Metres from the start to the finish line, if that is the goal.</summary>
    public float FinishLine { get; set; } = 1000;

    public int RequiredOvertakes { get; set; }

    public bool LimitedCrashes { get; set; }

    public int MaxCrashes { get; set; }

    public Season Season { get; set; }

    public DayStatus DayStatus { get; set; }

    public Weather Weather { get; set; }

    public TrafficDensity TrafficDensity { get; set; } = TrafficDensity.Moderate;

    /// <summary>The kind of challenge that is shown to players.</summary>
    public ChallengeLevelType GetChallengeLevelType() => Goal switch
    {
        ChallengeModeLevelGoal.DoOvertakes => ChallengeLevelType.Overtake,
        ChallengeModeLevelGoal.ReachFinish when LimitedCrashes => ChallengeLevelType.NoCrash,
        _ => ChallengeLevelType.TimeTrial,
    };

    /// <summary>Its road, in its season, weather and time of day.</summary>
    public Texture? GetView() => MapRepository.Instance.GetMapInfo(MapId)?.GetView(Season, DayStatus, Weather);
}
