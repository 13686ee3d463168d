/*
 * Builds the parts of a filling station and a motel, each as a mesh around its own origin. Canopy
 * and the two signs fill a MeshBuilder directly and choose the slot themselves, whereas Shop and
 * Motel leave walls and slots to Builder. Prices and PriceTower share coordinates, so the two
 * meshes fit only when placed alike. Both make one side of the sign facing -z and let WithBack add
 * the other.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>A filling station and a motel for a lonely road. In what shines, slot 1 is the light.</summary>
internal static class Roadhouse
{
    /// <summary>A flat roof over two rows of pumps.</summary>
    public static MeshBuilder Canopy()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0xB9B2A4);
        mesh.Box(new Vector3(-6.5f, -1, -9.5f), new Vector3(6.5f, 0.12f, 9.5f));
        foreach (var z in (ReadOnlySpan<float>)[-6, 6])
        {
            mesh.Use(0xE9E4DA);
            mesh.Box(new Vector3(-0.2f, 0, z - 0.2f), new Vector3(0.2f, 4.9f, z + 0.2f));
            foreach (var x in (ReadOnlySpan<float>)[-2.2f, 2.2f])
            {
                mesh.Use(0xC8412F);
                mesh.Box(new Vector3(x - 0.3f, 0.12f, z - 0.45f), new Vector3(x + 0.3f, 1.75f, z + 0.45f));
                mesh.Use(0xF2EFE6);
                // The panel is 0.02 wider than the pump on both sides, so it shows on its faces.
                mesh.Box(new Vector3(x - 0.32f, 1.1f, z - 0.35f), new Vector3(x + 0.32f, 1.6f, z + 0.35f));
            }
        }

        mesh.Use(0xF4F0E6);
        mesh.Box(new Vector3(-6.3f, 4.9f, -9), new Vector3(6.3f, 5.25f, 9), withBottom: true);
        mesh.Use(0xD2452F);
        mesh.Box(new Vector3(-6.4f, 5.25f, -9.1f), new Vector3(6.4f, 5.85f, 9.1f));
        // Everything from here on shines, so parts of the structure have to be added before this.
        mesh.Slot = 1;
        mesh.Use(0xFFF0D0);
        // Five rows at -7, -3.5, 0, 3.5 and 7, with two lamps each. They hang from the underside
        // of the roof at 4.9.
        for (var z = -7f; z < 8; z += 3.5f) foreach (var x in (ReadOnlySpan<float>)[-3, 3])
            mesh.Box(new Vector3(x - 0.4f, 4.7f, z - 0.7f), new Vector3(x + 0.4f, 4.9f, z + 0.7f), withBottom: true);
        mesh.Use(0xFF7A3C);
        // The strips begin at 6.4, where the red band ends, and so lie on its outside.
        foreach (var x in (ReadOnlySpan<float>)[-6.44f, 6.44f])
            mesh.Box(new Vector3(x - 0.04f, 5.25f, -9.1f), new Vector3(x + 0.04f, 5.6f, 9.1f));
        foreach (var z in (ReadOnlySpan<float>)[-9.14f, 9.14f])
            mesh.Box(new Vector3(-6.4f, 5.25f, z - 0.04f), new Vector3(6.4f, 5.6f, z + 0.04f));
        return mesh;
    }

    public static MeshBuilder Shop(Dice dice)
    {
        var builder = new Builder(dice);
        // Face puts walls of this kind in slot 1 and then returns to 0, so the box for the roof
        // isn't lit. Windows 4 wide give four on the long sides and, as 9 / 4 rounds to 2, two on
        // the short ones.
        builder.Block(new Vector3(-4, -1, -8), new Vector3(5, 4, 8), 1, Wall.Shop, 0xE8DCC4, 4);
        builder.Box(new Vector3(-4.6f, 3.9f, -8.4f), new Vector3(5.2f, 4.4f, 8.4f), 0xC8412F, withBottom: true);
        return builder.Mesh;
    }

    /// <summary>A low row of doors and windows under one long roof.</summary>
    public static MeshBuilder Motel(Dice dice, int rooms)
    {
        var builder = new Builder(dice);
        const float room = 4.6f;
        var (from, to) = (-rooms * room / 2, rooms * room / 2);
        // A room is two windows of 2.3 wide, so the pattern keeps step with the rooms. Six rooms
        // reach from z -13.8 to 13.8 and get twelve windows.
        builder.Block(new Vector3(-3, -1, from), new Vector3(3, 3, to), 1, Wall.House, 0xE2B48A, 2.3f);
        builder.Box(new Vector3(-5, 3, from - 0.6f), new Vector3(3.4f, 3.3f, to + 0.6f), 0x3E7C7B, withBottom: true);
        // One post more than there are rooms, since both ends need one.
        for (var i = 0; i <= rooms; i++)
            builder.Box(new Vector3(-4.8f, -1, from + i * room - 0.08f), new Vector3(-4.64f, 3, from + i * room + 0.08f),
                0xF0E8D8);
        for (var i = 0; i < rooms; i++)
            builder.Box(new Vector3(-3.06f, 0, from + i * room + 0.4f), new Vector3(-2.9f, 2.2f, from + i * room + 1.4f),
                0xB8502F);
        return builder.Mesh;
    }

    /// <summary>The prices on both sides of the tower.</summary>
    public static MeshBuilder Prices(int board)
    {
        var side = new MeshBuilder();
        // In front of the board of PriceTower, whose face is at z -0.2.
        Signs.Print(side, board, new Vector3(-1.55f, 6.2f, -0.2f - Signs.Relief), 3.1f, 2.48f);
        return WithBack(side);
    }

    /// <summary>A tall sign that is visible long before the pumps.</summary>
    public static MeshBuilder PriceTower()
    {
        // A white drop on a red disc.
        var side = new MeshBuilder { Slot = 1 };
        side.Use(0xFF5A36);
        side.Tube(new Vector3(0, 10, 0), new Vector3(0, 10, -0.3f), 1.15f, 1.15f, 16, withEnd: true);
        side.Use(0xFFF6E4);
        side.Tube(new Vector3(0, 9.8f, 0), new Vector3(0, 9.8f, -0.3f - Signs.Relief), 0.5f, 0.5f, 16, withEnd: true);
        // The pointed top lies 0.01 in front of the round part, which is itself in front of the
        // disc, so no two share a plane.
        const float front = -0.31f - Signs.Relief;
        side.Quad(new Vector3(-0.46f, 10, front), new Vector3(0, 10.85f, front), new Vector3(0.46f, 10, front), new Vector3(0, 9.6f, front));
        // Board and poles are the same from both sides, so they are added once, after the
        // doubling.
        var mesh = WithBack(side);
        mesh.Slot = 0;
        mesh.Use(0x8C8F92);
        foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.9f])
            mesh.Tube(new Vector3(x, -0.5f, 0), new Vector3(x, 11.4f, 0), 0.12f, 0.12f, 6);
        mesh.Use(0x2C3035);
        mesh.Box(new Vector3(-1.7f, 6, -0.2f), new Vector3(1.7f, 11.6f, 0.2f), withBottom: true);
        return mesh;
    }

    /// <summary>Repeats one side of a sign on the other, for the mirrors and the traffic that comes.</summary>
    private static MeshBuilder WithBack(MeshBuilder side)
    {
        var mesh = new MeshBuilder();
        mesh.Add(side, Matrix4x4.Identity);
        // A half turn rather than a mirror image, so that figures stay readable and faces keep
        // pointing outwards.
        mesh.Add(side, Matrix4x4.CreateRotationY(MathF.PI));
        return mesh;
    }
}
