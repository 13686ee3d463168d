/*
 * Puts together houses from a stone foot, a block of walls and a roof, then adds doors, porches,
 * dormers, chimneys or balconies to them. Cottage builds one gabled wing and may join a second,
 * and Terraced sets one to three blocks in a row along z. Side wings and dormers are built around
 * their own origin with a Builder of their own, then turned and merged into the main mesh. All of
 * them draw from the same dice, so adding, removing or moving a draw changes everything drawn
 * after it.
 */
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>
/// Houses of all shapes. Random numbers within a stage don't repeat, so no two look alike. Their doors face -x.
/// </summary>
internal static class Houses
{
    private const float Storey = 2.8f;

    /// <summary>A country house: one wing or two under tiled gables, perhaps with a porch, dormers and chimneys.</summary>
    public static MeshBuilder Cottage(Dice dice, HouseStyle style)
    {
        var builder = new Builder(dice);
        var storeys = dice.Chance(style.TallShare) ? 2 : 1;
        // One storey gives a height of 3.3, two give 6.1. The length along z, at least 9, exceeds
        // the width, at most 8.5, so the ridge that Gable lays along z follows the longer side.
        var size = new Vector3(dice.Range(6.5f, 8.5f), storeys * Storey + 0.5f, dice.Range(9, 14));
        var (wallColor, roofColor) = (dice.Pick<int>(style.Walls), dice.Pick<int>(style.Roofs));
        var min = new Vector3(-size.X / 2, 0, -size.Z / 2);
        // The slope times half the width, varied by 15 percent. A width of 8 and a slope of 0.95
        // give a rise from 3.23 to 4.37.
        var rise = size.X / 2 * dice.Range(style.Slope * 0.85f, style.Slope * 1.15f);
        Wing(builder, min, min + size, storeys, style, wallColor, roofColor, rise);

        if (dice.Chance(0.55f))
            AddSideWing(builder, size, storeys, style, dice.Chance(0.3f) ? dice.Pick<int>(style.Walls) : wallColor,
                roofColor);
        if (dice.Chance(0.5f)) AddPorch(builder, min.X, dice.Range(-2, 2), roofColor);
        else AddDoor(builder, min.X, dice.Range(-2, 2));
        // The first dormer is at z -2.1, the second at 2.1.
        for (var i = 0; i < dice.Below(3); i++) AddDormer(builder, size, rise, (i - 0.5f) * 4.2f, wallColor, roofColor);
        AddChimney(builder, size, rise, dice.Range(-0.4f, 0.4f) * size.Z);
        return builder.Mesh;
    }

    /// <summary>A flat-roofed house of the south, white or pastel, in steps up the slope.</summary>
    public static MeshBuilder Terraced(Dice dice, HouseStyle style)
    {
        var builder = new Builder(dice);
        var blocks = 1 + dice.Below(3);
        var color = dice.Pick<int>(style.Walls);
        for (var i = 0; i < blocks; i++)
        {
            // The first block has two or three storeys, the later ones one or two.
            var storeys = 1 + dice.Below(2) + (i == 0 ? 1 : 0);
            // Blocks start 5.5 apart and are at least 5.8 deep, so neighbours overlap and leave no
            // gap. Three of them start at z -8.25, -2.75 and 2.75, each moved 2.5 further up the
            // slope.
            var min = new Vector3(dice.Range(-4, 0) + i * 2.5f, 0, (i - blocks / 2f) * 5.5f);
            var max = min + new Vector3(dice.Range(5.5f, 7.5f), storeys * Storey + 0.4f, dice.Range(5.8f, 7));
            if (i > 0 && dice.Chance(0.4f)) color = dice.Pick<int>(style.Walls);
            AddFoot(builder, min, max);
            // The walls start at 0.4 and the top is 0.4 above the storeys, so each row of windows
            // is exactly one Storey high. Only paints and tiles come from the style here, while
            // the kind of wall and the window width are fixed.
            builder.Block(min with { Y = 0.4f }, max, storeys, Wall.Shutters, color, 2.3f, 0xC9B59A);
            if (dice.Chance(0.75f)) builder.Hip(min, max, 2, 0.5f, dice.Pick<int>(style.Roofs));
            else AddParapet(builder, min, max, color);
            // Its frame hides the window in the middle with both shutters.
            AddDoor(builder, min.X, (min.Z + max.Z) / 2, frame: 0.8f);
            // The floor of a balcony is at 3.15, almost the top of a single storey at 3.2, so it
            // takes a second one.
            if (storeys > 1 && dice.Chance(0.7f)) AddBalcony(builder, min.X, (min.Z + max.Z) / 2);
        }

        return builder.Mesh;
    }

