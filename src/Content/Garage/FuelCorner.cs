/*
 * Stacks a pump against the back wall from body, slab, neck and globe, then hangs its hose and
 * stands three drums beside it. Shapes go to the part, the globe's light to the room's lamps.
 * Heights are absolute, so a piece that grows needs those above it moved: the body ends at 0.04 +
 * 1.52 = 1.56, the slab at 1.64, the neck at 1.7.
 */
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;
using static System.MathF;

namespace Duneshift.Content.Garage;

/// <summary>An old petrol pump with its lit globe, and oil drums.</summary>
internal static class FuelCorner
{
    private const float Pump = 9.55f;

    public static void Add(RoomDraft room, RoomPart part)
    {
        part.Box(AtWall(Pump, 0.04f, 0.45f), new Vector3(0.6f, 1.52f, 0.44f), Orange, BoxSides.Bottom | BoxSides.Back);
        part.Box(AtWall(Pump, 0.9f, 0.675f), new Vector3(0.44f, 0.4f, 0.02f), Paper, BoxSides.Back, 14);
        part.Box(AtWall(Pump, 0.33f, 0.675f), new Vector3(0.48f, 0.44f, 0.012f), Paper, BoxSides.Back, 14);
        part.Box(AtWall(Pump, 1.56f, 0.45f), new Vector3(0.66f, 0.08f, 0.5f), Steel);
        part.Rod(AtWall(Pump, 1.64f, 0.45f), AtWall(Pump, 1.7f, 0.45f), 0.07f, 14, Steel);
        part.Tube(0.2f, 26, OrangeNeon, AtWall(Pump, 1.9f, 0.39f), AtWall(Pump, 1.9f, 0.51f));
        // A little shorter and thinner than the neon tube, which therefore shows as a ring around
        // it.
        part.Rod(AtWall(Pump, 1.9f, 0.395f), AtWall(Pump, 1.9f, 0.505f), 0.195f, 26, Paper);
        room.Lamps.Add(Lamp.Around(AtWall(Pump, 1.9f, 0.55f), new Vector3(0.15f, 0, 0), new Vector3(0, 0.15f, 0), new Vector3(11, 2.4f, 0.4f), 2));
        part.Tube(0.018f, 6, Rubber, [.. Enumerable.Range(0, 15).Select(i =>
        {
            // Goes from 0 to 1 and back, so both ends of the hose are at 1.25 and its middle hangs
            // at 0.25, 0.1 further out.
            var sag = Sin(i / 14f * PI);
            return AtWall(Pump + 0.32f + 0.1f * sag, 1.25f - sag, 0.5f + 0.12f * i / 14);
        })]);

        foreach (var (x, away, finish) in (ReadOnlySpan<(float, float, Finish)>)[(10.55f, 0.6f, Charcoal), (11.25f, 0.75f, Orange), (10.95f, 1.35f, Charcoal)])
        {
            part.Rod(AtWall(x, 0, away), AtWall(x, 0.86f, away), 0.285f, 24, finish);
            // Hoops with a radius 0.009 larger than the drum's, so that they stand out from it.
            foreach (var y in (ReadOnlySpan<float>)[0.03f, 0.29f, 0.57f, 0.84f])
                part.Rod(AtWall(x, y - 0.012f, away), AtWall(x, y + 0.012f, away), 0.294f, 24, Steel);
        }
    }
}
