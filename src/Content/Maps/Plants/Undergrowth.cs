using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Plants;

/// <summary>What grows low: hedges, bushes, grass and flowers.</summary>
internal static class Undergrowth
{
    /// <summary>A stretch of clipped hedge along the road, beginning at the origin.</summary>
    public static MeshBuilder Hedge(int seed, float length, float height, float depth) =>
        Hedge(seed, length, height, depth, clump: 0.38f, rows: 3, step: 1);

    /// <summary>The same stretch from afar, with fewer and larger clumps.</summary>
    public static MeshBuilder FarHedge(int seed, float length, float height, float depth) =>
        Hedge(seed, length, height, depth, clump: 0.52f, rows: 2, step: length / 3);

    /// <param name="clump">Half the size of a clump of leaves, as a share of the height.</param>
    private static MeshBuilder Hedge(int seed, float length, float height, float depth, float clump, int rows, float step)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        var top = 1.35f - clump;
        for (var z = step / 2; z < length; z += step)
        {
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var x = side * depth * 0.32f + dice.Range(-0.05f, 0.05f);
                for (var row = 0; row < rows; row++)
                {
                    var up = float.Lerp(0.25f, top, row / (rows - 1f));
                    plant.Clump(PlantCell.Leaves,
                        new Vector3(x, up * height + dice.Range(-0.08f, 0.08f), z + dice.Range(-0.2f, 0.2f)), height * clump,
                        Vector3.Normalize(new Vector3(side, up * 1.2f, dice.Range(-0.4f, 0.4f))), 0.4f + 0.55f * up,
                        dice.Range(0, 1), 0.2f);
                }
            }
        }

        return plant.Mesh;
    }

    public static MeshBuilder Bush(int seed, PlantCell cell, float size, int clumps = 7)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        for (var i = 0; i < clumps; i++)
        {
            var way = dice.Direction();
            way.Y = MathF.Abs(way.Y);
            var place = new Vector3(way.X * 0.5f, 0.3f + way.Y * 0.4f, way.Z * 0.5f) * size;
            // Light comes from above all around a low bush. A clump that looked away from the sun would be a black patch beside the others.
            plant.Clump(cell, place, size * dice.Range(0.36f, 0.5f), Vector3.Normalize(way + new Vector3(0, 1.2f, 0)),
                0.85f + 0.15f * way.Y, dice.Range(0, 1), 0.3f);
        }

        return plant.Mesh;
    }

    /// <summary>Three crossed cards, for grass, flowers and scrub.</summary>
    public static MeshBuilder Tuft(int seed, PlantCell cell, float width, float height)
    {
        var plant = new PlantShape(seed);
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.05f - 0.9f + plant.Dice.Range(-0.2f, 0.2f));
            var foot = new Vector3(plant.Dice.Range(-0.2f, 0.2f), -0.04f, plant.Dice.Range(-0.2f, 0.2f)) * width;
            plant.Card(cell, foot, foot + new Vector3(0, height, 0), new Vector3(cos, 0, sin) * width / 2, Vector3.UnitY,
                i / 3f, new Vector2(0, 1), new Vector2(0.5f, 1));
        }

        return plant.Mesh;
    }
}
