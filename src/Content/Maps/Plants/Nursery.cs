using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Plants;

/// <summary>Makes the trees of one map and paints the pictures of distant ones, next to those of leaves and grass.</summary>
internal sealed class Nursery
{
    private readonly PlantPicture m_Green = new(isBare: false);
    private readonly PlantPicture m_Bare = new(isBare: true);

    /// <summary>The shader knows distant trees by their place in the lower half of the picture.</summary>
    private int m_NextCell = 8;

    public Texture Green => field ??= m_Green.Finish("Plants_Data");

    /// <summary>The same plants without leaves, for winter. Evergreens keep using the green picture.</summary>
    public Texture Bare => field ??= m_Bare.Finish("PlantsBare_Data");

    public Thing Tree(string name, MeshBuilder shape, string material, float farFrom = 36)
    {
        var mesh = shape.Build(name);
        var cell = m_NextCell++;
        m_Green.Fill(cell, FarTreePainter.Paint(mesh, m_Green, thickness: 2));
        m_Bare.Fill(cell, FarTreePainter.Paint(mesh, m_Bare, thickness: 0));
        return new Thing(name, shape, material) { Far = (FarCard(mesh, cell), farFrom), Overlap = 6 };
    }

    private static MeshBuilder FarCard(Mesh tree, int cell)
    {
        var (halfWidth, bottom, top) = FarTreePainter.Frame(tree);
        var (min, max) = PlantPicture.Corners(cell);
        // At a distance the picture is drawn so small that the plant in the cell above would show in this one's sky.
        min.Y += FarTreePainter.Headroom * (max.Y - min.Y);
        top *= 1 - FarTreePainter.Headroom;
        var card = new MeshBuilder { Color = new Vector4(1, 0.5f, 0.3f, 0) };
        var normal = -Vector3.UnitZ;
        var first = card.Corner(new Vector3(-halfWidth, bottom, 0), normal, new Vector2(min.X, max.Y));
        card.Corner(new Vector3(-halfWidth, top, 0), normal, min);
        card.Corner(new Vector3(halfWidth, top, 0), normal, new Vector2(max.X, min.Y));
        card.Corner(new Vector3(halfWidth, bottom, 0), normal, max);
        card.Triangle(first, first + 1, first + 2);
        card.Triangle(first, first + 2, first + 3);
        return card;
    }
}
