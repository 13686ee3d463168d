using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Animals;

/// <summary>Birds that circle beside the road.</summary>
internal sealed class Birds(int color, float span, Material feathers)
{
    private const int PointsOfRound = 8;

    private readonly Mesh m_Body = Body(color, span).Build("BirdBody");
    private readonly Mesh m_Wing = Wing(color, span).Build("BirdWing");

    /// <param name="middle">What they circle around.</param>
    /// <param name="reach">Radius of the widest round.</param>
    public void Circle(Site site, Vector3 middle, float reach, int count)
    {
        var dice = site.Dice;
        for (var i = 0; i < count; i++)
        {
            var (radius, start) = (reach * dice.Range(0.5f, 1), dice.Range(0, MathF.Tau));
            var round = Enumerable.Range(0, PointsOfRound).Select(point =>
            {
                var (sin, cos) = MathF.SinCos(start + point * MathF.Tau / PointsOfRound);
                return middle + new Vector3(cos * radius, dice.Range(-2, 2), sin * radius * 1.5f);
            }).ToArray();
            var bird = site.Place("Bird", round[0]);
            bird.Add<SplineWalker>(walker => (walker.Points, walker.Duration) = (round, radius * dice.Range(0.75f, 1)));
            Show(bird, m_Body);
            AddWing(bird, "Right", 0, dice);
            AddWing(bird, "Left", 180, dice);
        }
    }

    private void AddWing(SceneObject bird, string name, float yaw, Dice dice)
    {
        var shoulder = new SceneObject(name, bird) { LocalEuler = new Vector3(0, yaw, 0) };
        var wing = new SceneObject("Wing", shoulder);
        Show(wing, m_Wing);
        shoulder.Describe("BetweenRotator", new
        {
            Target = $"{bird.Name}/{name}/Wing",
            FirstEuler = new[] { 0f, 0, -14 },
            SecondEuler = new[] { 0f, 0, 26 },
            Duration = dice.Range(0.24f, 0.3f),
        });
    }

    private void Show(SceneObject place, Mesh mesh) => place.Add<MeshRenderer>(renderer =>
    {
        (renderer.Mesh, renderer.Materials) = (mesh, [feathers]);
        (renderer.MaxDistance, renderer.CastsShadow) = (140, false);
    });

    private static MeshBuilder Body(int color, float span)
    {
        var mesh = new MeshBuilder();
        mesh.Use(color);
        mesh.Tube(new Vector3(0, 0, -span * 0.22f), new Vector3(0, 0, span * 0.05f), span * 0.012f, span * 0.05f, 5);
        mesh.Tube(new Vector3(0, 0, span * 0.05f), new Vector3(0, 0.01f, span * 0.24f), span * 0.05f, span * 0.008f, 5);
        return mesh;
    }

    /// <summary>One wing to the right, seen from above and below.</summary>
    private static MeshBuilder Wing(int color, float span)
    {
        var mesh = new MeshBuilder();
        ReadOnlySpan<Vector3> edge = [new(0, 0, 0.1f), new(0.27f, 0.02f, 0.13f), new(0.5f, 0, -0.05f),
            new(0.24f, 0.01f, -0.03f), new(0, 0, -0.08f)];
        for (var i = 1; i < edge.Length - 1; i++)
        {
            mesh.Use(i == 1 ? 0x3A3D40 : color);
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
            {
                var first = mesh.Corner(edge[0] * span, Vector3.UnitY * side);
                mesh.Corner(edge[i] * span, Vector3.UnitY * side);
                mesh.Corner(edge[i + 1] * span, Vector3.UnitY * side);
                mesh.Triangle(first, side > 0 ? first + 1 : first + 2, side > 0 ? first + 2 : first + 1);
            }
        }

        return mesh;
    }
}
