using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Benchmarks.Driving;

/// <summary>
/// The road as seen by a driver. Finds out how far each way through the traffic leads within the next seconds, if all other cars
/// go straight on.
/// </summary>
internal sealed class RoadAhead
{
    /// <summary>In metres.</summary>
    private const float Sight = 150;
    private const float SightBack = 15;

    private const float SecondsAhead = 5;
    private const float SecondsAStep = 0.1f;
    private const float SecondsToTurn = 0.25f;

    /// <summary>The acceleration and braking that the driver expects of the car, in m/s².</summary>
    private const float Acceleration = 3;
    private const float Braking = 20;

    /// <summary>Sideways speed relative to the forward speed.</summary>
    private const float Turn = 1 / 6f;

    /// <summary>
    /// The relative speeds in m/s up to which a collision is only a push, and from which it is a crash to be avoided.
    /// </summary>
    private const float Push = 9;
    private const float Crash = 13;

    /// <summary>Half the size of the own car in metres, with a small safety margin.</summary>
    private static readonly Vector2 m_Half = new(0.95f, 2.5f);

    /// <summary>
    /// The free distance in metres that must be gained by moving a metre sideways, and by changing an earlier decision.
    /// </summary>
    private const float GainToTurn = 1;
    private const float GainToChange = 8;

    /// <summary>The value in metres of passing a car close enough for an overtake, where that is the goal.</summary>
    private const float GainByOvertake = 12;
    private const float OvertakeReach = 3.6f;

    /// <summary>The loss in metres for a way that ends in a collision.</summary>
    private const float LossByCrash = 50;

    private readonly BoxCollider[] m_Solids =
    [
        .. Scene.Current.Roots.SelectMany(root => root.GetAllBelow<BoxCollider>())
            .Where(box => !box.IsTrigger && box.Layer is GameManager.LayerCarAI or GameManager.LayerObstacle),
    ];

    private readonly bool m_WantsOvertakes = GameManager.CurrentChallengeModeLevel.Goal == ChallengeModeLevelGoal.DoOvertakes;
    private readonly List<Seen> m_Seen = [];
    private readonly float[] m_Places;

    public RoadAhead(Map map)
    {
        // Includes the places between lanes, since wide lanes leave room between two cars.
        m_Places = [.. map.Lanes, .. map.Lanes.Zip(map.Lanes.Skip(1), (lane, next) => (lane + next) / 2)];
    }

    /// <param name="misjudgement">Returns the relative error in the estimate of a car's distance.</param>
    public void Look(GameCar car, Func<BoxCollider, float> misjudgement)
    {
        m_Seen.Clear();
        foreach (var box in m_Solids)
        {
            if (!box.Running) continue;
            var (place, velocity) = (box.Object.Position, box.Body?.Velocity ?? Vector3.Zero);
            var ahead = place.Z - car.Position.Z;
            if (ahead is < -SightBack or > Sight) continue;
            m_Seen.Add(new Seen(
                new Vector2(place.X, ahead * (1 + misjudgement(box))),
                new Vector2(velocity.X, velocity.Z),
                new Vector2(box.Size.X, box.Size.Z) / 2 + m_Half));
        }
    }

    /// <summary>
    /// Finds the way that leads farthest: to one position across the road and, as when overtaking, on to another.
    /// </summary>
    /// <param name="car">The driver's own.</param>
    /// <param name="wish">The position that the driver has been heading for.</param>
    public Way FindBest(GameCar car, float wish)
    {
        var (best, most) = (default(Way), float.MinValue);
        foreach (var place in m_Places)
        {
            foreach (var next in m_Places)
            {
                for (var until = 1; until < SecondsAhead - 1; until++)
                {
                    var way = Follow(car, place, next, until);
                    var aside = MathF.Abs(place - car.Position.X) + MathF.Abs(next - place);
                    var worth = way.Length - aside * GainToTurn + (place == wish ? GainToChange : 0);
                    if (worth > most) (best, most) = (way, worth);
                    if (place == next) break;
                }
            }
        }

        return best;
    }

    private Way Follow(GameCar car, float first, float next, float until)
    {
        var (here, speed, mustBrake) = (new Vector2(car.Position.X, 0), car.ForwardSpeedMs, false);
        for (var time = 0f; time < SecondsAhead; time += SecondsAStep)
        {
            var reach = time < SecondsToTurn ? 0 : speed * Turn * SecondsAStep;
            var aside = Math.Clamp((time < until ? first : next) - here.X, -reach, reach);
            var most = speed + Acceleration * SecondsAStep;
            foreach (var thing in m_Seen)
            {
                if (thing.Limit(here, aside, speed, time) is not { } limit) return new Way(first, here.Y - LossByCrash, mustBrake);
                most = MathF.Min(most, limit);
            }

            mustBrake |= time < SecondsToTurn && most < speed;
            speed = MathF.Max(most, speed - 1.5f * Braking * SecondsAStep);
            here += new Vector2(aside, speed * SecondsAStep);
        }

        return new Way(first, here.Y + (m_WantsOvertakes ? GainByOvertake * CountPassed(here) : 0), mustBrake);
    }

    private int CountPassed(Vector2 end)
    {
        var count = 0;
        foreach (var thing in m_Seen)
        {
            var last = thing.Place + thing.Speed * SecondsAhead;
            if (thing.Place.Y > 0 && last.Y < end.Y && MathF.Abs(last.X - end.X) < OvertakeReach) count++;
        }

        return count;
    }

    /// <param name="Place">The first position across the road.</param>
    /// <param name="Length">In metres.</param>
    /// <param name="MustBrake">Whether the driver must brake now.</param>
    public readonly record struct Way(float Place, float Length, bool MustBrake);

    /// <param name="Place">The position across the road and ahead of the driver.</param>
    /// <param name="Speed">The speed in the same directions.</param>
    /// <param name="Half">Half the size of the area that the middle of the driver's car must avoid.</param>
    private readonly record struct Seen(Vector2 Place, Vector2 Speed, Vector2 Half)
    {
        /// <summary>The highest speed at which the driver can be there without a crash; null if there is no limit.</summary>
        public float? Limit(Vector2 driver, float aside, float speed, float time)
        {
            var way = Place + Speed * time - driver;
            if (MathF.Abs(way.X - aside) >= Half.X) return float.MaxValue;
            var (gap, ownSpeed) = (way.Y - Half.Y, MathF.Max(0, Speed.Y));
            if (gap >= 0) return ownSpeed + MathF.Sqrt(2 * Braking * gap + Push * Push);
            var isBeside = gap > -2 * Half.Y;
            if (isBeside && MathF.Abs(way.X - aside) < MathF.Abs(way.X)) return null;
            if (gap <= -Half.Y) return float.MaxValue;
            return speed - Speed.Y > Crash ? null : MathF.Max(0, ownSpeed - 1);
        }
    }
}
