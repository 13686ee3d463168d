/*
 * Bends three neon tubes in front of the back wall, a half circle over two waves, and adds two
 * lamps for the light they throw. The lamps' colours are the finishes' scaled down, about 0.35 of
 * BlueNeon and 0.6 of OrangeNeon, so they should change together.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;
using static System.MathF;

namespace Duneshift.Content.Garage;

/// <summary>A sun that sets behind two dunes, bent from glass tubes.</summary>
internal static class NeonSign
{
    private const float Middle = 6.7f;
    private const float Away = 0.09f;

    public static void Add(RoomDraft room, RoomPart part)
    {
        part.Tube(0.013f, 8, OrangeNeon, [.. Enumerable.Range(0, 23).Select(i =>
        {
            // Goes from the right end at x = 7.04 over the top at a height of 3 to the left end at
            // 6.36.
            var (sin, cos) = SinCos(PI * i / 22);
            return AtWall(Middle + 0.34f * cos, 2.66f + 0.34f * sin, Away);
        })]);
        for (var dune = 0; dune < 2; dune++)
        {
            var shift = dune * 1.9f;
            var height = 2.6f - dune * 0.13f;
            // The second sine is 0 at both ends, so the wave fades out there and the tube ends at
            // its plain height. The shift keeps the two dunes from running in parallel.
            part.Tube(0.013f, 8, BlueNeon, [.. Enumerable.Range(0, 37).Select(i =>
                AtWall(Middle - 1.2f + 2.4f * i / 36, height + 0.075f * Sin(i / 36f * 9.4f + shift) * Sin(i / 36f * PI), Away))]);
        }

        room.Lamps.Add(Lamp.Around(
            AtWall(Middle, 2.55f, Away + 0.03f), new Vector3(1.2f, 0, 0), new Vector3(0, 0.05f, 0), new Vector3(0.1f, 2.45f, 3.15f), 4, isRound: true));
        room.Lamps.Add(Lamp.Around(
            AtWall(Middle, 2.85f, Away + 0.03f), new Vector3(0.3f, 0, 0), new Vector3(0, 0.1f, 0), new Vector3(8.4f, 1.8f, 0.3f), 3, isRound: true));
    }
}
