/*
 * Adds the visible light rings to the part and, separately, the lamps that stand for their light
 * to the room. Hang makes a horizontal ring with a brass tube and cables up to the ceiling; AddSun
 * makes an upright one before the slats. Both split the circle into equal straight lamps, so
 * changes to a ring's size or place must reach its lamps too. Strength scales the lamps alone, not
 * the ring's glow.
 */
using Duneshift.Content.Rooms;
using static System.MathF;
using static Duneshift.Content.Dealer.DealerFinishes;

namespace Duneshift.Content.Dealer;

/// <summary>
/// Two rings of light above the car, whose reflections show its curves, and a third one behind it like a rising sun.
/// </summary>
internal static class LightRings
{
    public static void Add(RoomDraft room, RoomPart part)
    {
        Hang(room, part, 4.86f, 1.55f, 1.8f, 0.9f, 16, 6);
        Hang(room, part, 5.05f, 3.2f, 3.42f, 0.8f, 20, 10);
        AddSun(room, part);
    }

    private static void Hang(RoomDraft room, RoomPart part, float height, float inner, float outer, float strength, int lamps, int cables)
    {
        var center = new Vector3(0, height, 0);
        var radius = (inner + outer) / 2;
        part.Ring(center, -Vector3.UnitY, inner, outer, 96, WhiteLight);
        // Point 64 repeats point 0, which closes the loop.
        part.Tube(0.05f, 6, Brass, [.. Enumerable.Range(0, 65).Select(i => center + RoundHall.Towards(i * Tau / 64) * radius + new Vector3(0, 0.06f, 0))]);
        for (var i = 0; i < cables; i++)
        {
            var foot = center + RoundHall.Towards(i * Tau / cables) * radius;
            part.Tube(0.005f, 4, Brass, foot, foot with { Y = RoundHall.Height });
        }

        for (var i = 0; i < lamps; i++)
        {
            var outwards = RoundHall.Towards((i + 0.5f) * Tau / lamps);
            var along = new Vector3(outwards.Z, 0, -outwards.X);
            // The lamp's sides are half extents: 16 lamps at radius 1.675 get 0.329 each, so twice
            // that covers a sixteenth of the circle. They hang 3 cm below the ring, on its glowing
            // side.
            room.Lamps.Add(Lamp.Around(
                center + outwards * radius - new Vector3(0, 0.03f, 0), along * (PI * radius / lamps), -outwards * ((outer - inner) / 2), White * strength, 2));
        }
    }

    private static void AddSun(RoomDraft room, RoomPart part)
    {
        var center = new Vector3(0, 1.95f, RoundHall.Radius - 0.4f);
        part.Ring(center, -Vector3.UnitZ, 1.34f, 1.4f, 72, WhiteLight);
        // Slightly behind the light and wider by 0.03 on both edges, so it frames the glow.
        part.Ring(center + new Vector3(0, 0, 0.012f), -Vector3.UnitZ, 1.31f, 1.43f, 72, Brass);
        const int lamps = 12;
        for (var i = 0; i < lamps; i++)
        {
            var (sin, cos) = SinCos((i + 0.5f) * Tau / lamps);
            // The numbers follow from the ring: 1.37 is the middle of 1.34 and 1.4, 0.03 half its
            // width, and 0.36 about PI * 1.37 / 12. A new lamp count needs a new length.
            room.Lamps.Add(Lamp.Around(
                center + new Vector3(cos, sin, 0) * 1.37f + new Vector3(0, 0, 0.03f), new Vector3(-sin, cos, 0) * 0.36f, new Vector3(cos, sin, 0) * 0.03f,
                new Vector3(37, 33, 26), 2, isRound: true));
        }
    }
}
