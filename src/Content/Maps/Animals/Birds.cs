using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Animals;

/// <summary>Birds that circle beside the road, or sit there until a car comes.</summary>
internal sealed class Birds(string name, int color, float span, Material feathers)
{
    private const int PointsOfRound = 8;

    /// <summary>The color of beaks, legs and the tips of wings.</summary>
    private const int Dark = 0x3A3D40;

    /// <summary>The layer of objects that only react to the player's car.</summary>
    private const int TriggerLayer = 18;

    /// <summary>
    /// Distance in metres at which a car startles birds, so that even at speed they are seen rising ahead of the windscreen.
    /// </summary>
    private const float Shyness = 45;

    private readonly Mesh m_Body = Body(color, span).Build($"{name}Body");
    private readonly Mesh m_Wing = Wing(color, span).Build($"{name}Wing");
    private readonly Mesh m_Sitting = Sitting(color, span).Build($"{name}Sitting");

    /// <summary>Birds that circle in the air until night.</summary>
    /// <param name="middle">The centre of their circles.</param>
    /// <param name="reach">Radius of the widest circle.</param>
    public void Circle(Site site, Vector3 middle, float reach, int count) => Circle(site.Stage.DayObjects, site.Dice, middle, reach, count);

    /// <summary>Birds that circle above a moving object.</summary>
    public void Accompany(Site site, SceneObject boat, float height, float reach, int count)
    {
        var flock = site.Place("Gulls", boat.LocalPosition + new Vector3(0, height, 0));
        flock.SetParent(site.Stage.DayObjects, keepWorldPlace: false);
        flock.Describe("PositionFixer", new { Target = boat.Name, FixX = true, FixZ = true });
        Circle(flock, site.Dice, default, reach, count);
    }

