/*
 * Lays the carpet of the cabin as flat pieces: a wide floor between the wheel arches, and narrower
 * ones beside the front and rear wheels. Walls close the ends and the steps between the widths,
 * and boxes cover the rear wheels. The local functions share the floor height and add everything
 * to the given draft.
 */
using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Cockpits;

internal static class CabinFloor
{
    /// <summary>The carpet, from a wall behind the seats to the bulkhead under the dashboard. It leaves room for the wheels.</summary>
    public static void AddFloor(this MeshDraft draft, CabinSpace space, float back)
    {
        const float clearance = 0.015f;
        var (shape, body) = (space.Shape, space.Body);
        // Never below 0.3: a shape's floor of 0.15 would give 0.27 and is raised, while 0.25 gives
        // 0.37.
        var floor = MathF.Max(0.3f, shape.Floor + 0.12f);
        var (half, between) = (shape.HalfWidth - 0.06f, shape.ArchDepth - 0.03f);
        var front = space.Edge + 0.3f;
        // If the cabin ends before the arches, the limits here and below fall back to its ends,
        // and the narrow pieces get no length.
        var frontWheels = MathF.Min(front, body.FrontAxle - body.ArchRadius - clearance);
        var rearWheels = MathF.Max(back, body.RearAxle + body.ArchRadius + clearance);
        // The wheel's centre is one wheel radius above the ground, so this is the top of the arch
        // plus clearance: 0.33 + 0.36 + 0.015 = 0.705.
        var arch = shape.WheelRadius + body.ArchRadius + clearance;
        AddCarpet(-half, half, rearWheels, frontWheels, floor);
        AddCarpet(-between, between, back, rearWheels, floor);
        AddCarpet(-between, between, frontWheels, front, floor);
        AddWall(-between, between, front, space.Top - 0.06f, -Vector3.UnitZ);
        AddWall(-between, between, back, shape.BeltFront - 0.05f, Vector3.UnitZ);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The walls beside the feet, in front of the doors.
            AddSide(side * half, space.Edge, frontWheels, space.Top - 0.06f);
            // Without a narrow part this lies in the plane of the bulkhead and widens it to the
            // side walls.
            AddWall(side * between, side * half, frontWheels, space.Top - 0.06f, -Vector3.UnitZ);
            AddSide(side * between, frontWheels, front, space.Top - 0.06f);
            // Boxes over the rear wheels.
            AddWall(side * between, side * half, rearWheels, arch, Vector3.UnitZ);
            AddSide(side * between, back, rearWheels, arch);
            AddCarpet(side * between, side * half, back, rearWheels, arch);
        }

        void AddCarpet(float left, float right, float from, float to, float y)
        {
            // Skips pieces without length, which occur when a limit has fallen back to an end of
            // the cabin.
            if (to > from)
                draft.AddFlat(new(left, y, from), new(left, y, to), new(right, y, to), new(right, y, from), Vector3.UnitY, Carpet);
        }

        // For the left side, left is greater than right, which reverses the corners; the facing is
        // therefore given separately.
        void AddWall(float left, float right, float z, float top, Vector3 facing) =>
            draft.AddFlat(new(left, floor, z), new(left, top, z), new(right, top, z), new(right, floor, z), facing, Carpet);

        void AddSide(float x, float from, float to, float top)
        {
            // The facing points from the wall towards the middle of the car, so x must not be
            // zero.
            if (to > from)
                draft.AddFlat(new(x, floor, from), new(x, top, from), new(x, top, to), new(x, floor, to), new(-MathF.Sign(x), 0, 0), Carpet);
        }
    }
}
