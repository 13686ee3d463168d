/*
 * Lines up three lockers along the back wall and puts three cups on them. Bodies, doors and
 * handles go to the main part, slits and cups to the trifles. The cups' heights are written out
 * from the lockers' top, 0.04 + 1.92 = 1.96, and have to follow it.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;

namespace Duneshift.Content.Garage;

/// <summary>Three lockers with won cups on top.</summary>
internal static class Lockers
{
    public static void Add(RoomPart part, RoomPart trifles)
    {
        for (var i = 0; i < 3; i++)
        {
            // Steps of 0.56 with a width of 0.54 leave gaps of 0.02.
            var x = 2.75f + i * 0.56f;
            var finish = i == 1 ? Orange : Charcoal;
            part.Box(AtWall(x, 0.04f, 0.26f), new Vector3(0.54f, 1.92f, 0.5f), finish, BoxSides.Bottom | BoxSides.Back);
            // Sinks 0.003 into the body, which ends at 0.51 from the wall, and stands out by
            // 0.013; slits and handle start at the door's surface.
            part.Box(AtWall(x, 0.1f, 0.515f), new Vector3(0.5f, 1.84f, 0.016f), finish, BoxSides.Back);
            for (var slit = 0; slit < 4; slit++)
                trifles.Box(AtWall(x, 1.692f - slit * 0.045f, 0.527f), new Vector3(0.22f, 0.016f, 0.008f), Rubber, ~BoxSides.Front, 4);
            part.Box(AtWall(x + 0.19f, 0.98f, 0.535f), new Vector3(0.024f, 0.14f, 0.024f), Steel, BoxSides.Back);
        }

        foreach (var (x, height) in (ReadOnlySpan<(float, float)>)[(2.65f, 0.34f), (3, 0.24f), (3.95f, 0.3f)]) AddCup(trifles, x, height);
    }

    private static void AddCup(RoomPart part, float x, float height)
    {
        part.Rod(AtWall(x, 1.96f, 0.25f), AtWall(x, 2, 0.25f), 0.055f, 12, Rubber);
        part.Tube(0.012f, 8, Gold, AtWall(x, 2, 0.25f), AtWall(x, 2 + height * 0.4f, 0.25f));
        // Four stacked discs widen from 0.03 to 0.075 and form the bowl. They take 0.15 of the
        // height each, from 0.4 to 1, so a cup of 0.34 ends at 2.34.
        for (var ring = 0; ring < 4; ring++)
            part.Rod(
                AtWall(x, 2 + height * (0.4f + 0.15f * ring), 0.25f), AtWall(x, 2 + height * (0.55f + 0.15f * ring), 0.25f), 0.03f + 0.015f * ring, 14, Gold);
    }
}
