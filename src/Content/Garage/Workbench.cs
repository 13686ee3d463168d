/*
 * Assembles a workbench around a given x along the wall. Add sets three drawer units under the
 * top, frames the tool picture above it and hangs two lamps, all through AtWall, which takes the
 * place along the wall, the height and the distance from it. Small things on the bench go into the
 * separate trifles part.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;

namespace Duneshift.Content.Garage;

/// <summary>Drawers under a wooden top, tools on the wall, and two lamps over it.</summary>
internal static class Workbench
{
    public static void Add(RoomDraft room, RoomPart part, RoomPart trifles, float x)
    {
        // Each unit is 0.86 wide, so the first two stand 0.03 apart, while 0.55 stays open before
        // the third.
        AddDrawers(part, x - 1.15f, Orange, 5);
        AddDrawers(part, x - 0.26f, Charcoal, 3);
        AddDrawers(part, x + 1.15f, Orange, 4);
        // The top ends at 0.89 + 0.07 = 0.96, the height at which the things on it stand.
        part.Box(AtWall(x, 0.89f, 0.35f), new Vector3(3.36f, 0.07f, 0.68f), Wood, BoxSides.None);

        // Has the 3.2 by 1.2 of ToolBoard, so the tools aren't stretched. The steel frame overlaps
        // it by 0.005 above and below.
        part.Face(AtWall(x - 1.6f, 1.1f, 0.03f), new Vector3(3.2f, 0, 0), new Vector3(0, 1.2f, 0), Tools, 16).Picture = new Vector4(0, 0, 1, 1);
        foreach (var y in (ReadOnlySpan<float>)[1.055f, 2.295f]) part.Box(AtWall(x, y, 0.03f), new Vector3(3.26f, 0.05f, 0.07f), Steel, BoxSides.Back);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            part.Box(AtWall(x + side * 1.62f, 1.08f, 0.03f), new Vector3(0.04f, 1.24f, 0.07f), Steel, BoxSides.Back);
            Pendant.Hang(room, part, AtWall(x + side * 0.85f, 2.62f, 0.52f));
        }

        // A vice, a tool box and some cans.
        trifles.Box(AtWall(x + 1.2f, 0.96f, 0.43f), new Vector3(0.14f, 0.14f, 0.22f), Steel);
        trifles.Box(AtWall(x + 1.2f, 1.07f, 0.48f), new Vector3(0.2f, 0.07f, 0.06f), Steel);
        trifles.Box(AtWall(x - 0.9f, 0.96f, 0.31f), new Vector3(0.44f, 0.14f, 0.22f), Red);
        trifles.Box(AtWall(x - 0.9f, 1.1f, 0.31f), new Vector3(0.24f, 0.024f, 0.024f), Steel);
        Finish[] cans = [Orange, Paper, Gold, Charcoal];
        // Odd cans are 0.03 taller than even ones.
        for (var i = 0; i < cans.Length; i++)
            trifles.Rod(AtWall(x + 0.25f + i * 0.1f, 0.96f, 0.21f), AtWall(x + 0.25f + i * 0.1f, 1.12f + 0.03f * (i % 2), 0.21f), 0.033f, 10, cans[i]);
    }

    private static void AddDrawers(RoomPart part, float x, Finish finish, int rows)
    {
        const float width = 0.86f;
        const float depth = 0.58f;
        const float foot = 0.1f;
        part.Box(AtWall(x, foot, 0.33f), new Vector3(width, 0.78f, depth), finish, BoxSides.Bottom | BoxSides.Back);
        // The rows share 0.74 and start at 0.14, so the last ends at 0.88, level with the unit's
        // top. Five rows are 0.148 high each; rows must be at least 1.
        var height = 0.74f / rows;
        for (var row = 0; row < rows; row++)
        {
            var y = foot + 0.04f + row * height;
            // Fronts are 0.012 lower than their row, which leaves a dark joint, and lie directly
            // on the unit's front. The handles in turn touch the fronts.
            part.Box(AtWall(x, y + 0.006f, 0.33f + depth / 2 + 0.008f), new Vector3(width - 0.03f, height - 0.012f, 0.016f), finish, BoxSides.Back);
            part.Box(AtWall(x, y + height - 0.045f, 0.33f + depth / 2 + 0.026f), new Vector3(width - 0.1f, 0.02f, 0.02f), Steel, BoxSides.Back);
        }

        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            part.Box(AtWall(x + side * (width / 2 - 0.08f), 0, 0.33f), new Vector3(0.06f, foot, depth - 0.16f), Rubber, BoxSides.Top | BoxSides.Bottom);
    }
}
