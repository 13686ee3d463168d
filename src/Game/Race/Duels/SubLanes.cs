using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race.Duels;

/// <summary>What a bot sees: the free distance ahead in narrow strips across the road.</summary>
internal sealed class SubLanes
{
    private const float DetectRange = 100;
    private const float DistanceToEdge = 0.35f;
    private const float FirstClearance = 50;

    /// <summary>The smoothing factor per physics step.</summary>
    private const float Attention = 0.25f;

    private static readonly uint m_Traffic = CollisionLayers.Mask(GameManager.LayerCarAI);
    private static readonly Vector3 m_CloseRoom = new(2, 2, 3);

    private readonly Vector3 m_Size;
    private readonly float[] _subLanes;
    private readonly float[] _subLaneClearances;
    private readonly float _subLaneWidth;

    /// <summary>None for a thing that is no car, so that it is complained of once.</summary>
    private readonly Dictionary<SceneObject, CarAI?> _goToCarAICache = [];

    /// <param name="map">The road to look at.</param>
    /// <param name="size">Half of the room that the car takes.</param>
    public SubLanes(Map map, Vector3 size)
    {
        m_Size = size;
        var (limitLeft, limitRight) = (map.LimitLeft + DistanceToEdge, map.LimitRight - DistanceToEdge);
        var count = (int)MathF.Ceiling(2 * (limitRight - limitLeft));
        _subLaneWidth = (limitRight - limitLeft) / count;
        _subLanes = [.. Enumerable.Range(0, count + 1).Select(i => limitLeft + _subLaneWidth * i)];
        _subLaneClearances = new float[count + 1];
        Array.Fill(_subLaneClearances, FirstClearance);
    }

    public float PlaceOf(int lane) => _subLanes[lane];

    /// <summary>The free distance in metres; negative if the way there is blocked.</summary>
    public float ClearanceOf(int lane) => _subLaneClearances[lane];

    public int GetMyCurrentLane(float x)
    {
        var lane = _subLanes.Length - 1;
        while (lane > 0 && _subLanes[lane] >= x) lane--;
        return lane;
    }

    /// <summary>The traffic car right ahead.</summary>
    /// <param name="isClose">One beside the car counts too.</param>
    public CarAI? FindHitCar(VehicleControl car, bool isClose)
    {
        // A cast would miss a car that is met so fast that a single step leads into it.
        var reach = new Vector3(0, 0, 0.25f);
        var hit = RoadPhysics.FirstOverlap(car.Position + reach, m_Size * 0.4f + reach, m_Traffic);
        if (hit == null && isClose) hit = RoadPhysics.FirstOverlap(car.Position, m_CloseRoom, m_Traffic);
        return hit == null ? null : CarOf(hit);
    }

    public void Look(VehicleControl car)
    {
        for (var lane = 0; lane < _subLanes.Length; lane++)
            _subLaneClearances[lane] = Maths.Lerp(_subLaneClearances[lane], Measure(car, _subLanes[lane]), Attention);
    }

    public int ChooseLaneIndexToCrash()
    {
        var chosen = 0;
        for (var lane = 1; lane < _subLanes.Length; lane++)
            if (_subLaneClearances[lane] < _subLaneClearances[chosen]) chosen = lane;
        return chosen;
    }

    public int ChooseBestLaneIndex(int current, float speedKmh)
    {
        var (chosen, bound) = (0, float.NegativeInfinity);
        for (var lane = 0; lane < _subLanes.Length; lane++)
        {
            if (_subLaneClearances[lane] + CalculateShiftScore(current, lane, speedKmh) <= bound) continue;
            chosen = lane;
            bound = _subLaneClearances[lane] - 2 * Math.Abs(current - lane);
        }

        return chosen;
    }

    /// <summary>A penalty for moving there, at most 0: all strips in between must be free for as long as it takes.</summary>
    private float CalculateShiftScore(int current, int lane, float speedKmh)
    {
        var score = 0f;
        var first = Math.Min(current, lane);
        for (var between = first; between < Math.Max(current, lane); between++)
            score = MathF.Min(score, speedKmh * 0.05f + _subLaneWidth * (between - first) * 2.475f - _subLaneClearances[between]);
        return score;
    }

    private float Measure(VehicleControl car, float x)
    {
        var here = car.Position;
        var way = x - here.X;
        var goal = here with { X = x };
        var away = new Vector3(way / (MathF.Abs(way) + 0.0001f), 0, 2);
        if (Cast(here - away, goal, 1.1f, out _)) return -1000.1f * MathF.Abs(way);
        if (!Cast(goal, goal + new Vector3(0, 0, DetectRange), 1.3f, out var ahead)) return DetectRange + 1;
        var closing = car.SpeedMs - ahead.Car.SpeedKmh / 3.6f * ahead.Car.LaneDirection;
        return ahead.Distance * (1 - 0.01f * closing);
    }

    private bool Cast(Vector3 from, Vector3 to, float factor, out (CarAI Car, float Distance) found)
    {
        found = default;
        var way = to - from;
        if (!RoadPhysics.BoxCast(from, m_Size * factor, way, way.Length(), m_Traffic, out var hit)) return false;
        if (CarOf(hit.Collider) is not { } car) return false;
        found = (car, hit.Distance);
        return true;
    }

    private CarAI? CarOf(BoxCollider collider)
    {
        if (_goToCarAICache.TryGetValue(collider.Object, out var known)) return known;
        var car = collider.Object.GetAbove<CarAI>();
        if (car == null) Log.Error($"{collider.Object.Name} found car ai without CarAI component!");
        return _goToCarAICache[collider.Object] = car;
    }
}
