using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Cockpits;

internal static class CabinFloor
{
    /// <summary>The carpet, from a wall behind the seats to the bulkhead under the dashboard.</summary>
    public static void AddFloor(this MeshDraft draft, CabinSpace space, float back)
    {
        var floor = MathF.Max(0.3f, space.Shape.Floor + 0.12f);
        var half = space.Shape.HalfWidth - 0.06f;
        var front = space.Edge + 0.3f;
        draft.AddFlat(new(-half, floor, back), new(-half, floor, front), new(half, floor, front), new(half, floor, back), Vector3.UnitY, Carpet);
        AddWall(front, space.Top - 0.06f, -Vector3.UnitZ);
        AddWall(back, space.Shape.BeltFront - 0.05f, Vector3.UnitZ);
        // The walls beside the feet, in front of the doors.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var x = side * half;
            var top = space.Top - 0.06f;
            draft.AddFlat(
                new(x, floor, space.Edge), new(x, top, space.Edge), new(x, top, front), new(x, floor, front), new(-side, 0, 0), Carpet);
        }

        void AddWall(float z, float top, Vector3 facing) =>
            draft.AddFlat(new(-half, floor, z), new(-half, top, z), new(half, top, z), new(half, floor, z), facing, Carpet);
    }
}