    private static void Wing(Builder builder, Vector3 min, Vector3 max, int storeys, HouseStyle style, int wallColor,
        int roofColor, float rise)
    {
        // The foot reaches 0.45 and the walls start at 0.4, which hides the seam between them.
        AddFoot(builder, min, max);
        builder.Block(min with { Y = 0.4f }, max, storeys, style.Wall, wallColor, style.Window);
        builder.Gable(min, max, rise, 0.5f, roofColor, wallColor);
    }

    /// <summary>Bare stone up to the lowest windows, also where the ground falls away.</summary>
    private static void AddFoot(Builder builder, Vector3 min, Vector3 max) => builder.Box(
        min with { Y = -1.5f } - new Vector3(0.06f, 0, 0.06f), max with { Y = 0.45f } + new Vector3(0.06f, 0, 0.06f), 0x8C867C);

    private static void AddSideWing(Builder builder, Vector3 size, int storeys, HouseStyle style, int wallColor,
        int roofColor)
    {
        var dice = builder.Dice;
        // Gable only lays ridges along z, so the wing is built that way and turned as a whole.
        var wing = new Builder(dice);
        var depth = dice.Range(5, 6.5f);
        // The 0.3 is less than a storey, so the cast below gets the count back: 3.1 / 2.8 gives 1
        // and 5.9 / 2.8 gives 2. It also keeps the walls 0.2 lower than those of a main house with
        // as many storeys.
        var height = MathF.Max(1, storeys - dice.Below(2)) * Storey + 0.3f;
        var from = new Vector3(-depth / 2, 0, 0);
        // Starts at z 0 and is longer than half the house is wide. The turn by -90 degrees takes
        // +z to -x, so the wing runs from the middle of the house to 2.5 to 5 metres beyond its
        // front.
        Wing(wing, from, from + new Vector3(depth, height, size.X / 2 + dice.Range(2.5f, 5)), (int)(height / Storey), style,
            wallColor, roofColor, depth / 2 * style.Slope);
        // The wing is on the side that faces the road.
        var place = Matrix4x4.CreateRotationY(-MathF.PI / 2)
            * Matrix4x4.CreateTranslation(0, 0, dice.Side() * (size.Z / 2 - depth / 2 - 0.2f));
        // The turn has to come before the shift, which is along the z of the house. With a length
        // of 12 and a depth of 6 the shift is 2.8, so the outer wall is 0.2 inside the end of the
        // house.
        builder.Mesh.Add(wing.Mesh, place);
    }

