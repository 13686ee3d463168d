/*
 * Builds each tree as a mesh of wooden tubes and textured cards, scaled by the height and width it
 * is given. A public method makes a PlantShape from the seed, adds the trunk, then the foliage,
 * and returns the shape's mesh, which Nursery also paints as a distant picture. Crowns of leaves
 * are mostly made by Round from cards that turn to the camera, while hanging strands, needles and
 * palm leaves are fixed cards. The dice of the shape drives all variation, so adding or moving a
 * roll changes the rest of that tree.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Plants;

/// <summary>Trees of all kinds, their feet at the origin.</summary>
internal static class Trees
{
    /// <summary>Oaks, limes and planes: a trunk with a crown made of several bulges.</summary>
    /// <param name="crownFrom">Share of the height at which the crown begins.</param>
    /// <param name="rounds">How many bulges the crown has; more make the tree look older.</param>
    public static MeshBuilder Broadleaf(int seed, float height, float width, float crownFrom, int rounds = 7)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        // The crown is an ellipsoid from crownFrom up to the full height. A height of 10 with 0.3
        // puts its middle at 6.5 and its half height at 3.5.
        var crown = new Vector3(0, height * (1 + crownFrom) / 2, 0);
        var reach = new Vector3(width / 2, height * (1 - crownFrom) / 2, width / 2);
        var fork = new Vector3(dice.Range(-0.02f, 0.02f) * height, height * (crownFrom + 0.12f), 0);
        // The trunk begins 0.4 below the ground. The card for the distant tree starts at 0 and
        // leaves that part out.
        plant.Wood(new Vector3(0, -0.4f, 0), fork, 0.028f * height, 0.018f * height, 6);
        for (var i = 0; i < rounds; i++)
        {
            // All bulges but the last form a ring, hence the division by one less. With a single
            // round the angle is not a number, but that bulge sits on top and ignores it.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (rounds - 1) + dice.Range(-0.3f, 0.3f));
            var way = i == rounds - 1 ? new Vector3(0, 0.55f, 0)
                : new Vector3(cos * 0.55f, dice.Range(-0.4f, 0.35f), sin * 0.55f);
            var middle = crown + way * reach;
            // Boughs start at different heights, and some rise before they spread; otherwise the tree would look like a broom.
            var start = fork - new Vector3(0, height * (0.015f + 0.1f * (i * 0.618f % 1)), 0);
            var bend = start;
            // Every second bough gets a knee 0.4 of the way along, lifted by 0.05 of the height.
            // The others keep the bend at their start and are one straight piece.
            if (i % 2 == 0 && i < rounds - 1)
            {
                bend = Vector3.Lerp(start, middle, 0.4f) + new Vector3(0, height * 0.05f, 0);
                plant.Wood(start, bend, 0.013f * height, 0.009f * height, 3, 0.5f);
            }

            plant.Wood(bend, middle, 0.01f * height, 0.003f * height, 3, 0.35f);
            Round(plant, PlantCell.Leaves, middle, reach * 0.5f, crown, reach, 8, dice.Range(0, 1));
        }

        return plant.Mesh;
    }

    /// <summary>Poplars and cypresses, in the shape of a flame.</summary>
    public static MeshBuilder Column(int seed, float height, float width)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        // The trunk stops at half the height, as the crown hides it further up.
        plant.Wood(new Vector3(0, -0.4f, 0), new Vector3(0, height * 0.5f, 0), 0.02f * height, 0.01f * height, 5, 0.6f);
        const int layers = 15;
        for (var layer = 0; layer < layers; layer++)
        {
            // Closer together towards the tip, where they are small and would float apart.
            var way = 1 - MathF.Pow(1 - layer / (layers - 1f), 1.3f);
            // The radius is 0.6 of half the width at the bottom, widest about a third of the way
            // up, and nearly 0 at the tip, where the added 0.05 keeps some.
            var radius = width / 2 * MathF.Sin(MathF.PI * MathF.Pow(0.12f + way * 0.88f, 0.75f)) + 0.05f;
            for (var i = 0; i < 4; i++)
            {
                // Each layer is turned by 0.9 against the one below, so that the four clumps don't
                // stand in columns.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 4 + layer * 0.9f + dice.Range(-0.3f, 0.3f));
                var out_ = new Vector3(cos, 0, sin);
                var middle = new Vector3(0, height * (0.15f + 0.79f * way), 0) + out_ * radius * 0.55f;
                // The share of the height keeps cards at the tip from vanishing with the radius.
                plant.Clump(PlantCell.Leaves, middle, radius * 0.6f + height * 0.025f,
                    Vector3.Normalize(out_ + new Vector3(0, 0.3f, 0)),
                    0.55f + 0.4f * way, dice.Range(0, 1));
            }
        }

        return plant.Mesh;
    }

    /// <summary>Willows: a dome from which twigs hang almost to the ground.</summary>
    public static MeshBuilder Weeping(int seed, float height, float width)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        var crown = new Vector3(0, height * 0.68f, 0);
        var reach = new Vector3(width / 2, height * 0.32f, width / 2);
        plant.Wood(new Vector3(0, -0.4f, 0), crown, 0.04f * height, 0.02f * height, 7);
        Round(plant, PlantCell.Leaves, crown + new Vector3(0, reach.Y * 0.3f, 0), reach * 0.62f, crown, reach, 16, 0.5f);
        for (var i = 0; i < 40; i++)
        {
            // Steps of 2.4 radians never line up, and with the square root below they spread the
            // strands evenly over the dome.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var out_ = new Vector3(cos, 0, sin);
            var far = MathF.Sqrt((i + 0.5f) / 40);
            // Strands start on a dome, from about 0.9 of the height in the middle to 0.68 at the
            // rim. The 1.02 keeps the root above zero, as far squared gets to 0.9875.
            var top = crown + out_ * reach.X * far * 0.92f
                + new Vector3(0, reach.Y * (0.85f * MathF.Sqrt(1.02f - far * far) - 0.15f), 0);
            // The length stays below 0.88 of the height of its top, so no strand touches the
            // ground.
            var length = top.Y * dice.Range(0.45f, 0.88f) * (1 - 0.25f * far);
            // Strands are drawn hanging from the cell's top.
            var across = Vector3.Normalize(new Vector3(-out_.Z, 0, out_.X) + out_ * dice.Range(-0.8f, 0.8f));
            // The foot is the free lower end here: it sways fully, the top only by 0.3.
            plant.Card(PlantCell.Strands, top + out_ * 0.3f - new Vector3(0, length, 0), top,
                across * width * dice.Range(0.1f, 0.15f),
                Vector3.Normalize(out_ * far + new Vector3(0, 0.5f, 0)), dice.Range(0, 1), new Vector2(1, 0.3f),
                new Vector2(0.5f + 0.35f * far, 0.9f));
        }

        return plant.Mesh;
    }

    /// <summary>Spruces and firs: boughs in layers.</summary>
    public static MeshBuilder Spruce(int seed, float height, float width)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        plant.Wood(new Vector3(0, -0.4f, 0), new Vector3(0, height * 0.55f, 0), 0.018f * height, 0.009f * height, 5);
        // Needles cover the thin end of the trunk, which would stand out of the snow as a dark pole.
        foreach (var across in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitZ])
            plant.Card(PlantCell.Needles, new Vector3(0, height * 0.5f, 0), new Vector3(0, height, 0), across * height * 0.03f,
                Vector3.UnitY, 0.5f, new Vector2(0, 0.5f), new Vector2(0.7f, 1));
        const int layers = 12;
        for (var layer = 0; layer < layers; layer++)
        {
            var way = layer / (layers - 1f);
            // The added 0.25 leaves short boughs at the tip, where the power gives 0.
            var length = width / 2 * MathF.Pow(1 - way, 0.85f) + 0.25f;
            var y = height * (0.12f + 0.83f * way);
            // The upper three of the twelve layers have fewer boughs, as there is less room around
            // the trunk.
            var boughs = way > 0.75f ? 4 : 7;
            for (var i = 0; i < boughs; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / boughs + layer * 1.1f + dice.Range(-0.2f, 0.2f));
                var out_ = new Vector3(cos, 0, sin);
                // A bough starts above its layer's height and ends below it, so it droops by 0.55
                // of its length. It is darker and still at the trunk, bright and swaying at its
                // end.
                plant.Card(PlantCell.Needles, new Vector3(0, y + length * 0.25f, 0),
                    out_ * length * dice.Range(0.9f, 1.1f) + new Vector3(0, y - length * 0.3f, 0),
                    new Vector3(-sin, 0, cos) * length * 0.5f, Vector3.Normalize(out_ + new Vector3(0, 0.6f, 0)),
                    dice.Range(0, 1), new Vector2(0, 0.5f), new Vector2(0.4f, 1));
            }
        }

        return plant.Mesh;
    }

    /// <summary>Pines of the coast: a bare stem under a flat roof.</summary>
    public static MeshBuilder Umbrella(int seed, float height, float width)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        var crown = new Vector3(dice.Range(-0.06f, 0.06f) * height, height * 0.84f, 0);
        var reach = new Vector3(width / 2, height * 0.17f, width / 2);
        // The stem forks at about 0.62 of the height and has made 0.7 of the sideways lean by
        // then.
        var fork = crown * new Vector3(0.7f, 0.74f, 1);
        plant.Wood(new Vector3(0, -0.4f, 0), fork, 0.026f * height, 0.018f * height, 6);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + dice.Range(-0.2f, 0.2f));
            // Eight bulges form a ring and the ninth fills the top. The small half height of the
            // crown flattens them all into a roof.
            var middle = crown + (i == 8 ? new Vector3(0, 0.35f, 0)
                : new Vector3(cos * 0.66f, dice.Range(-0.25f, 0.1f), sin * 0.66f)) * reach;
            plant.Wood(fork, middle, 0.01f * height, 0.004f * height, 4, 0.6f);
            Round(plant, PlantCell.Leaves, middle, reach * new Vector3(0.42f, 0.55f, 0.42f), crown, reach, 6, dice.Range(0, 1));
        }

        return plant.Mesh;
    }

    /// <summary>
    /// Stacks six tubes into a curved stem and sets 17 fronds on its end. Only the stem's length
    /// and lean follow the height; its thickness and the fronds don't.
    /// </summary>
    public static MeshBuilder Palm(int seed, float height)
    {
        var plant = new PlantShape(seed);
        var dice = plant.Dice;
        var (sin, cos) = MathF.SinCos(dice.Range(0, MathF.Tau));
        var lean = new Vector3(cos, 0, sin) * dice.Range(0.05f, 0.2f) * height;
        var top = new Vector3(0, -0.3f, 0);
        for (var i = 1; i <= 6; i++)
        {
            var way = i / 6f;
            // The lean grows with the square, so the stem leaves the ground upright: halfway up it
            // has a quarter of its lean.
            var next = lean * way * way + new Vector3(0, height * way, 0);
            // Each tube starts 0.02 thicker than the one below ends, which leaves a ring at every
            // joint.
            plant.Wood(top, next, 0.19f - 0.07f * (way - 1 / 6f), 0.17f - 0.07f * way, 7);
            top = next;
        }

        for (var i = 0; i < 17; i++)
        {
            var (frondSin, frondCos) = MathF.SinCos(i * 2.4f);
            var out_ = new Vector3(frondCos, 0, frondSin);
            Frond(plant, top, out_, dice.Range(0, 1), dice.Range(2.5f, 3.3f));
        }

        return plant.Mesh;
    }

    /// <summary>
    /// Builds one leaf as a strip bent in three places along its length. It writes to the mesh
    /// directly so that neighbouring pieces share their corners and no gaps open.
    /// </summary>
    private static void Frond(PlantShape plant, Vector3 top, Vector3 out_, float lift, float length)
    {
        const int pieces = 3;
        var (min, max) = PlantPicture.Corners((int)PlantCell.Frond);
        var across = new Vector3(-out_.Z, 0, out_.X) * 0.75f;
        // The stem and earlier fronds are already in the mesh, so the triangles count from here.
        // It must be read before the first corner is added.
        var first = (uint)plant.Mesh.CornerCount;
        for (var i = 0; i <= pieces; i++)
        {
            var way = i / (float)pieces;
            // The lift raises the leaf first, then the square pulls it down. The tip ends 0.75 of
            // the length below the stem's top for a lift of 0, and 0.25 for 1.
            var place = top + out_ * length * way * (1 - 0.12f * way)
                + new Vector3(0, length * (lift * way * 0.75f - way * way * (0.75f + 0.25f * lift)), 0);
            var normal = Vector3.Normalize(Vector3.UnitY + out_ * way * 0.8f);
            plant.Mesh.Color = new Vector4(0.5f + 0.5f * way, lift, way, 0);
            // The picture has its stem at the bottom, where v is largest, so v falls towards the
            // tip.
            var v = float.Lerp(max.Y, min.Y, way);
            plant.Mesh.Corner(place - across, normal, new Vector2(min.X, v));
            plant.Mesh.Corner(place + across, normal, new Vector2(max.X, v));
        }

        for (var i = 0u; i < pieces; i++)
        {
            // Corners come in pairs, left then right, so each piece starts two further on. The
            // winding is that of PlantShape.Card.
            var corner = first + i * 2;
            plant.Mesh.Triangle(corner, corner + 2, corner + 3);
            plant.Mesh.Triangle(corner, corner + 3, corner + 1);
        }
    }

    /// <summary>One bulge of a crown: clumps all over its surface, fewer below.</summary>
    private static void Round(PlantShape plant, PlantCell cell, Vector3 middle, Vector3 size, Vector3 crown, Vector3 reach,
        int clumps, float tint)
    {
        var dice = plant.Dice;
        for (var i = 0; i < clumps; i++)
        {
            var way = dice.Direction();
            // Moves the directions upwards: straight down becomes -0.55, straight up 0.95.
            way.Y = way.Y * 0.75f + 0.2f;
            var place = middle + way * size * dice.Range(0.55f, 0.95f);
            // Measures the place in units of the crown, with length 1 at its hull. No part of
            // reach may be 0.
            var out_ = (place - crown) / reach;
            // Clumps are dark inside and below, and light on top: 0.28 in the crown's middle, 0.36
            // at its lowest point, and 1.04, cut to 1, at its highest.
            var openness = Math.Clamp(0.28f + 0.42f * out_.Length() + 0.34f * out_.Y, 0.22f, 1);
            // Mixes the directions from the crown and from the bulge, so that light shapes the
            // whole tree and still shows each bulge.
            var normal = Vector3.Normalize(out_ * 0.9f + way * 0.7f + new Vector3(0, 0.15f, 0));
            // The half size has to stay below PlantShape.CardScale, because a fourth color value
            // of 1 means wood.
            plant.Clump(cell, place, MathF.Max(size.X, size.Y) * dice.Range(0.6f, 0.8f), normal, openness,
                Math.Clamp(tint + dice.Range(-0.25f, 0.25f), 0, 1));
        }
    }
}
