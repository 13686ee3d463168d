using Duneshift.Content.Rooms;
using static System.MathF;
using static Duneshift.Content.Dealer.DealerFinishes;

namespace Duneshift.Content.Dealer;

/// <summary>A round hall: walnut slats behind the car, windows before it, plaster between them.</summary>
internal static class RoundHall
{
    public const float Radius = 7.6f;
    public const float Height = 5.4f;

    /// <summary>Half the side of the square floor and ceiling; the walls hide their corners.</summary>
    public const float Half = 8;

    private const int Segments = 40;

    /// <summary>The last segment with slats to each side of the middle, and the first one with windows.</summary>
    private const int LastSlats = 9;

    private const int FirstWindow = 14;

    /// <summary>The city outside continues this many segments behind the plaster, for views along the wall.</summary>
    private const int Beyond = 3;

    /// <summary>The direction at an angle from the middle of the slats, counted to the right.</summary>
    public static Vector3 Towards(float angle) => new(Sin(angle), 0, Cos(angle));

    public static void Build(RoomDraft room)
    {
        var (width, depth) = (new Vector3(2 * Half, 0, 0), new Vector3(0, 0, 2 * Half));
        room.Add(new RoomPart("Floor")).Face(new Vector3(-Half, 0, -Half), width, depth, DealerFinishes.Floor, 22);
        var walls = room.Add(new RoomPart("Walls"));
        walls.Face(new Vector3(-Half, Height, Half), width, -depth, DealerFinishes.Ceiling, 7);
        for (var segment = -Segments / 2; segment < Segments / 2; segment++)
        {
            if (Math.Abs(segment) <= LastSlats) AddSlats(room, walls, segment);
            else if (Math.Abs(segment) >= FirstWindow) AddWindow(room, walls, segment);
            else AddPlaster(walls, segment);
            if (Math.Abs(segment) >= FirstWindow - Beyond) AddCity(walls, segment);
        }
    }

    /// <summary>One step of the round wall between two heights.</summary>
    private static RoomFace Face(RoomPart walls, int segment, float low, float high, Modelling.Finish finish, float beyond = 0)
    {
        var (left, right) = (Towards((segment - 0.5f) * Tau / Segments), Towards((segment + 0.5f) * Tau / Segments));
        var corner = left * (Radius + beyond) + new Vector3(0, low, 0);
        var face = walls.Face(corner, (right - left) * (Radius + beyond), new Vector3(0, high - low, 0), finish);
        (face.LeftNormal, face.RightNormal) = (-left, -right);
        return face;
    }

    private static void AddSlats(RoomDraft room, RoomPart walls, int segment)
    {
        const int slats = 6;
        Face(walls, segment, 0, Height, Dark);
        for (var slat = 0; slat < slats; slat++)
        {
            var angle = (segment - 0.5f + (slat + 0.5f) / slats) * Tau / Segments;
            StandAt(walls, angle, Radius - 0.05f);
            walls.Box(new Vector3(0, 0.15f, 0), new Vector3(0.11f, 4.6f, 0.07f), Walnut, BoxSides.Top | BoxSides.Bottom | BoxSides.Back, 5);
        }

        // Light from slots at their feet and heads.
        StandAt(walls, segment * Tau / Segments, Radius - 0.13f);
        var half = Radius * PI / Segments;
        foreach (var (y, height, strength) in (ReadOnlySpan<(float, float, float)>)[(0.07f, 0.024f, 0.1f), (4.86f, 0.032f, 0.2f)])
        {
            walls.Face(new Vector3(-half, y - height / 2, 0), new Vector3(2 * half, 0, 0), new Vector3(0, height, 0), WarmLight);
            room.Lamps.Add(Lamp.Around(
                Vector3.Transform(new Vector3(0, y, -0.07f), walls.Place), Vector3.TransformNormal(new Vector3(half, 0, 0), walls.Place),
                new Vector3(0, height, 0), Warm * strength, 3, isRound: true));
        }

        walls.Place = Matrix4x4.Identity;
    }

    private static void AddWindow(RoomDraft room, RoomPart walls, int segment)
    {
        Face(walls, segment, 0, 0.12f, Dark);
        Face(walls, segment, Height - 0.5f, Height, DealerFinishes.Ceiling);
        StandAt(walls, (segment - 0.5f) * Tau / Segments, Radius - 0.02f);
        walls.Box(Vector3.Zero, new Vector3(0.07f, Height, 0.18f), Brass, BoxSides.Top | BoxSides.Bottom, 3);
        walls.Place = Matrix4x4.Identity;
        var middle = Towards(segment * Tau / Segments);
        var across = new Vector3(middle.Z, 0, -middle.X) * (Radius * PI / Segments);
        room.Lamps.Add(Lamp.Around(
            middle * (Radius + 0.05f) + new Vector3(0, 2.5f, 0), across, new Vector3(0, 2.3f, 0), new Vector3(1, 1, 1.1f), 2));
    }

    private static void AddCity(RoomPart walls, int segment)
    {
        const int first = FirstWindow - Beyond;
        const int steps = Segments - 2 * first + 1;
        var number = (segment + Segments) % Segments - first;
        Face(walls, segment, -0.4f, 6.2f, City, 1.5f).Picture = new Vector4((float)number / steps, 0, 1f / steps, 1);
    }

    private static void AddPlaster(RoomPart walls, int segment)
    {
        Face(walls, segment, 0, Height, Plaster);
        StandAt(walls, (segment - 0.5f) * Tau / Segments, Radius - 0.02f);
        walls.Box(Vector3.Zero, new Vector3(0.04f, 5, 0.06f), Brass, BoxSides.Bottom | BoxSides.Back, 3);
        walls.Place = Matrix4x4.Identity;
    }

    /// <summary>Places the next things in front of the wall, facing the middle of the hall.</summary>
    public static void StandAt(RoomPart part, float angle, float radius) => part.MoveTo(Towards(angle) * radius, angle * 180 / PI);
}
