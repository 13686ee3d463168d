/*
 * Hangs a rectangular frame of four glowing bars over a parking slot. Hang moves the part to the
 * slot, so that the bars can be given around the frame's own middle, and AddBar makes each one
 * twice: as boxes in the part and as a light in the room's Lamps. The part's Place is shared by
 * both and is reset at the end.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;

namespace Duneshift.Content.Garage;

/// <summary>A frame of tubes above a car, which lights the car, marks its place and shows its curves.</summary>
internal static class SlotLamp
{
    private const float Width = 2.3f;
    private const float Length = 4.7f;
    /// <summary>
    /// Hides the finish of the same name, which therefore needs its class name below.
    /// </summary>
    private const float Tube = 0.15f;

    public static void Hang(RoomDraft room, RoomPart part, Vector3 slot)
    {
        part.MoveTo(slot with { Y = GaragePlan.LampHeight }, GaragePlan.CarTurn);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            AddBar(new Vector3(0, 0, side * Length / 2), new Vector3(Width + Tube, 0, Tube), 4);
            // Shorter by one Tube, so the long bars end at 2.275, where the cross bars begin.
            AddBar(new Vector3(side * Width / 2, 0, 0), new Vector3(Tube, 0, Length - Tube), 6);
            foreach (var end in (ReadOnlySpan<int>)[-1, 1])
            {
                var foot = new Vector3(side * Width * 0.5f, 0.06f, end * Length * 0.4f);
                part.Tube(0.004f, 3, Steel, foot, foot + new Vector3(0, 0.84f, 0));
            }
        }

        // Only now, as AddBar reads Place to bring the lamps into the room.
        part.Place = Matrix4x4.Identity;

        void AddBar(Vector3 middle, Vector3 size, int looks)
        {
            part.Box(middle + new Vector3(0, 0.005f, 0), size with { Y = 0.06f }, Beam, BoxSides.Bottom, 3);
            part.Box(middle - new Vector3(0, 0.021f, 0), size with { Y = 0.026f }, GarageFinishes.Tube, BoxSides.Top);
            // The vectors span the lamp's area. Swapping them below also negates one, which keeps
            // their cross product pointing the same way.
            var (right, up) = (new Vector3(size.X, 0, 0), new Vector3(0, 0, -size.Z));
            // The light is sampled along the longer side.
            if (size.Z > size.X) (right, up) = (up, -right);
            var corner = middle - new Vector3(0, 0.03f, 0) - (right + up) / 2;
            room.Lamps.Add(new Lamp(
                Vector3.Transform(corner, part.Place), Vector3.TransformNormal(right, part.Place), Vector3.TransformNormal(up, part.Place),
                White * 1.05f, looks, false));
        }
    }
}