    /// <summary>Birds that sit in a row along the road, on a rail or a wall, and fly up when the player comes.</summary>
    /// <param name="perch">Where the first one sits.</param>
    public void Perch(Site site, Vector3 perch, int count)
    {
        var (dice, stage) = (site.Dice, site.Stage.Stage);
        var place = site.Place("Perch", perch);
        var flock = new SceneObject("Flock", place);
        place.Describe("ActivateComponentBasedOnPlayerDistance",
            new { GameObjects = new[] { flock.PathFrom(stage) }, ActivationRangeMin = -100f, ActivationRangeMax = 30f });
        var z = 0f;
        var birds = new List<SceneObject>();
        for (var i = 0; i < count; i++, z += dice.Range(0.5f, 1.9f))
        {
            var bird = Add(flock, Flight(dice, MathF.Sign(perch.X), z), dice.Range(5.5f, 7.5f));
            var flying = new SceneObject("Flying", bird) { Active = false };
            Dress(flying, dice);
            var sitting = new SceneObject("Sitting", bird) { LocalEuler = new Vector3(-10, dice.Range(0, 360), 0) };
            Show(sitting, m_Sitting, 70);
            bird.Describe("PauseSplineWalker",
                new { Walker = bird.PathFrom(stage), Waiting = sitting.PathFrom(stage), Walking = flying.PathFrom(stage) });
            birds.Add(bird);
        }

        var alarm = new SceneObject("Alarm", flock) { Layer = TriggerLayer, LocalPosition = new Vector3(-perch.X, -perch.Y, -Shyness) };
        alarm.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(14, 4, 6), true));
        alarm.Describe("PlayerEnteredTriggerEventPublisher", new
        {
            PlayerEnteredTriggerEvent = birds.Select(bird => new { Target = bird.PathFrom(stage), Method = "Release" }).ToArray(),
        });
    }

    /// <summary>A path up over the road, to its side, in a wide curve and back to the start.</summary>
    private static Vector3[] Flight(Dice dice, float side, float z)
    {
        ReadOnlySpan<Vector3> way = [new(0, 0, 0), new(-1.1f, 1.5f, 2.5f), new(-1.7f, 3.3f, 7), new(1.5f, 5.6f, 14),
            new(12, 8.5f, 18), new(19, 8, 2), new(9, 4, -9), new(1, 0.7f, -3.5f)];
        var points = new Vector3[way.Length];
        for (var i = 0; i < way.Length; i++)
            points[i] = way[i] * new Vector3(side, 1, 1) * (i == 0 ? 1 : dice.Range(0.7f, 1.3f)) + new Vector3(0, 0, z);
        return points;
    }

    private static SceneObject Add(SceneObject parent, Vector3[] round, float seconds)
    {
        var bird = new SceneObject($"Bird{parent.Children.Count}", parent) { LocalPosition = round[0] };
        bird.Add<SplineWalker>(walker => (walker.Points, walker.Duration) = (round, seconds));
        return bird;
    }

    private void Circle(SceneObject parent, Dice dice, Vector3 middle, float reach, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (radius, start) = (reach * dice.Range(0.5f, 1), dice.Range(0, MathF.Tau));
            var round = Enumerable.Range(0, PointsOfRound).Select(point =>
            {
                var (sin, cos) = MathF.SinCos(start + point * MathF.Tau / PointsOfRound);
                return middle + new Vector3(cos * radius, dice.Range(-2, 2), sin * radius * 1.5f);
            }).ToArray();
            Dress(Add(parent, round, radius * dice.Range(0.75f, 1)), dice);
        }
    }

    /// <summary>Gives a bird a body and two beating wings.</summary>
    private void Dress(SceneObject bird, Dice dice)
    {
        Show(bird, m_Body);
        AddWing(bird, "Right", 0, dice);
        AddWing(bird, "Left", 180, dice);
    }

    private void AddWing(SceneObject bird, string name, float yaw, Dice dice)
    {
        var shoulder = new SceneObject(name, bird) { LocalEuler = new Vector3(0, yaw, 0) };
        var wing = new SceneObject("Wing", shoulder);
        Show(wing, m_Wing);
        shoulder.Describe("BetweenRotator", new
        {
            Target = wing.PathFrom(wing.Root),
            FirstEuler = new[] { 0f, 0, -14 },
            SecondEuler = new[] { 0f, 0, 26 },
            Duration = dice.Range(0.24f, 0.3f),
        });
    }

    private void Show(SceneObject place, Mesh mesh, float farthest = 140) => place.Add<MeshRenderer>(renderer =>
    {
        (renderer.Mesh, renderer.Materials) = (mesh, [feathers]);
        (renderer.MaxDistance, renderer.CastsShadow) = (farthest, false);
    });

    private static MeshBuilder Body(int color, float span)
    {
        var mesh = new MeshBuilder();
        Grow(mesh, color, 7, span, (0, 0, -0.25f, 0.03f), (0, 0, -0.13f, 0.028f), (0, 0, 0, 0.052f), (0, 0.006f, 0.08f, 0.045f),
            (0, 0.02f, 0.15f, 0.026f), (0, 0.024f, 0.185f, 0.022f), (0, 0.02f, 0.21f, 0.009f));
        Grow(mesh, Dark, 4, span, (0, 0.02f, 0.208f, 0.01f), (0, 0.012f, 0.25f, 0.002f));
        return mesh;
    }

    /// <summary>Adds a round shape that leads from ring to ring. All numbers are shares of the span.</summary>
    private static void Grow(MeshBuilder mesh, int color, int sides, float span, params ReadOnlySpan<(float X, float Y, float Z, float Radius)> rings)
    {
        mesh.Use(color);
        for (var i = 1; i < rings.Length; i++)
        {
            var (from, to) = (rings[i - 1], rings[i]);
            mesh.Tube(new Vector3(from.X, from.Y, from.Z) * span, new Vector3(to.X, to.Y, to.Z) * span, from.Radius * span,
                to.Radius * span, sides);
        }
    }

    /// <summary>A sitting bird with its wings folded over the tail. Its feet are at the origin.</summary>
    private static MeshBuilder Sitting(int color, float span)
    {
        var mesh = new MeshBuilder();
        Grow(mesh, color, 8, span, (0, 0.075f, -0.16f, 0.01f), (0, 0.085f, -0.08f, 0.042f), (0, 0.1f, 0, 0.06f), (0, 0.125f, 0.07f, 0.055f),
            (0, 0.17f, 0.105f, 0.032f), (0, 0.2f, 0.118f, 0.032f), (0, 0.207f, 0.15f, 0.018f), (0, 0.205f, 0.16f, 0.009f));
        Grow(mesh, Dark, 4, span, (0, 0.205f, 0.158f, 0.01f), (0, 0.195f, 0.2f, 0.002f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Grow(mesh, color, 6, span, (side * 0.03f, 0.125f, 0.07f, 0.012f), (side * 0.04f, 0.115f, 0.02f, 0.034f), (side * 0.034f, 0.1f, -0.07f, 0.026f));
            Grow(mesh, Dark, 6, span, (side * 0.034f, 0.1f, -0.07f, 0.026f), (side * 0.008f, 0.08f, -0.2f, 0.004f));
            Grow(mesh, Dark, 3, span, (side * 0.022f, 0, 0.01f, 0.005f), (side * 0.022f, 0.06f, 0, 0.005f));
        }

        return mesh;
    }

    /// <summary>One wing to the right, seen from above and below, with spread feathers at its end.</summary>
    private static MeshBuilder Wing(int color, float span)
    {
        var mesh = new MeshBuilder();
        ReadOnlySpan<(float X, float Y, float Front, float Back)> ribs = [(0, 0, 0.07f, -0.08f), (0.12f, 0.018f, 0.1f, -0.07f),
            (0.25f, 0.025f, 0.11f, -0.055f), (0.36f, 0.02f, 0.075f, -0.06f)];
        ReadOnlySpan<(Vector3 From, Vector3 Tip, Vector3 To)> feathers = [
            (new(0.36f, 0.02f, 0.075f), new(0.5f, 0.012f, 0), new(0.36f, 0.02f, 0.025f)),
            (new(0.36f, 0.02f, 0.03f), new(0.48f, 0.008f, -0.06f), new(0.36f, 0.02f, -0.02f)),
            (new(0.36f, 0.02f, -0.015f), new(0.44f, 0.006f, -0.1f), new(0.36f, 0.02f, -0.06f))];
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            uint Corner(Vector3 place) => mesh.Corner(place * span, Vector3.UnitY * side);
            void Triangle(uint a, uint b, uint c) => mesh.Triangle(a, side > 0 ? b : c, side > 0 ? c : b);
            mesh.Use(color);
            for (var i = 1; i < ribs.Length; i++)
            {
                var (from, to) = (ribs[i - 1], ribs[i]);
                var first = Corner(new Vector3(from.X, from.Y, from.Front));
                Corner(new Vector3(to.X, to.Y, to.Front));
                Corner(new Vector3(to.X, to.Y, to.Back));
                Corner(new Vector3(from.X, from.Y, from.Back));
                Triangle(first, first + 1, first + 2);
                Triangle(first, first + 2, first + 3);
            }

            mesh.Use(Dark);
            foreach (var (from, tip, to) in feathers) Triangle(Corner(from), Corner(tip), Corner(to));
        }

        return mesh;
    }
}
