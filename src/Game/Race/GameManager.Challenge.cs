using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;
using Duneshift.Game.Maps;
using Duneshift.Game.Maps.Props;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race;

/// <summary>A challenge: its clock, its goal and what stands on its course.</summary>
public sealed partial class GameManager
{
    /// <summary>Stands in for the level of other modes, and for the one after the ladder's last.</summary>
    private static readonly ChallengeModeLevelData m_NoLevel = new();

    private static ChallengeModeLevelsData? m_ChallengeModeLevelsData;

    private readonly List<SceneObject> m_PickupItems = [];
    private readonly List<SceneObject> m_Obstacles = [];
    private int m_CheckpointIndex;

    public static ChallengeModeLevelsData ChallengeModeLevelsData =>
        m_ChallengeModeLevelsData ??= DataAssets.Load<ChallengeModeLevelsData>("ChallengeModeLevels") ?? new ChallengeModeLevelsData();

    public static ChallengeModeLevelData CurrentChallengeModeLevel
    {
        get
        {
            var levels = ChallengeModeLevelsData.Levels;
            var index = CurrentChallengeModeLevelIndex;
            return index >= 0 && index < levels.Count ? levels[index] : m_NoLevel;
        }
    }

    public SceneObject? FinishLine { get; set; }

    public SceneObject? CheckPoint { get; set; }

    /// <summary>Copied for each pickup of a course.</summary>
    public SceneObject? TimePickupTemplate { get; set; }

    /// <summary>Copied for each obstacle of a course, by its type.</summary>
    public List<SceneObject> Obstacles { get; set; } = [];

    /// <summary>Seconds left to reach the goal.</summary>
    public float TimeRemaining { get; private set; }

    public bool ChallengeModeTimerRunning { get; private set; } = true;

    /// <summary>Whether the level's goal is reached.</summary>
    public bool ChallengeIsFinished()
    {
        var level = CurrentChallengeModeLevel;
        return level.Goal switch
        {
            ChallengeModeLevelGoal.DoOvertakes => TotalOvertakes >= level.RequiredOvertakes,
            ChallengeModeLevelGoal.ReachFinish => HasReached(FinishLine),
            _ => throw new InvalidOperationException($"There is no goal {level.Goal}."),
        };
    }

    public void OnUserTriggerEntered(BoxCollider collider)
    {
        if (collider.Layer != LayerPickupItem || collider.Object.GetAbove<TimePickup>() is not { Data: { } data } pickup) return;
        m_PickupItems.Remove(pickup.Object);
        pickup.Object.Destroy();
        TimeRemaining += data.Time;
        VibrationManager.Instance?.VibrateCheckTime();
        TimePickupCollected?.Invoke(pickup.Index);
    }

    /// <summary>Puts the finish line at this distance from the start.</summary>
    public void MoveFinish(float distance)
    {
        if (FinishLine != null) FinishLine.Position = FinishLine.Position with { Z = distance + StartPosition };
    }

    private bool HasReached(SceneObject? line) => line != null && UserCar != null && UserCar.Position.Z >= line.Position.Z;

    private void SetUpChallenge(ChallengeModeLevelData level)
    {
        TimeRemaining = level.InitialRemainingTime;
        CrashCountMax = level.MaxCrashes;
        if (level.Goal == ChallengeModeLevelGoal.ReachFinish) ShowFinishLine(level.FinishLine);

        m_CheckpointIndex = 0;
        if (CheckPoint != null) CheckPoint.Active = level.CheckpointDatas.Count > 0;
        if (level.CheckpointDatas is [var first, ..]) PlaceCheckpoint(first);

        var pickups = new SceneObject("PickupItems", Object);
        for (var i = 0; i < level.TimePickups.Count; i++) PlacePickup(level.TimePickups[i], i, pickups);
        var obstacles = new SceneObject("Obstacles", Object);
        foreach (var obstacle in level.Obstacles) PlaceObstacle(obstacle, obstacles);
    }

    private void ShowFinishLine(float distance)
    {
        if (FinishLine != null) FinishLine.Active = true;
        MoveFinish(distance);
    }

    private void PlaceCheckpoint(CheckpointData checkpoint)
    {
        if (CheckPoint == null) return;
        CheckPoint.Position = CheckPoint.Position with { Z = checkpoint.Distance + StartPosition + WorldOrigin };
        WriteOn(CheckPoint, $"+{checkpoint.Time} SEC");
    }

    private void PlacePickup(TimePickupData data, int index, SceneObject parent)
    {
        if (Place(TimePickupTemplate, parent, data.Lane, data.Distance) is not { } item) return;
        var pickup = item.GetOrAdd<TimePickup>();
        (pickup.Data, pickup.Index) = (data, index);
        WriteOn(item, $"+{data.Time}");
        m_PickupItems.Add(item);
    }

    private void PlaceObstacle(ObstacleData data, SceneObject parent)
    {
        if (Place(Obstacles.ElementAtOrDefault(data.Type), parent, data.Lane, data.Distance) is { } obstacle)
            m_Obstacles.Add(obstacle);
    }

    private static void WriteOn(SceneObject thing, string text)
    {
        if (thing.GetBelow<WorldText>() is { } label) label.Text = text;
    }

    private SceneObject? Place(SceneObject? template, SceneObject parent, int lane, float distance)
    {
        if (template == null || Map == null || lane < 0 || lane >= Map.Lanes.Count) return null;
        var item = template.Copy(parent);
        item.SetPlace(new Vector3(Map.Lanes[lane], 1, distance + StartPosition), Quaternion.Identity);
        item.Active = true;
        return item;
    }

    /// <summary>Every frame of a running challenge.</summary>
    private void UpdateChallenge()
    {
        if (ChallengeModeTimerRunning) TimeRemaining -= Clock.Delta;
        if (ChallengeIsFinished())
        {
            FinishGame();
            return;
        }

        if (TimeRemaining < 0)
        {
            TimeRemaining = 0;
            ChallengeModeTimerRunning = false;
            StopRun();
        }

        if (CheckPoint is { Active: true } && HasReached(CheckPoint)) PassCheckpoint();
    }

    private void PassCheckpoint()
    {
        var checkpoints = CurrentChallengeModeLevel.CheckpointDatas;
        var passed = m_CheckpointIndex++;
        TimeRemaining += checkpoints[passed].Time;
        if (m_CheckpointIndex < checkpoints.Count) PlaceCheckpoint(checkpoints[m_CheckpointIndex]);
        else CheckPoint!.Active = false;
        VibrationManager.Instance?.VibrateCheckpoint();
        CheckpointPassed?.Invoke(passed);
    }

    /// <summary>A challenge that is continued gets time, and a crash more if none was left.</summary>
    private void Revive()
    {
        var level = CurrentChallengeModeLevel;
        if (level.LimitedCrashes && CrashCount >= CrashCountMax) CrashCountMax++;
        ChallengeModeTimerRunning = true;
        TimeRemaining = MathF.Max(TimeRemaining, level.Goal switch
        {
            ChallengeModeLevelGoal.ReachFinish => Backend.OnlineServicePF.ChallengeReviveTimeBonus,
            ChallengeModeLevelGoal.DoOvertakes => Backend.OnlineServicePF.ChallengeReviveTimeBonusOvertake,
            _ => 15,
        });
    }
}
