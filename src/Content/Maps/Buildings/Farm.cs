/*
 * Builds the meshes of a farm and its village around a local origin, mostly with the ground at y
 * 0. Barn and Church go through a Builder, which adds textured walls and roofs, while the plainer
 * things put tubes, boxes and quads straight into a MeshBuilder. A paint holds until the next one
 * is set, so each colour is chosen before its shapes. Builder draws from the dice when it is
 * created, so the order of the draws decides how a building looks.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Buildings and things of a farm and its village.</summary>
internal static class Farm
{
    /// <summary>Height of a barn's ridge.</summary>
    public const float BarnHeight = 8.6f;

    public static MeshBuilder Barn(Dice dice)
    {
        var builder = new Builder(dice);
        var red = dice.Pick<int>([0x9A3128, 0x8A2B24, 0x7C3A28]);
        var min = new Vector3(-5, -1, -8);
        var max = new Vector3(5, 4.6f, 8);
        builder.Block(min, max, 1, Wall.Plain, red);
        // The lower slopes are steep, the upper ones flat.
        builder.Paint(0x4D5157);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Negating x and z together is a half turn, not a mirror image, so the corners keep
            // their order and the normals from Face point outwards on both slopes.
            Vector3 At(float x, float y, float z) => new(side * x, y, z * side);
            builder.Face(Wall.Roof, new Vector2(11, 3), At(5.4f, 4.3f, -8.5f), At(3.3f, 7.2f, -8.5f), At(3.3f, 7.2f, 8.5f),
                At(5.4f, 4.3f, 8.5f));
            // The ridge at 8.6 is BarnHeight written out, so the two have to change together.
            builder.Face(Wall.Roof, new Vector2(11, 3), At(3.3f, 7.2f, -8.5f), At(0, 8.6f, -8.5f), At(0, 8.6f, 8.5f),
                At(3.3f, 7.2f, 8.5f));
        }

        builder.Paint(red);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Again a half turn, for the two gable ends. The corners stay about 0.1 inside the
            // bends of the roof, so that the wall doesn't pierce it.
            Vector3 At(float x, float y) => new(x * -side, y, 8 * side);
            builder.Face(Wall.Plain, Vector2.One, At(-5, 4.6f), At(-3.2f, 7.1f), At(3.2f, 7.1f), At(5, 4.6f));
            builder.Triangle(At(-3.2f, 7.1f), At(0, 8.5f), At(3.2f, 7.1f));
        }

        // The walls end at 8, so a gate 0.1 thick around 8.06 starts 0.01 in front of them and
        // isn't in the same plane.
        foreach (var z in (ReadOnlySpan<float>)[-8.06f, 8.06f])
            AddGate(builder, new Vector3(0, 0, z), new Vector3(3.6f, 3.6f, 0.1f));
        AddGate(builder, new Vector3(-5.06f, 0, 0), new Vector3(0.1f, 3.2f, 4));
        return builder.Mesh;
    }

    public static MeshBuilder Silo(float height)
    {
        var mesh = new MeshBuilder();
        // Five rings in two greys. With a height of 10 each is 2 high, from -0.5 in the ground up
        // to 9.5, and the roof ends at 10.9.
        for (var ring = 0; ring < 5; ring++)
        {
            mesh.Use(ring % 2 == 0 ? 0xB9BDBF : 0xA6ABAE);
            mesh.Tube(new Vector3(0, ring * height / 5 - 0.5f, 0), new Vector3(0, (ring + 1) * height / 5 - 0.5f, 0), 1.9f,
                1.9f, 14);
        }

        mesh.Use(0x8F9498);
        mesh.Tube(new Vector3(0, height - 0.5f, 0), new Vector3(0, height + 0.5f, 0), 1.95f, 1.2f, 14);
        mesh.Tube(new Vector3(0, height + 0.5f, 0), new Vector3(0, height + 0.9f, 0), 1.2f, 0.1f, 14, withEnd: true);
        return mesh;
    }

    public static MeshBuilder Church(Dice dice)
    {
        var builder = new Builder(dice);
        const int stone = 0xCFC5B2;
        const int slate = 0x4C5259;
        builder.Block(new Vector3(-5, -1, -4), new Vector3(5, 6.5f, 14), 1, Wall.Piers, stone, 3);
        // Gable and Hip take only the height of max, so the 0 in min has no effect here or below.
        // The ridge is at 6.5 + 5 = 11.5.
        builder.Gable(new Vector3(-5, 0, -4), new Vector3(5, 6.5f, 14), 5, 0.4f, slate, stone);
        builder.Block(new Vector3(-2.6f, -1, -8.6f), new Vector3(2.6f, 15, -3.4f), 3, Wall.Plain, stone);
        AddBelfry(builder);
        builder.Hip(new Vector3(-2.6f, 0, -8.6f), new Vector3(2.6f, 15, -3.4f), 10, 0.25f, slate);
        // The square tower gives Hip a ridge of length 0, a point at 15 + 10 = 25. The cross
        // starts at 24.8, so that it is rooted in the tip.
        builder.Box(new Vector3(-0.06f, 24.8f, -6.06f), new Vector3(0.06f, 27, -5.94f), 0xC9A23A);
        builder.Box(new Vector3(-0.55f, 26, -6.06f), new Vector3(0.55f, 26.14f, -5.94f), 0xC9A23A);
        builder.Box(new Vector3(-1, 0, -8.72f), new Vector3(1, 3, -8.5f), 0x4A3423);
        return builder.Mesh;
    }

    /// <summary>Openings for the sound of the bells on all sides of the tower, and a clock above its door.</summary>
    private static void AddBelfry(Builder builder)
    {
        const int dark = 0x39434A;
        const float low = 11.2f;
        const float high = 13.6f;
        foreach (var aside in (ReadOnlySpan<float>)[-0.75f, 0.75f])
        {
            // One box runs through the whole tower, which spans z -8.6 to -3.4, and sticks out
            // 0.04 at both ends, so it makes two openings. At x 0.4, the inner edge of an opening,
            // the roof of the nave is 11.1 high, just below them.
            builder.Box(new Vector3(aside - 0.35f, low, -8.64f), new Vector3(aside + 0.35f, high, -3.36f), dark);
            builder.Box(new Vector3(-2.64f, low, -6 + aside - 0.35f), new Vector3(2.64f, high, -6 + aside + 0.35f), dark);
        }

        builder.Box(new Vector3(-0.35f, 4.6f, -8.64f), new Vector3(0.35f, 6.6f, -8.6f), dark);
        builder.Paint(0xF2EDE0);
        builder.Mesh.Tube(new Vector3(0, 9, -8.5f), new Vector3(0, 9, -8.7f), 1, 1, 16, withEnd: true);
        // The hands start at z -8.7, where the face of the clock ends, so they lie on it.
        builder.Box(new Vector3(-0.05f, 8.95f, -8.73f), new Vector3(0.05f, 9.8f, -8.7f), dark);
        builder.Box(new Vector3(-0.05f, 8.95f, -8.73f), new Vector3(0.55f, 9.05f, -8.7f), dark, withBottom: true);
    }

    /// <summary>The lattice tower of a wind pump; its rotor turns at <see cref="PumpHeight"/>.</summary>
    public static MeshBuilder PumpTower()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x8C9196);
        ReadOnlySpan<(float X, float Z)> legs = [(-1, -1), (1, -1), (1, 1), (-1, 1)];
        for (var leg = 0; leg < 4; leg++)
        {
            var (from, next) = (legs[leg], legs[(leg + 1) % 4]);
            mesh.Tube(new Vector3(from.X * 1.3f, -0.4f, from.Z * 1.3f),
                new Vector3(from.X * 0.16f, PumpHeight, from.Z * 0.16f), 0.1f, 0.08f, 4);
            for (var y = 0f; y < 4; y++)
            {
                // Shares of the foot's width at the lower and upper end of a brace, which climbs a
                // quarter of the height to the next leg. For y = 2 they are 0.56 and 0.34. The
                // last is 0.12, and 1.3 * 0.12 is about the 0.16 where the legs end.
                var (low, high) = (1 - y / 4 * 0.88f, 1 - (y + 1) / 4 * 0.88f);
                mesh.Tube(new Vector3(from.X * 1.3f * low, y * PumpHeight / 4, from.Z * 1.3f * low),
                    new Vector3(next.X * 1.3f * high, (y + 1) * PumpHeight / 4, next.Z * 1.3f * high), 0.05f, 0.05f, 3);
            }
        }

        mesh.Use(0xB0403A);
        mesh.Box(new Vector3(-0.03f, PumpHeight - 0.1f, 0.6f), new Vector3(0.03f, PumpHeight + 1, 2.3f));
        return mesh;
    }

    /// <summary>
    /// Legs, braces and tail all scale or move with this. The rotor is a mesh of its own around the
    /// origin, so whoever places it has to lift it by this height.
    /// </summary>
    public const float PumpHeight = 9;

    /// <summary>Sails around the origin, turning about z.</summary>
    public static MeshBuilder PumpRotor()
    {
        var mesh = new MeshBuilder();
        const int blades = 14;
        for (var i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / blades);
            var out_ = new Vector3(cos, sin, 0);
            // The z part pitches each blade by about 24 degrees out of the plane of the wheel.
            var across = new Vector3(-sin, cos, 0.45f);
            mesh.Use(i % 2 == 0 ? 0xD5D8DA : 0xC2C6C9);
            var (inner, outer) = (out_ * 0.45f, out_ * 1.9f);
            mesh.Quad(inner - across * 0.07f, outer - across * 0.2f, outer + across * 0.2f, inner + across * 0.07f);
            // The same blade with its corners in reverse order, so that it shows from behind too.
            mesh.Quad(inner + across * 0.07f, outer + across * 0.2f, outer - across * 0.2f, inner - across * 0.07f);
        }

        mesh.Use(0x6E7378);
        mesh.Tube(new Vector3(0, 0, -0.25f), new Vector3(0, 0, 0.7f), 0.14f, 0.12f, 8, withEnd: true);
        return mesh;
    }

    /// <summary>Stands on a roof and points along z.</summary>
    public static MeshBuilder WeatherVane()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x2E3338);
        mesh.Tube(new Vector3(0, -0.3f, 0), new Vector3(0, 1.5f, 0), 0.05f, 0.04f, 5);
        mesh.Tube(new Vector3(0, 1.2f, -1.1f), new Vector3(0, 1.2f, 1), 0.04f, 0.04f, 4);
        mesh.Tube(new Vector3(0, 1.2f, 0.9f), new Vector3(0, 1.2f, 1.5f), 0.17f, 0.01f, 4);
        mesh.Use(0xC9A23A);
        mesh.Box(new Vector3(-0.03f, 0.9f, -1.5f), new Vector3(0.03f, 1.55f, -0.8f), withBottom: true);
        return mesh;
    }

    /// <summary>A roll of hay, lying along z.</summary>
    public static MeshBuilder HayBale()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0xA89264);
        mesh.Tube(new Vector3(0, 0.7f, -0.6f), new Vector3(0, 0.7f, 0.6f), 0.72f, 0.72f, 12, withEnd: true);
        mesh.Use(0x988153);
        // Runs the other way to close the end at z -0.6. Its radius is 0.01 smaller, so its side
        // stays hidden within the first roll.
        mesh.Tube(new Vector3(0, 0.7f, 0.6f), new Vector3(0, 0.7f, -0.6f), 0.71f, 0.71f, 12, withEnd: true);
        return mesh;
    }

    /// <summary>A dark door in a white frame, across its thinnest side.</summary>
    private static void AddGate(Builder builder, Vector3 foot, Vector3 size)
    {
        // A size of (3.6, 3.6, 0.1) is thin along z and wide along x. The frame grows by 0.18
        // along the wide axis and upwards, the door by 0.04 along the thin one, which brings it
        // out in front of the frame.
        var (thin, wide) = size.X < size.Z ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
        var min = foot - new Vector3(size.X / 2, 0, size.Z / 2);
        builder.Box(min - wide * 0.18f, min + size + wide * 0.18f + new Vector3(0, 0.18f, 0), 0xEDEAE2);
        builder.Box(min - thin * 0.04f, min + size + thin * 0.04f, 0x6E2620);
    }
}
