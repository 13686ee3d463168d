/*
 * Puts six wheels on the wall in two rows of three, and three stacks of tyres on the floor. Add
 * makes one detailed wheel and one plain tyre, passes both through Dressed for the garage's
 * finishes, and then places the same mesh again and again with different matrices.
 */
using Duneshift.Content.Cars;
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using static Duneshift.Content.Garage.GarageFinishes;
using static Duneshift.Content.Garage.GaragePlan;

namespace Duneshift.Content.Garage;

/// <summary>Wheels on the wall, and worn tyres in stacks beneath the windows.</summary>
internal static class SpareWheels
{
    private const float Radius = 0.34f;

    public static void Add(RoomPart part)
    {
        var wheel = Dressed(WheelMaker.Detailed(new WheelDesign(), Radius));
        // The wheels face right, and must face into the room on the wall.
        for (var i = 0; i < 6; i++)
            part.Round.Add(wheel, Matrix4x4.CreateRotationX(i * 0.7f) * Matrix4x4.CreateRotationY(MathF.PI / 2)
                * Matrix4x4.CreateTranslation(AtWall(-10.95f + i % 3 * 0.78f, 0.62f + i / 3 * 0.85f, 0.26f)));
        // The rails lie 0.4 below the wheels' centres at 0.62 and 1.47, just beyond the radius of
        // 0.34.
        foreach (var y in (ReadOnlySpan<float>)[0.22f, 1.07f]) part.Box(AtWall(-10.2f, y, 0.22f), new Vector3(2.5f, 0.04f, 0.12f), Steel, BoxSides.None);

        var tyre = Dressed(WheelMaker.Plain(new WheelDesign(), Radius, 20));
        // Each pair is a stack's x and its number of tyres. A quarter turn about Z lays them flat,
        // and every second one is shifted by 0.02 so that the stack looks uneven.
        foreach (var (x, count) in (ReadOnlySpan<(float, int)>)[(10.4f, 4), (11.15f, 3), (-11.1f, 4)])
            for (var i = 0; i < count; i++)
                part.Round.Add(tyre, Matrix4x4.CreateRotationZ(MathF.PI / 2)
                    * Matrix4x4.CreateTranslation(x, 0.13f + i * 0.25f, -HalfDepth + 0.55f + i % 2 * 0.02f));
    }

    private static MeshDraft Dressed(MeshDraft wheel)
    {
        // Only the shade is compared: what has that of a tyre becomes rubber, and all the rest
        // steel.
        var dressed = new MeshDraft { Dress = finish => finish.Shade == CarFinishes.Tyre.Shade ? Rubber : Steel };
        dressed.Add(wheel, Matrix4x4.Identity);
        return dressed;
    }
}
