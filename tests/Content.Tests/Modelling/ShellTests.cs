using Duneshift.Content.Cars;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Tests.Modelling;

public sealed class ShellTests
{
    private static readonly Solid m_Ball = point => Shapes.Ball(point, 1);

    [Fact]
    public void A_cut_runs_exactly_along_its_line()
    {
        var shell = Cast();
        shell.Cut(point => point.Y - 0.3f, CarFinishes.Trim);
        foreach (var face in shell.Faces)
        foreach (var corner in new[] { face.A, face.B, face.C })
            if (face.Finish == CarFinishes.Trim) Assert.True(shell.Corners[corner].Y < 0.301f);
            else Assert.True(shell.Corners[corner].Y > 0.299f);
    }

    [Fact]
    public void Simplifying_keeps_the_shape_closed_its_borders_and_its_outside()
    {
        var shell = Cast();
        shell.Cut(point => point.Y - 0.3f, CarFinishes.Trim);
        var before = shell.Faces.Count;
        Simplifier.Reduce(shell, 400);
        Assert.InRange(shell.Faces.Count, 100, 400);
        Assert.True(before > 1500);

        var edges = new HashSet<(int, int)>();
        foreach (var face in shell.Faces)
        {
            Assert.True(edges.Add((face.A, face.B)) && edges.Add((face.B, face.C)) && edges.Add((face.C, face.A)));
            var (a, b, c) = (shell.Corners[face.A], shell.Corners[face.B], shell.Corners[face.C]);
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), shell.Center(face)) > 0);
            Assert.InRange(shell.Center(face).Length(), 0.93f, 1.001f);
            if (face.Finish == CarFinishes.Trim) Assert.True(shell.Center(face).Y < 0.31f);
        }

        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
    }

    [Fact]
    public void Simplifying_keeps_narrow_lines_in_shape()
    {
        const float halfWidth = 0.005f;
        var shell = Cast();
        shell.Groove(Line, _ => -1, halfWidth, CarFinishes.Seam);
        Simplifier.Reduce(shell, 400, borderWeight: 200, line: CarFinishes.Seam);
        foreach (var face in shell.Faces.Where(face => face.Finish == CarFinishes.Seam))
        foreach (var (from, to) in new[] { (face.A, face.B), (face.B, face.C), (face.C, face.A) })
            Assert.InRange(Line((shell.Corners[from] + shell.Corners[to]) / 2), -3 * halfWidth, 3 * halfWidth);

        static float Line(Vector3 point) => point.Y - 0.2f * MathF.Sin(3 * point.X);
    }

    [Fact]
    public void Little_light_reaches_what_lies_under_a_roof()
    {
        var room = new MeshDraft();
        room.Box(new Vector3(-1, 1, -1), new Vector3(1, 1.1f, 1), CarFinishes.Trim);
        var floor = new MeshDraft();
        floor.AddFlat(new(-3, 0.5f, -3), new(-3, 0.5f, 3), new(3, 0.5f, 3), new(3, 0.5f, -3), Vector3.UnitY, CarFinishes.Trim);
        floor.Add(
            new Vertex(new Vector3(0, 0.5f, 0), Vector3.UnitY), new Vertex(new Vector3(0.1f, 0.5f, 0), Vector3.UnitY),
            new Vertex(new Vector3(0, 0.5f, 0.1f), Vector3.UnitY), CarFinishes.Trim);
        new Daylight([room, floor], _ => false).Bake(floor, 0);
        Assert.True(floor.Openness![0] > 0.95f);
        Assert.InRange(floor.Openness[4], 0, 0.4f);
    }

    private static Shell Cast() =>
        Shell.Cast(m_Ball, new Vector3(-1.2f), new Vector3(1.2f), new Vector3(0.11f), CarFinishes.Paint);
}
