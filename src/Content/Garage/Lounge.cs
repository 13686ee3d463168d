/*
 * Furnishes the corner by the left wall in coordinates relative to the sofa, which looks towards
 * positive x. Add moves both parts to the sofa's place, fills them, and sets them back for the
 * builders that follow. Lamps belong to the room and don't follow a part, so AddLamp adds the
 * sofa's place to them itself.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;

namespace Duneshift.Content.Garage;

/// <summary>A corner to sit in: sofa, low table, standing lamp and a large picture.</summary>
internal static class Lounge
{
    private static readonly Vector3 m_Sofa = new(-11.25f, 0, -5.35f);

    public static void Add(RoomDraft room, RoomPart part, RoomPart trifles)
    {
        part.MoveTo(m_Sofa);
        Cushion(0.06f, 0.11f, 0, 0.88f, 0.22f, 2.24f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Two seats of length 1 around 0.53 leave a gap of 0.06 in the middle, and sink 0.005
            // into the base, whose top is at 0.33.
            Cushion(0.1f, 0.325f, side * 0.53f, 0.76f, 0.15f, 1);
            Cushion(0.06f, 0.14f, side * 1.16f, 0.88f, 0.48f, 0.2f);
            part.Box(new Vector3(0.06f, 0, side), new Vector3(0.72f, 0.12f, 0.08f), Wood);
        }

        Cushion(-0.38f, 0.25f, 0, 0.24f, 0.6f, 2.24f);

        part.Box(new Vector3(1.15f, 0.335f, 0), new Vector3(0.6f, 0.05f, 1.1f), Wood, BoxSides.None);
        // The legs end at 0.34, just inside the table top, which starts at 0.335.
        foreach (var z in (ReadOnlySpan<float>)[-0.45f, 0.45f])
        foreach (var x in (ReadOnlySpan<float>)[0.92f, 1.38f])
            part.Tube(0.014f, 6, Rubber, new Vector3(x, 0, z), new Vector3(x, 0.34f, z));
        // Has to come before Place is reset, because the lamp's shapes are given relative to the
        // sofa.
        AddLamp(room, part);

        part.Box(new Vector3(-0.73f, 1.02f, 0), new Vector3(0.024f, 1.46f, 2.26f), Wood, ~BoxSides.Right);
        // Shows a cut from the first poster: 0.6 of its height, less 0.005 at either side. On the
        // back wall a whole poster is 0.72 by 0.763, and 0.72 / (0.763 * 0.6) = 1.57 matches 2.2 /
        // 1.4, so nothing is stretched.
        part.Face(new Vector3(-0.71f, 1.05f, -1.1f), new Vector3(0, 0, 2.2f), new Vector3(0, 1.4f, 0), Prints, 14).Picture =
            WallPrints.Poster(0) * new Vector4(1, 1, 1, 0.6f) + new Vector4(0.005f, 0.035f, -0.01f, 0);
        part.Place = Matrix4x4.Identity;

        trifles.MoveTo(m_Sofa);
        // The table top ends at 0.335 + 0.05 = 0.385, where these things stand.
        trifles.Box(new Vector3(1.1f, 0.385f, -0.2f), new Vector3(0.2f, 0.024f, 0.28f), Orange);
        trifles.Box(new Vector3(1.12f, 0.41f, -0.2f), new Vector3(0.18f, 0.02f, 0.26f), Paper);
        trifles.Rod(new Vector3(1.2f, 0.385f, 0.25f), new Vector3(1.2f, 0.48f, 0.25f), 0.038f, 12, Paper);
        trifles.Place = Matrix4x4.Identity;

        void Cushion(float x, float y, float z, float width, float height, float depth) =>
            part.Box(new Vector3(x, y, z), new Vector3(width, height, depth), Leather);
    }

    private static void AddLamp(RoomDraft room, RoomPart part)
    {
        var foot = new Vector3(-0.2f, 0, 1.75f);
        part.Rod(foot, foot + new Vector3(0, 0.03f, 0), 0.16f, 20, Gold);
        part.Tube(0.014f, 8, Gold, foot, foot + new Vector3(0, 1.55f, 0));
        part.Tube(0.17f, 22, Shade, foot + new Vector3(0, 1.48f, 0), foot + new Vector3(0, 1.78f, 0));
        // In the room's coordinates, (-11.45, 1.5, -3.6). The plain sum is right as long as the
        // sofa is moved without being turned.
        var bulb = m_Sofa + foot + new Vector3(0, 1.5f, 0);
        room.Lamps.Add(Lamp.Around(bulb, new Vector3(0.14f, 0, 0), new Vector3(0, 0, -0.14f), Warm * 0.9f, 3));
        // A weaker light for the glow of the shade itself, from 1.5 to 1.76 in height, within the
        // shade's 1.48 to 1.78.
        room.Lamps.Add(Lamp.Around(
            bulb + new Vector3(0, 0.13f, 0), new Vector3(0.12f, 0, 0.12f), new Vector3(0, 0.13f, 0), Warm * 0.22f, 3, isRound: true));
    }
}