    /// <param name="frame">Half the width of its frame.</param>
    private static void AddDoor(Builder builder, float x, float z, float frame = 0.62f)
    {
        // Frame, door and panels reach 0.07, 0.1 and 0.11 out of the wall, so each shows in front
        // of the one before.
        builder.Box(new Vector3(x - 0.07f, 0.3f, z - frame), new Vector3(x + 0.1f, 2.7f, z + frame), 0xE8E4DA);
        var color = builder.Dice.Pick<int>([0x2F5D50, 0x7A3A30, 0x2E4A66, 0x5B3A24, 0x8C6A3A]);
        builder.Box(new Vector3(x - 0.1f, 0.3f, z - 0.5f), new Vector3(x + 0.1f, 2.48f, z + 0.5f), color);
        // Two panels and a pane of glass above them.
        foreach (var side in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            builder.Box(new Vector3(x - 0.11f, 0.5f, z + side - 0.15f), new Vector3(x, 1.7f, z + side + 0.15f), Builder.Darker(color));
        builder.Box(new Vector3(x - 0.11f, 1.85f, z - 0.37f), new Vector3(x, 2.35f, z + 0.37f), 0x39434A);
        builder.Box(new Vector3(x - 0.9f, -1, z - 0.8f), new Vector3(x, 0.32f, z + 0.8f), 0x9A958B);
    }

    /// <summary>A balcony above the door, with a wall around it.</summary>
    private static void AddBalcony(Builder builder, float x, float z)
    {
        const float floor = Storey + 0.35f;
        const int color = 0xE8E4DA;
        // The side towards the house stays open, so only three walls follow.
        var (front, left, right, top) = (x - 1.15f, z - 1.35f, z + 1.35f, floor + 0.75f);
        builder.Box(new Vector3(front - 0.08f, floor - 0.18f, left - 0.08f), new Vector3(x, floor, right + 0.08f), 0xC9B59A, withBottom: true);
        builder.Box(new Vector3(front, floor, left), new Vector3(front + 0.12f, top, right), color);
        builder.Box(new Vector3(front, floor, left), new Vector3(x, top, left + 0.12f), color);
        builder.Box(new Vector3(front, floor, right - 0.12f), new Vector3(x, top, right), color);
    }

    private static void AddPorch(Builder builder, float x, float z, int roofColor)
    {
        AddDoor(builder, x, z);
        const float depth = 2.1f;
        foreach (var side in (ReadOnlySpan<float>)[-1.9f, 0, 1.9f])
            if (side != 0)
                builder.Box(new Vector3(x - depth - 0.07f, 0, z + side - 0.07f),
                    new Vector3(x - depth + 0.07f, 2.7f, z + side + 0.07f), 0xE8E4DA);
        builder.Box(new Vector3(x - depth - 0.2f, -1, z - 2.1f), new Vector3(x, 0.3f, z + 2.1f), 0xA08D74);
        // Each Box changes the paint, so the roof needs its own again.
        builder.Paint(roofColor);
        var (low, high) = (x - depth - 0.4f, x);
        builder.Face(Wall.Roof, new Vector2(3, 2), new Vector3(low, 2.65f, z + 2.3f), new Vector3(high, 3.4f, z + 2.3f),
            new Vector3(high, 3.4f, z - 2.3f), new Vector3(low, 2.65f, z - 2.3f));
        // The underside has its corners in reverse order, to be seen from below, and lies 0.02
        // lower, so that the two don't share a plane.
        builder.Face(Wall.Plain, Vector2.One, new Vector3(low, 2.63f, z - 2.3f), new Vector3(high, 3.38f, z - 2.3f),
            new Vector3(high, 3.38f, z + 2.3f), new Vector3(low, 2.63f, z + 2.3f));
    }

    private static void AddDormer(Builder builder, Vector3 size, float rise, float z, int wallColor, int roofColor)
    {
        var dormer = new Builder(builder.Dice);
        var min = new Vector3(-0.8f, 0, -1.9f);
        var max = new Vector3(0.8f, 1.2f, 0.9f);
        dormer.Block(min, max, 1, Wall.House, wallColor, 1.6f);
        dormer.Gable(min, max, 0.6f, 0.2f, roofColor, wallColor);
        var way = 0.42f;
        // The quarter turn makes the end at z -1.9 face -x. At a share of 0.42 from the ridge to
        // the eaves the roof is 0.58 of its rise high. For a width of 8, walls of 3.3 and a rise
        // of 3.8 the origin goes to x -1.98 and y 4.75.
        builder.Mesh.Add(dormer.Mesh, Matrix4x4.CreateRotationY(MathF.PI / 2)
            * Matrix4x4.CreateTranslation(-size.X / 2 * way - 0.3f, size.Y + rise * (1 - way) - 0.75f, z));
    }

    private static void AddChimney(Builder builder, Vector3 size, float rise, float z)
    {
        var x = builder.Dice.Range(-0.25f, 0.25f) * size.X;
        // Starts at the eaves, hidden in the roof, and ends 0.9 above the ridge wherever it
        // stands.
        builder.Box(new Vector3(x - 0.32f, size.Y, z - 0.32f), new Vector3(x + 0.32f, size.Y + rise + 0.9f, z + 0.32f), 0x7E4A38);
        builder.Box(new Vector3(x - 0.4f, size.Y + rise + 0.8f, z - 0.4f),
            new Vector3(x + 0.4f, size.Y + rise + 0.95f, z + 0.4f), 0x57514B);
    }

    private static void AddParapet(Builder builder, Vector3 min, Vector3 max, int color)
    {
        const float wide = 0.25f;
        const float high = 0.7f;
        // A ledge around the top, whose shadow sets the roof off from the walls.
        var ledge = new Vector3(0.3f, 0, 0.3f);
        builder.Box(min with { Y = max.Y - 0.3f } - ledge, max with { Y = max.Y - 0.05f } + ledge, 0xC9B59A, withBottom: true);
        // The four walls stand within the edges of the block and overlap in its corners.
        builder.Box(new Vector3(min.X, max.Y, min.Z), new Vector3(min.X + wide, max.Y + high, max.Z), color);
        builder.Box(new Vector3(max.X - wide, max.Y, min.Z), new Vector3(max.X, max.Y + high, max.Z), color);
        builder.Box(new Vector3(min.X, max.Y, min.Z), new Vector3(max.X, max.Y + high, min.Z + wide), color);
        builder.Box(new Vector3(min.X, max.Y, max.Z - wide), new Vector3(max.X, max.Y + high, max.Z), color);
    }
}
