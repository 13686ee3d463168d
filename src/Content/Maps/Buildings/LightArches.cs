using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Light that spans the road. Slot 0 is what carries it, slot 1 the light.</summary>
internal static class LightArches
{
    private const float Side = 7.3f;

    /// <summary>A pointed arch of glowing tubes.</summary>
    public static MeshBuilder Arch(int color)
    {
        var mesh = new MeshBuilder();
        ReadOnlySpan<Vector3> way = [new(-Side, 0, 0), new(-Side, 5, 0), new(-4.6f, 7.6f, 0), new(0, 8.6f, 0), new(4.6f, 7.6f, 0), new(Side, 5, 0), new(Side, 0, 0)];
        for (var i = 0; i < way.Length - 1; i++)
        {
            mesh.Slot = 0;
            mesh.Use(0x2B2E33);
            mesh.Tube(way[i], way[i + 1], 0.13f, 0.13f, 5);
            mesh.Slot = 1;
            mesh.Use(color);
            var back = new Vector3(0, 0, -0.14f);
            mesh.Tube(way[i] + back, way[i + 1] + back, 0.06f, 0.06f, 5);
        }

        return mesh;
    }

    /// <summary>Paper lanterns on a wire from mast to mast.</summary>
    public static MeshBuilder Lanterns(Dice dice)
    {
        var mesh = new MeshBuilder();
        const int count = 8;
        const float height = 7.6f;
        Vector3 Hang(float way) => new((way * 2 - 1) * Side, height - 1.5f * 4 * way * (1 - way), 0);
        mesh.Use(0x3A2E28);
        foreach (var side in (ReadOnlySpan<float>)[-Side, Side]) mesh.Tube(new Vector3(side, 0, 0), new Vector3(side, height + 0.2f, 0), 0.09f, 0.06f, 6);
        for (var i = 0; i <= count; i++)
        {
            if (i < count) mesh.Tube(Hang(i / (float)count), Hang((i + 1) / (float)count), 0.018f, 0.018f, 3);
            if (i is 0 or count) continue;
            var top = Hang(i / (float)count) - new Vector3(0, 0.12f, 0);
            var size = dice.Range(0.85f, 1.2f);
            mesh.Slot = 1;
            mesh.Use(dice.Pick<int>([0xFF5A2A, 0xFF7A2E, 0xFFA23C, 0xF0402E]));
            var (upper, lower) = (top - new Vector3(0, 0.2f * size, 0), top - new Vector3(0, 0.46f * size, 0));
            mesh.Tube(upper, top, 0.3f * size, 0.14f * size, 8);
            mesh.Tube(lower, upper, 0.3f * size, 0.3f * size, 8);
            mesh.Tube(top - new Vector3(0, 0.64f * size, 0), lower, 0.14f * size, 0.3f * size, 8);
            mesh.Slot = 0;
            mesh.Use(0x3A2E28);
        }

        return mesh;
    }

    /// <summary>A closed stretch of road under the city, lit by two rows of lamps.</summary>
    public static MeshBuilder Underpass(float length)
    {
        var mesh = new MeshBuilder();
        const float top = 5.7f;
        const float step = 10;
        for (var z = -length / 2; z < length / 2; z += step)
        {
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                void Strip(float low, float high, int color, float openness)
                {
                    mesh.Use(color, openness);
                    Vector3 At(float y, float way) => new(side * Side, y, z + way);
                    if (side < 0) mesh.Quad(At(low, 0), At(high, 0), At(high, step), At(low, step));
                    else mesh.Quad(At(low, step), At(high, step), At(high, 0), At(low, 0));
                }

                mesh.Slot = 0;
                Strip(0, 0.9f, 0x3E4348, 0.3f);
                Strip(0.9f, 3.2f, 0xC9C4B4, 0.3f);
                Strip(3.2f, top, 0x6C6E70, 0.22f);
                mesh.Slot = 1;
                mesh.Use(0xFFC27A);
                mesh.Box(new Vector3(side * 3 - 0.14f, top - 0.16f, z + 1), new Vector3(side * 3 + 0.14f, top - 0.02f, z + 5), withBottom: true);
                mesh.Use(0x3FB7FF);
                mesh.Box(new Vector3(side * Side - 0.05f, 3.16f, z), new Vector3(side * Side + 0.05f, 3.24f, z + step), withBottom: true);
            }

            mesh.Slot = 0;
            mesh.Use(0x4A4D50, 0.2f);
            mesh.Quad(new Vector3(-Side, top, z), new Vector3(Side, top, z), new Vector3(Side, top, z + step), new Vector3(-Side, top, z + step));
        }

        mesh.Slot = 0;
        foreach (var end in (ReadOnlySpan<float>)[-1, 1])
        {
            var z = end * length / 2;
            mesh.Use(0xA7A297);
            mesh.Box(new Vector3(-13, top - 0.1f, z - 0.5f), new Vector3(13, top + 2, z + 0.5f), withBottom: true);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                mesh.Box(new Vector3(MathF.Min(side * Side, side * 13), 0, z - 0.5f), new Vector3(MathF.Max(side * Side, side * 13), top, z + 0.5f));
        }

        mesh.Use(0x6B7A4E);
        mesh.Quad(new Vector3(-13, top + 0.8f, -length / 2), new Vector3(-13, top + 0.8f, length / 2), new Vector3(13, top + 0.8f, length / 2), new Vector3(13, top + 0.8f, -length / 2));
        return mesh;
    }
}
