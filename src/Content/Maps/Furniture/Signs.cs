using Duneshift.Content.Maps.Pictures;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Furniture;

/// <summary>
/// Road signs on posts and gantries. Slot 0 is painted metal, slot 1 the printed face towards the oncoming driver.
/// </summary>
internal static class Signs
{
    /// <summary>Metres from a printed face to the board behind it, which would show through in spots from afar if it were closer.</summary>
    public const float Relief = 0.08f;

    /// <summary>A board twice as wide as high, on one leg or two.</summary>
    public static MeshBuilder Board(int board, float width, float bottom, bool hasTwoLegs = true)
    {
        var mesh = new MeshBuilder();
        var height = width / 2;
        mesh.Use(0x54585C);
        foreach (var x in (ReadOnlySpan<float>)(hasTwoLegs ? [-0.32f, 0.32f] : [0]))
            mesh.Tube(new Vector3(x * width, -0.6f, 0.12f), new Vector3(x * width, bottom + height * 0.5f, 0.12f),
                0.04f + width * 0.018f, 0.04f + width * 0.018f, 6);
        mesh.Use(0x3B3E42);
        mesh.Box(new Vector3(-width / 2 - 0.06f, bottom - 0.06f, -0.04f),
            new Vector3(width / 2 + 0.06f, bottom + height + 0.06f, 0.08f), withBottom: true);
        // Rails, which the mirrors show.
        mesh.Use(0x8C8F90);
        foreach (var y in (ReadOnlySpan<float>)[0.12f, 0.5f, 0.88f])
            mesh.Box(new Vector3(-width / 2, bottom + height * y - width * 0.012f, 0.08f),
                new Vector3(width / 2, bottom + height * y + width * 0.012f, 0.13f), withBottom: true);
        Print(mesh, board, new Vector3(-width / 2, bottom, -0.04f - Relief), width, height);
        return mesh;
    }

    /// <summary>A steel bridge over the road with boards above the lanes.</summary>
    public static MeshBuilder Gantry(params ReadOnlySpan<int> boards)
    {
        const float side = 7.2f;
        const float top = 7.1f;
        var mesh = new MeshBuilder();
        mesh.Use(0x7E848A);
        foreach (var x in (ReadOnlySpan<float>)[-side, side])
        {
            mesh.Box(new Vector3(x - 0.24f, -0.2f, -0.2f), new Vector3(x + 0.24f, top + 0.1f, 0.2f));
            mesh.Box(new Vector3(x - 0.4f, -0.2f, -0.38f), new Vector3(x + 0.4f, 0.5f, 0.38f));
        }

        // A closed girder: from afar, thin bars would be there in one picture and gone in the next.
        foreach (var y in (ReadOnlySpan<float>)[top - 0.8f, top - 0.1f])
            mesh.Box(new Vector3(-side, y, -0.32f), new Vector3(side, y + 0.1f, 0.32f), withBottom: true);
        for (var x = -side + 1.2f; x < side - 0.1f; x += 1.2f)
            mesh.Box(new Vector3(x - 0.04f, top - 0.7f, -0.29f), new Vector3(x + 0.04f, top - 0.1f, -0.2f));
        mesh.Use(0x6C7278);
        mesh.Box(new Vector3(-side, top - 0.7f, -0.22f), new Vector3(side, top - 0.1f, 0.22f));

        const float width = 4.4f;
        for (var i = 0; i < boards.Length; i++)
        {
            var left = (i - boards.Length / 2f) * (width + 0.4f) + 0.2f;
            mesh.Slot = 0;
            mesh.Use(0x3B3E42);
            mesh.Box(new Vector3(left - 0.05f, top - 1.6f, -0.46f),
                new Vector3(left + width + 0.05f, top - 1.5f + width / 2, -0.4f), withBottom: true);
            Print(mesh, boards[i], new Vector3(left, top - 1.55f, -0.46f - Relief), width, width / 2);
        }

        return mesh;
    }

    public static void Print(MeshBuilder mesh, int board, Vector3 corner, float width, float height)
    {
        var (min, max) = Boards.Corners(board);
        mesh.Slot = 1;
        mesh.Color = Vector4.One;
        var first = mesh.Corner(corner, -Vector3.UnitZ, min);
        mesh.Corner(corner + new Vector3(0, height, 0), -Vector3.UnitZ, new Vector2(min.X, max.Y));
        mesh.Corner(corner + new Vector3(width, height, 0), -Vector3.UnitZ, max);
        mesh.Corner(corner + new Vector3(width, 0, 0), -Vector3.UnitZ, new Vector2(max.X, min.Y));
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first, first + 2, first + 3);
        mesh.Slot = 0;
    }
}
