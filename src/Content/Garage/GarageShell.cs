/*
 * Builds the closed shell of the room: floor, ceiling, back wall, two side walls with doors, a
 * wall of windows, beams and a pipe. A face starts at a corner and spans two vectors, and their
 * order decides which side it shows: seen from the room, a wall starts at its lower left, runs
 * right, then up. The side walls and doors share one description, which is turned round for the
 * left side. Behind it all, unseen boxes cover the seams, and the window openings stay free for
 * the light.
 */
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;

namespace Duneshift.Content.Garage;

/// <summary>Floor, walls, windows, doors and ceiling.</summary>
internal static class GarageShell
{
    private const float WindowWidth = 3.9f;
    private const float Sill = 1;
    private const float Lintel = 4.3f;
    private const int Panes = 5;

    /// <summary>Half the width of a door for cars.</summary>
    private const float HalfDoor = 2.6f;

    private const float DoorHeight = 4;

    /// <summary>
    /// Has to ascend, since AddWindowWall fills the brickwork from left to right between
    /// neighbours. With 4.6 from middle to middle and a width of 3.9, piers of 0.7 remain.
    /// </summary>
    private static readonly float[] m_Windows = [-9.2f, -4.6f, 0, 4.6f, 9.2f];
    private static readonly Vector3 m_Up = new(0, Height, 0);
    private static readonly Vector3 m_Sky = new(0.59f, 0.82f, 1.16f);

