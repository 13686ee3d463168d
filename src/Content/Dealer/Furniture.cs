/*
 * Builds the furniture from boxes, rods, tubes and flat leaf pieces. Counter, chairs and samples
 * are written in coordinates of their own: part.Place is moved to their spot, where -z looks to
 * the middle of the hall, and set back to identity afterwards. The table and the plants are given
 * in hall coordinates, so they depend on that reset.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static System.MathF;
using static Duneshift.Content.Dealer.DealerFinishes;

namespace Duneshift.Content.Dealer;

/// <summary>The things along the walls, out of the camera's way: a counter, two chairs, paint samples and plants.</summary>
internal static class Furniture
{
    public static void Add(RoomPart part, RoomPart trifles)
    {
        AddCounter(part);
        AddChair(part, -1.72f, 14);
        AddChair(part, -1.5f, -14);
        AddTable(part);
        AddSamples(part);
        foreach (var angle in (ReadOnlySpan<float>)[0.98f, -2.05f, 2.1f]) AddPlant(trifles, angle);
    }

    private static void AddCounter(RoomPart part)
    {
        RoundHall.StandAt(part, -0.98f, 6.2f);
        part.Box(new Vector3(0, 0.02f, 0), new Vector3(2, 1, 0.52f), Dark);
        part.Box(new Vector3(0, 0.08f, -0.27f), new Vector3(1.96f, 0.84f, 0.024f), Brass, BoxSides.Back);
        // Boxes count their height upwards from their position: the body ends at 0.02 + 1 = 1.02,
        // so the slab at 1.023 starts 3 mm higher and the two faces do not coincide.
        part.Box(new Vector3(0, 1.023f, 0), new Vector3(2.12f, 0.044f, 0.64f), Plaster, BoxSides.None);
        part.Place = Matrix4x4.Identity;
    }

    private static void AddChair(RoomPart part, float angle, float turn)
    {
        // The turn is in degrees, added to the heading that would face the middle: -1.72 radians
        // are about -98.5 degrees, and 14 more give -84.5.
        part.MoveTo(RoundHall.Towards(angle) * 6.6f, angle * 180 / PI + turn);
        part.Box(new Vector3(0, 0.24f, -0.02f), new Vector3(0.68f, 0.18f, 0.68f), Leather, BoxSides.None);
        part.Box(new Vector3(0, 0.38f, 0.33f), new Vector3(0.68f, 0.48f, 0.14f), Leather, BoxSides.None);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            part.Box(new Vector3(side * 0.39f, 0.27f, 0.02f), new Vector3(0.12f, 0.3f, 0.72f), Leather, BoxSides.None);
            // The legs end at 0.27, exactly where the armrests begin.
            foreach (var z in (ReadOnlySpan<float>)[-0.3f, 0.3f])
                part.Tube(0.014f, 6, Brass, new Vector3(side * 0.36f, 0, z), new Vector3(side * 0.36f, 0.27f, z));
        }

        part.Place = Matrix4x4.Identity;
    }

    private static void AddTable(RoomPart part)
    {
        // The angle -1.61 is halfway between the two chairs.
        var foot = RoundHall.Towards(-1.61f) * 5.75f;
        part.Rod(foot, foot + new Vector3(0, 0.015f, 0), 0.2f, 24, Brass);
        part.Tube(0.025f, 8, Brass, foot, foot + new Vector3(0, 0.4f, 0));
        part.Rod(foot + new Vector3(0, 0.4f, 0), foot + new Vector3(0, 0.43f, 0), 0.3f, 28, Plaster);
    }

    private static void AddSamples(RoomPart part)
    {
        for (var column = 0; column < 5; column++)
        {
            // A flat wall step comes as near as 7.6 * cos(PI / 40) = 7.577 in its middle. Boards
            // centred at 7.54 and 0.06 deep end at 7.57, just before it.
            RoundHall.StandAt(part, 1.6f + column * 0.066f, RoundHall.Radius - 0.06f);
            // The color index moves by 3 per column and 5 per row in a list of eight, so samples
            // side by side or above each other differ. Column 1, row 1 gives 8 % 8 = 0 again.
            for (var row = 0; row < 4; row++)
                part.Box(
                    new Vector3(0, 0.67f + row * 0.44f, 0), new Vector3(0.4f, 0.36f, 0.06f), Paints[(column * 3 + row * 5) % Paints.Length],
                    BoxSides.Back, 6);
        }

        part.Place = Matrix4x4.Identity;
    }

    private static void AddPlant(RoomPart part, float angle)
    {
        var foot = RoundHall.Towards(angle) * 6.7f;
        part.Rod(foot, foot + new Vector3(0, 0.42f, 0), 0.2f, 22, Plaster);
        // The seed follows from the angle, so each plant has its own: 0.98 gives 598.
        var dice = new Dice((int)(angle * 100 + 500));
        // Steps of 2.4 radians, about 137.5 degrees, keep successive leaves from lining up.
        for (var leaf = 0; leaf < 26; leaf++)
            AddLeaf(part, foot + new Vector3(0, 0.42f, 0), RoundHall.Towards(leaf * 2.4f), dice.Range(0.25f, 0.9f), dice.Range(0.7f, 1.6f));
    }

    /// <summary>A blade that rises, bends outwards and ends in a point; both of its sides are seen.</summary>
    private static void AddLeaf(RoomPart part, Vector3 root, Vector3 outwards, float reach, float height)
    {
        const int steps = 5;
        var across = new Vector3(-outwards.Z, 0, outwards.X);
        for (var step = 0; step < steps; step++)
        {
            var (from, to) = (At(step), At(step + 1));
            var (fromWidth, toWidth) = (across * Width(step), across * Width(step + 1));
            var normal = Vector3.Normalize(Vector3.Cross(across, to - from));
            // The corners keep their order in both calls; just the normal tells the two sides
            // apart.
            part.Round.AddFlat(from - fromWidth, from + fromWidth, to + toWidth, to - toWidth, normal, Leaf);
            part.Round.AddFlat(from - fromWidth, from + fromWidth, to + toWidth, to - toWidth, -normal, Leaf);
        }

        Vector3 At(int step)
        {
            // The squared share bends the blade more the farther it reaches. With a reach of 0.9
            // it is highest at a share of 0.88 and then droops, ending at 0.433 of its height.
            var share = (float)step / steps;
            return root + outwards * (0.04f + reach * 0.8f * share * share) + new Vector3(0, height * (share - 0.63f * share * share * reach), 0);
        }

        static float Width(int step) => 0.035f * Sin(PI * MathF.Min(1, step * 0.96f / steps)) + 0.004f;
    }
}
