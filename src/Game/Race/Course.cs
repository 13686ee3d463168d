using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Maps.Props;
using Duneshift.Game.Progression;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>What a race puts on the road: the finish line, and a challenge its checkpoint, pickups and obstacles.</summary>
public sealed class Course
{
    private readonly List<SceneObject> m_PickupItems = [];

    /// <summary>Where the start line lies now: the world moves during a race.</summary>
    private float m_Start = GameManager.StartPosition;

    public SceneObject? FinishLine { get; set; }

    public SceneObject? CheckPoint { get; set; }

    /// <summary>Copied for each pickup.</summary>
    public SceneObject? TimePickupTemplate { get; set; }

    /// <summary>Copied for each obstacle, by its type.</summary>
    public List<SceneObject> ObstacleTemplates { get; } = [];

    /// <summary>The obstacles that weren't hit yet.</summary>
    public List<SceneObject> Obstacles { get; } = [];

    public bool IsFinishReached(GameCar car) => IsReached(FinishLine, car);

    public bool IsCheckpointReached(GameCar car) => CheckPoint is { Active: true } && IsReached(CheckPoint, car);

    public void ShowFinish(float distance)
    {
        FinishLine?.Active = true;
        MoveFinish(distance);
    }

    /// <summary>Lights the road behind the finish line at night. Until somebody is there, the lamp would only cost time.</summary>
    public void LightFinish()
    {
        if (GameManager.DayStatus == DayStatus.Night && PictureQuality.Level > PictureQuality.Lowest)
            FinishLine?.Find("Floodlight")?.Active = true;
    }

    /// <summary>For cars that stand right below the lamp: the road around them would look like by day.</summary>
    public void DimFinish() => FinishLine?.Find("Floodlight")?.Get<Light>()?.Color *= 0.3f;

    /// <summary>Puts the finish line at this distance from the start.</summary>
    public void MoveFinish(float distance)
    {
        FinishLine?.Position = FinishLine.Position with { Z = m_Start + distance };
    }

    /// <summary>
    /// Moves the finish line to just behind a car that never reached it, because there may be no road yet where it stood.
    /// </summary>
    public void BringFinish(GameCar car, float behind)
    {
        if (!IsFinishReached(car)) MoveFinish(car.Position.Z - behind - m_Start);
    }

    /// <summary>Shows the next checkpoint, or none after the last.</summary>
    public void ShowCheckpoint(CheckpointData? checkpoint)
    {
        if (CheckPoint == null) return;
        CheckPoint.Active = checkpoint != null;
        if (checkpoint == null) return;
        CheckPoint.Position = CheckPoint.Position with { Z = m_Start + checkpoint.Distance };
        WriteOn(CheckPoint, "+{0} SEC".Fill(checkpoint.Time));
    }

    public void Lay(ChallengeModeLevelData level, Map map, SceneObject race)
    {
        var pickups = new SceneObject("PickupItems", race);
        for (var i = 0; i < level.TimePickups.Count; i++) PlacePickup(level.TimePickups[i], i, map, pickups);
        var obstacles = new SceneObject("Obstacles", race);
        foreach (var data in level.Obstacles)
        {
            if (Place(ObstacleTemplates.ElementAtOrDefault(data.Type), obstacles, map, data.Lane, data.Distance) is { } obstacle)
                Obstacles.Add(obstacle);
        }
    }

    /// <summary>Removes the pickup or obstacle to which this belongs.</summary>
    public void Remove(SceneObject part)
    {
        for (var thing = part; thing != null; thing = thing.Parent)
        {
            if (!m_PickupItems.Remove(thing) && !Obstacles.Remove(thing)) continue;
            thing.Destroy();
            return;
        }
    }

    /// <summary>Hides pickups and obstacles. At the end of a race the car is shown in another lane, where one may stand.</summary>
    public void Clear()
    {
        foreach (var item in m_PickupItems) item.Active = false;
        foreach (var obstacle in Obstacles) obstacle.Active = false;
    }

    public void Shift(Vector3 offset)
    {
        m_Start += offset.Z;
        foreach (var item in m_PickupItems) WorldShift.Apply(item, offset);
        foreach (var obstacle in Obstacles) WorldShift.Apply(obstacle, offset);
        WorldShift.Apply(FinishLine, offset);
        WorldShift.Apply(CheckPoint, offset);
    }

    private static bool IsReached(SceneObject? line, GameCar car) => line != null && car.Position.Z >= line.Position.Z;

    private static void WriteOn(SceneObject thing, string text)
    {
        if (thing.GetBelow<WorldText>() is { } label) label.Text = text;
    }

    private void PlacePickup(TimePickupData data, int index, Map map, SceneObject parent)
    {
        if (Place(TimePickupTemplate, parent, map, data.Lane, data.Distance) is not { } item) return;
        var pickup = item.GetOrAdd<TimePickup>();
        (pickup.Data, pickup.Index) = (data, index);
        WriteOn(item, "+{0}".Fill(data.Time));
        m_PickupItems.Add(item);
    }

    private SceneObject? Place(SceneObject? template, SceneObject parent, Map map, int lane, float distance)
    {
        if (template == null || lane < 0 || lane >= map.Lanes.Count) return null;
        var item = template.Copy(parent);
        item.SetPlace(new Vector3(map.Lanes[lane], 1, m_Start + distance), Quaternion.Identity);
        item.Active = true;
        return item;
    }
}
