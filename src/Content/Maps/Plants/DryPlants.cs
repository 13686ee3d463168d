/*
 * Builds cacti as meshes from a seed. Cactus chooses the course of a trunk and two arms, and Stem
 * turns each into rings of corners joined by triangles, all added to the same mesh. The plant
 * spreads in the plane of x and y, with y upwards.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Plants;

internal static class DryPlants
{
    /// <summary>A ribbed column with a round top, and two arms that bend upwards.</summary>
    public static MeshBuilder Cactus(int seed, bool isFar = false)
    {
        var dice = new Dice(seed);
        var mesh = new MeshBuilder();
        // Changes the detail but not the draws from the dice, so near and far versions of a seed
        // have the same proportions.
        var ribs = isFar ? 3 : 7;
        var height = dice.Range(3.2f, 5);
        // The trunk starts 0.3 below zero, so its open end can be sunk into the ground.
        Stem(mesh, ribs, isFar, [new(0, -0.3f), new(0, height * 0.5f)], height, 0.26f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var (y, x) = (dice.Range(1.1f, 2.2f), dice.Range(0.6f, 0.9f) * side);
            // Arms start on the axis of the trunk, which hides their open ends.
            Stem(mesh, ribs, isFar, [new(0, y), new(x * 0.65f, y + 0.06f), new(x * 0.94f, y + 0.22f), new(x, y + 0.5f)],
                y + dice.Range(1.1f, 2), 0.17f);
        }

        return mesh;
    }

    /// <param name="way">Its course up to where it goes straight up.</param>
    private static void Stem(MeshBuilder mesh, int ribs, bool isFar, ReadOnlySpan<Vector2> way, float top, float radius)
    {
        var rings = new List<(Vector2 Middle, float Radius)>();
        foreach (var middle in way) rings.Add((middle, radius));
        // The round end.
        foreach (var turn in (ReadOnlySpan<float>)(isFar ? [0.6f, 1.5f] : [0, 0.6f, 1.1f, 1.5f]))
            rings.Add((new Vector2(way[^1].X, top - radius * 1.3f * (1 - MathF.Sin(turn))), radius * MathF.Cos(turn)));

        var sides = ribs * 2;
        // The mesh may already hold other stems, so the indices below count from here.
        var first = (uint)mesh.CornerCount;
        for (var i = 0; i < rings.Count; i++)
        {
            // The first and last ring lack a neighbour and stand in for it themselves.
            // Neighbouring middles must differ, or the direction becomes NaN.
            var (before, after) = (rings[Math.Max(i - 1, 0)], rings[Math.Min(i + 1, rings.Count - 1)]);
            var along = new Vector3(Vector2.Normalize(after.Middle - before.Middle), 0);
            // Radius lost per unit of length tilts the normals: 0 on straight parts, about 2.8 at
            // the tip, where they point mostly along the stem.
            var narrowing = (before.Radius - after.Radius) / Vector2.Distance(before.Middle, after.Middle);
            var across = Vector3.Cross(along, Vector3.UnitZ);
            for (var side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                var outwards = Vector3.UnitZ * cos + across * sin;
                var isRidge = side % 2 == 0;
                mesh.Use(isRidge ? 0x7F9163 : 0x42573A, isRidge ? 1 : 0.7f);
                mesh.Corner(new Vector3(rings[i].Middle, 0) + outwards * (rings[i].Radius * (isRidge ? 1.06f : 0.86f)),
                    Vector3.Normalize(outwards + along * narrowing));
            }
        }

        for (var ring = 0u; ring < rings.Count - 1; ring++)
        {
            for (var side = 0u; side < sides; side++)
            {
                // A ring has one corner more than sides, as the last repeats the place of the
                // first: 15 for 7 ribs.
                var corner = first + ring * (uint)(sides + 1) + side;
                var above = corner + (uint)sides + 1;
                mesh.Triangle(corner, corner + 1, above);
                mesh.Triangle(above, corner + 1, above + 1);
            }
        }
    }
}
