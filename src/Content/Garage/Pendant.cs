/*
 * Hangs a round shade from the ceiling: a cable, three bands of quads between the rings of a
 * profile, a glowing disc inside and a lamp below. The place given is the origin of the profile,
 * not its lower rim, which is 0.04 deeper.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static System.MathF;

namespace Duneshift.Content.Garage;

/// <summary>An orange shade on a long cable.</summary>
internal static class Pendant
{
    private const int Segments = 20;

    /// <summary>
    /// Runs from the top ring down; the bands join neighbours, so the order of the rings shapes the
    /// shade.
    /// </summary>
    private static readonly (float Radius, float Height)[] m_Shade = [(0.03f, 0.17f), (0.045f, 0.15f), (0.15f, 0.03f), (0.17f, -0.04f)];

    public static void Hang(RoomDraft room, RoomPart part, Vector3 place)
    {
        part.Tube(0.006f, 4, Rubber, place + new Vector3(0, 0.16f, 0), place with { Y = GaragePlan.Height });
        for (var ring = 0; ring < m_Shade.Length - 1; ring++)
        for (var i = 0; i < Segments; i++)
            part.Round.Add(Corner(ring, i), Corner(ring, i + 1), Corner(ring + 1, i + 1), Corner(ring + 1, i), Orange);
        part.Round.Disc(place - new Vector3(0, 0.035f, 0), -Vector3.UnitY, 0.15f, Segments, Bulb);
        // Lies 0.05 down, below both the disc and the rim, so that the shade doesn't cover the
        // light.
        room.Lamps.Add(Lamp.Around(place - new Vector3(0, 0.05f, 0), new Vector3(0.12f, 0, 0), new Vector3(0, 0, -0.12f), Warm * 1.5f, 3));

        Vertex Corner(int ring, int segment)
        {
            // The remainder takes segment 20 back to 0, so the last quad ends on exactly the same
            // points as the first one starts, without a seam.
            var (sin, cos) = SinCos(segment % Segments * Tau / Segments);
            var (radius, height) = m_Shade[ring];
            // The normals lean outwards and up by the same amount on every ring, which shades the
            // bands as one smooth surface.
            return new Vertex(place + new Vector3(cos * radius, height, sin * radius), Vector3.Normalize(new Vector3(cos, 0.7f, sin)));
        }
    }
}