    public static void Build(RoomDraft room)
    {
        var (width, depth) = (new Vector3(HalfWidth * 2, 0, 0), new Vector3(0, 0, HalfDepth * 2));
        room.Add(new RoomPart("Floor")).Face(new Vector3(-HalfWidth, 0, -HalfDepth), width, depth, GarageFloor.Finish, 20);

        var walls = room.Add(new RoomPart("Walls"));
        // Spans right and then towards the windows, the reverse of the floor's depth, so that it
        // faces down.
        walls.Face(new Vector3(-HalfWidth, Height, HalfDepth), width, -depth, Ceiling, 5);
        walls.Face(new Vector3(-HalfWidth, 0, HalfDepth), width, m_Up, Concrete, 11);
        walls.Box(AtWall(0, 0, 0.012f), new Vector3(HalfWidth * 2, 0.12f, 0.024f), Dark, BoxSides.Bottom | BoxSides.Back);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) AddSideWall(walls, side);
        AddWindowWall(room, walls);
        AddCeiling(walls);
        AddBlockers(room);
    }

    /// <summary>A brick wall with a door in its middle, built for the right side and turned round for the left.</summary>
    private static void AddSideWall(RoomPart walls, int side)
    {
        // Half a turn takes x = 12 to x = -12 and also swaps the ends in z, which doesn't show
        // because the wall is symmetrical.
        walls.MoveTo(Vector3.Zero, side > 0 ? 0 : 180);
        Bricks(HalfDepth, HalfDoor, 0, Height);
        Bricks(-HalfDoor, -HalfDepth, 0, Height);
        Bricks(HalfDoor, -HalfDoor, DoorHeight, Height);
        foreach (var z in (ReadOnlySpan<float>)[-1, 1])
        {
            var middle = z * (HalfDepth + HalfDoor) / 2;
            // The 0.16 keeps the dark band clear of the door frame: shifted by 0.08, it runs from
            // 2.76 to 8.2, while the frame ends at 2.73.
            var length = HalfDepth - HalfDoor - 0.16f;
            // The sides named are left out, so ~Left keeps just the one that faces the room. This
            // also holds for the turned wall, as sides are named before the turn.
            walls.Box(new Vector3(HalfWidth - 0.003f, 0, middle + z * 0.08f), new Vector3(0.006f, 0.96f, length), Dark, ~BoxSides.Left);
            // Starts where the dark band ends, at 0.96, and stands 0.002 further into the room.
            walls.Box(new Vector3(HalfWidth - 0.004f, 0.96f, middle + z * 0.08f), new Vector3(0.008f, 0.11f, length), Stripe, ~BoxSides.Left);
            walls.Box(new Vector3(HalfWidth - 0.05f, 0, z * (HalfDoor + 0.06f)), new Vector3(0.16f, DoorHeight + 0.2f, 0.14f), Frame);
            walls.Box(new Vector3(HalfWidth - 1.9f, DoorHeight + 0.19f, z * (HalfDoor + 0.06f)), new Vector3(3.8f, 0.06f, 0.06f), Steel, BoxSides.None, 4);
        }

        walls.Box(new Vector3(HalfWidth - 0.05f, DoorHeight, 0), new Vector3(0.16f, 0.16f, HalfDoor * 2), Frame, BoxSides.None);
        AddDoor(walls);
        // The same part goes on to take the other side, the windows and the ceiling, which mustn't
        // be turned.
        walls.Place = Matrix4x4.Identity;

        // Needs from above to, because z falls from left to right for someone looking at the right
        // wall. Swapped, the face would look outwards.
        void Bricks(float from, float to, float low, float high) =>
            walls.Face(new Vector3(HalfWidth, low, from), new Vector3(0, 0, to - from), new Vector3(0, high - low, 0), Brick, 8);
    }

    /// <summary>
    /// Seven panels, the third one from below with windows. Each has a single wide joint, since fine ones would flicker.
    /// </summary>
    private static void AddDoor(RoomPart walls)
    {
        const int panels = 7;
        const float joint = 0.035f;
        const int windows = 6;
        const float pane = 2 * HalfDoor / windows;
        for (var panel = 0; panel < panels; panel++)
        {
            // Panels are 4 / 7 = 0.571 high; the one with windows reaches from 1.143 to 1.714.
            var (low, high) = (panel * DoorHeight / panels, (panel + 1) * DoorHeight / panels);
            Part(HalfDoor, 2 * HalfDoor, low, low + joint, Dark);
            if (panel != 2)
            {
                Part(HalfDoor, 2 * HalfDoor, low + joint, high, Door);
                continue;
            }

            Part(HalfDoor, 2 * HalfDoor, low + joint, low + 0.1f, Door);
            Part(HalfDoor, 2 * HalfDoor, high - 0.09f, high, Door);
            // A pane takes 5.2 / 6 = 0.867 of the width: a post of 0.12 at either end and 0.627 of
            // glass between. The first glass runs from z = 2.48 to 1.853.
            for (var window = 0; window < windows; window++)
            {
                var from = HalfDoor - window * pane;
                Part(from, 0.12f, low + 0.1f, high - 0.09f, Door);
                Part(from - pane + 0.12f, 0.12f, low + 0.1f, high - 0.09f, Door);
                // Picture holds an offset and then a size. Steps of 0.1 with a width of 0.08 give
                // neighbouring panes successive strips of the desert, as if the posts hid what
                // lies between.
                Part(from - 0.12f, pane - 0.24f, low + 0.1f, high - 0.09f, Outside).Picture = new Vector4(0.1f * window, 0.72f, 0.08f, 0.2f);
            }
        }

        // Lies 0.06 behind the brickwork, so the door sits back in its opening. It runs towards
        // negative z from its starting edge, like the wall's bricks.
        RoomFace Part(float from, float width, float low, float high, Modelling.Finish finish) =>
            walls.Face(new Vector3(HalfWidth + 0.06f, low, from), new Vector3(0, 0, -width), new Vector3(0, high - low, 0), finish, 6);
    }

    private static void AddWindowWall(RoomDraft room, RoomPart walls)
    {
        Bricks(-HalfWidth, HalfWidth, 0, Sill);
        Bricks(-HalfWidth, HalfWidth, Lintel, Height);
        // The right edge of what is already built; it moves past each window, and the last pier
        // closes the rest up to the corner.
        var from = -HalfWidth;
        foreach (var middle in m_Windows)
        {
            Bricks(from, middle - WindowWidth / 2, Sill, Lintel);
            from = middle + WindowWidth / 2;
            AddWindow(room, walls, middle);
        }

        Bricks(from, HalfWidth, Sill, Lintel);
        // So wide that its ends can't be seen from anywhere in the room.
        var outside = walls.Face(new Vector3(20, -0.9f, -HalfDepth - 2.2f), new Vector3(-40, 0, 0), new Vector3(0, 8.4f, 0), Outside);
        outside.Picture = new Vector4(0, 0, 1.6f, 1);

        // Takes left and right as x, but starts the face at the right end, since this wall is seen
        // looking towards negative z.
        void Bricks(float left, float right, float low, float high) =>
            walls.Face(new Vector3(right, low, -HalfDepth), new Vector3(left - right, 0, 0), new Vector3(0, high - low, 0), Brick, 8);
    }

    private static void AddWindow(RoomDraft room, RoomPart walls, float middle)
    {
        const float z = -HalfDepth - 0.06f;
        var height = Lintel - Sill;
        walls.Box(new Vector3(middle, Sill - 0.065f, -HalfDepth + 0.02f), new Vector3(WindowWidth + 0.16f, 0.07f, 0.28f), Frame, BoxSides.None);
        // Six bars for five panes, upright and level in the same pass. Bars 0 and 5 are the outer
        // frame and thicker, as both leave no remainder.
        for (var bar = 0; bar <= Panes; bar++)
        {
            var width = bar % Panes == 0 ? 0.1f : 0.044f;
            var share = (float)bar / Panes;
            walls.Box(
                new Vector3(middle + WindowWidth * (share - 0.5f), Sill, z), new Vector3(width, height, 0.07f), Frame,
                BoxSides.Top | BoxSides.Bottom | BoxSides.Front, 4);
            // Half the width is taken off because a box stands on its y, which centres the bar on
            // its share of the height. The depth is 0.002 less than that of the upright bars, so
            // that their fronts don't coincide where they cross.
            walls.Box(
                new Vector3(middle, Sill + height * share - width / 2, z), new Vector3(WindowWidth, width, 0.068f), Frame,
                BoxSides.Left | BoxSides.Right | BoxSides.Front, 4);
        }

        // The light of the sky fills the whole opening. It lies at 0.01 behind the wall's face,
        // but before the bars, which begin at 0.025.
        room.Lamps.Add(new Lamp(
            new Vector3(middle + WindowWidth / 2, Sill, -HalfDepth - 0.01f), new Vector3(-WindowWidth, 0, 0), new Vector3(0, height, 0), m_Sky, 6, true));
    }

    private static void AddCeiling(RoomPart walls)
    {
        // Six beams from -10 to 10, hung with their tops at the ceiling, which is why the top side
        // is left out.
        for (var x = -10; x <= 10; x += 4)
            walls.Box(new Vector3(x, Height - 0.32f, 0), new Vector3(0.2f, 0.32f, HalfDepth * 2), Beam, BoxSides.Top | BoxSides.Front | BoxSides.Back, 3);
        walls.Tube(0.26f, 16, Steel, [.. Enumerable.Range(0, 13).Select(i => new Vector3(-HalfWidth + 2 * i, Height - 0.45f, 5.6f))]);
    }

    /// <summary>Closes the gaps between faces, through which light would leak in from outside.</summary>
    private static void AddBlockers(RoomDraft room)
    {
        var outside = room.Add(new RoomPart("Outside") { IsUnseen = true });
        const float rim = 0.4f;
        // The boxes reach 0.4 past the room on each side, so that they overlap at the corners.
        var (width, depth) = (2 * (HalfWidth + rim), 2 * (HalfDepth + rim));
        outside.Box(new Vector3(0, Height + 0.02f, 0), new Vector3(width, 0.05f, depth), Dark, BoxSides.None, 0.2f);
        outside.Box(new Vector3(0, -0.07f, 0), new Vector3(width, 0.05f, depth), Dark, BoxSides.None, 0.2f);
        outside.Box(new Vector3(0, -rim, HalfDepth + 0.05f), new Vector3(width, Height + 2 * rim, 0.04f), Dark, BoxSides.None, 0.2f);
        // At 0.12 these stand behind the doors, which are set back by 0.06.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            outside.Box(new Vector3(side * (HalfWidth + 0.12f), -rim, 0), new Vector3(0.04f, Height + 2 * rim, depth - 0.5f), Dark, BoxSides.None, 0.2f);
        // Ends at 0.9, below the sill, and the next box starts at 4.36, above the lintel. A single
        // box, as on the back wall, would shut out the daylight.
        outside.Box(new Vector3(0, -rim, -HalfDepth - 0.05f), new Vector3(width, Sill + rim - 0.1f, 0.04f), Dark, BoxSides.None, 0.2f);
        outside.Box(new Vector3(0, Lintel + 0.06f, -HalfDepth - 0.05f), new Vector3(width, Height - Lintel, 0.04f), Dark, BoxSides.None, 0.2f);
    }
}
