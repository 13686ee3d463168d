/*
 * Places the headlight beams and the glare of four lamps by searching the body's surface for the
 * middle of each lamp. The constructor hangs three sets of beams, all switched off, under the car
 * and the flares under its outside. Describe then passes the paths of the flares and the slot of
 * the brake lamp material to the game, so the bodywork must already have its mesh renderer.
 * AddTailGlare works without an instance, for models that need no beams.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>The beams of the headlights, in a simple and a detailed version, and the glare of all lamps.</summary>
internal sealed class CarLights
{
    /// <summary>
    /// The full brightness of a flare. A sixth of it, 0.02, is both the brightness at the start and
    /// the value for an unlit lamp, so these two must change together.
    /// </summary>
    private const float Shine = 0.12f;
    private const float Size = 0.12f;

    private static readonly Vector3 m_Beam = new(8.5f, 8, 7);
    private static readonly Vector3 m_Red = new(1, 0.02f, 0.01f);

    private readonly SceneObject[] m_Flares;

    public CarLights(BodyShape shape, Bodywork body, SceneObject car, SceneObject outside)
    {
        // Only the right lamp is searched for; the left one is its mirror image with X negated.
        var head = FindMiddle(shape.HeadLamp, shape.HalfWidth, body.OnNose, body.Front);
        (Lowest, Low) = (AddSingleBeam("HeadlightsLowest"), AddSingleBeam("HeadlightsLow"));
        // Each of the two beams has half the color of the single beam in the simple sets, so that
        // together they add up to the same light.
        High = new SceneObject("HeadlightsHigh", car) { Active = false };
        AddBeam("Left", High, head with { X = -head.X }, m_Beam / 2, 72);
        AddBeam("Right", High, head, m_Beam / 2, 72);
        // Describe picks the flares by index, so the order must stay front left, front right, rear
        // left, rear right.
        m_Flares =
        [
            AddFlare("FrontLeft", outside, head with { X = -head.X }, Vector3.One), AddFlare("FrontRight", outside, head, Vector3.One),
            .. AddTailGlare(shape, body, outside),
        ];

        SceneObject AddSingleBeam(string name)
        {
            // The simple sets replace both lamps by one slightly wider beam in the middle of the
            // car. They differ only in name.
            var set = new SceneObject(name, car) { Active = false };
            AddBeam("Beam", set, head with { X = 0 }, m_Beam, 78);
            return set;
        }
    }

    public SceneObject Lowest { get; }

    public SceneObject Low { get; }

    public SceneObject High { get; }

    /// <summary>The left lamp's, then the right one's.</summary>
    /// <param name="size">Larger for lamps that are only seen from the road.</param>
    public static SceneObject[] AddTailGlare(BodyShape shape, Bodywork body, SceneObject outside, float size = Size)
    {
        var tail = FindMiddle(shape.TailLamp, shape.HalfWidth, body.OnTail, body.Rear);
        return [AddFlare("RearLeft", outside, tail with { X = -tail.X }, m_Red, size), AddFlare("RearRight", outside, tail, m_Red, size)];
    }

    /// <summary>Connects the lamps to the game, which switches them.</summary>
    public void Describe(SceneObject car, SceneObject bodywork) => car.Describe("CarG6Behaviour", new
    {
        LightFrontLeft = m_Flares[0].PathFrom(car),
        LightFrontRight = m_Flares[1].PathFrom(car),
        LightRearLeft = m_Flares[2].PathFrom(car),
        LightRearRight = m_Flares[3].PathFrom(car),
        Renderer = bodywork.PathFrom(car),
        ShineValue = Shine,
        ShinelessValue = Shine / 6,
        TargetBrakeMaterialIndexOnRenderer = Array.IndexOf(bodywork.Get<MeshRenderer>()!.Materials, CarFinishes.BrakeLampMaterial),
    });

    /// <summary>
    /// The middle of the right lamp, whose outline is measured around the corner of the body. One that is joined to the left lamp has
    /// corners beyond the car's middle.
    /// </summary>
    private static Vector3 FindMiddle((float, float)[] lamp, float halfWidth, Func<float, float, Vector3> onBody, float end)
    {
        // The search tries steps 10 to 39 of 40, from a quarter of the half width to just short of
        // the side. With a half width of 0.9 that is 0.225 to 0.8775.
        const int steps = 40;
        // At least one corner must lie right of the middle, or the averages below throw.
        var right = lamp.Where(corner => corner.Item1 > 0).ToArray();
        var (across, height) = (right.Average(corner => corner.Item1), right.Average(corner => corner.Item2));
        // The distance around the corner is the way across plus the way back from the end of the
        // car. For a lamp whose corners average 0.95, a point 0.8 from the middle and 0.15 behind
        // the nose fits exactly.
        return Enumerable.Range(steps / 4, steps * 3 / 4).Select(step => onBody(halfWidth * step / steps, height))
            .MinBy(place => MathF.Abs(place.X + MathF.Abs(end - place.Z) - across));
    }

    private static void AddBeam(string name, SceneObject set, Vector3 place, Vector3 color, float angle)
    {
        // The light sits 5 cm ahead of the lamp's surface.
        var beam = new SceneObject(name, set)
        {
            LocalPosition = place + new Vector3(0, 0, 0.05f), LocalRotation = Maths.Euler(2.5f, 0, 0),
        };
        beam.Add<Light>(light => (light.Color, light.Range, light.BeamAngle) = (color, 90, angle));
    }

    private static SceneObject AddFlare(string name, SceneObject outside, Vector3 place, Vector3 color, float size = Size)
    {
        // The sign of Z moves front flares forwards and rear ones backwards by 2 cm, out of the
        // body, and the half turn makes rear ones face backwards. This relies on the car's origin
        // lying between its front and rear lamps.
        var lamp = new SceneObject(name, outside)
        {
            LocalPosition = place + new Vector3(0, 0, MathF.Sign(place.Z) * 0.02f), LocalRotation = Maths.Euler(0, place.Z < 0 ? 180 : 0, 0),
        };
        lamp.Add<LensFlare>(flare => (flare.Color, flare.Brightness, flare.Size, flare.IsDirected) = (color, Shine / 6, size, true));
        return lamp;
    }
}
