using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>Builds walls and roofs for one building, whose windows differ from those of all others. Slot 1 holds the shops.</summary>
internal sealed class Builder(Dice dice)
{
    /// <summary>The distance in storeys between two kinds of wall in the texture coordinates.</summary>
    private const int StoreysOfKind = 100;

    private readonly Vector2 m_Seed = new(dice.Below(60) * 40, dice.Below(40));

    public MeshBuilder Mesh { get; } = new();

    public Dice Dice { get; } = dice;

    /// <summary>Four walls and a flat top.</summary>
    /// <param name="window">Width of a window with the wall around it, in metres.</param>
    public void Block(Vector3 min, Vector3 max, int storeys, Wall wall, int color, float window = 2.6f, int topColor = 0x6A6864)
    {
        Vector3 At(float x, float z) => new(x, min.Y, z);
        Side(At(min.X, min.Z), At(max.X, min.Z), max.Y - min.Y, storeys, wall, color, window);
        Side(At(max.X, max.Z), At(min.X, max.Z), max.Y - min.Y, storeys, wall, color, window);
        Side(At(max.X, min.Z), At(max.X, max.Z), max.Y - min.Y, storeys, wall, color, window);
        Side(At(min.X, max.Z), At(min.X, min.Z), max.Y - min.Y, storeys, wall, color, window);
        Paint(topColor);
        Face(Wall.Plain, Vector2.One, min with { Y = max.Y }, new Vector3(min.X, max.Y, max.Z), max,
            new Vector3(max.X, max.Y, min.Z));
    }

    /// <summary>One wall. Its lower corners are left and right as seen from outside.</summary>
    public void Side(Vector3 left, Vector3 right, float height, int storeys, Wall wall, int color, float window)
    {
        var up = new Vector3(0, height, 0);
        Paint(color);
        Face(wall, new Vector2(MathF.Max(1, MathF.Round(Vector3.Distance(left, right) / window)), storeys), left, left + up,
            right + up, right);
    }

    /// <summary>A roof with two slopes whose ridge runs along z.</summary>
    public void Gable(Vector3 min, Vector3 max, float rise, float overhang, int roofColor, int wallColor)
    {
        var middle = (min.X + max.X) / 2;
        var drop = rise * overhang / (middle - min.X);
        var (front, back) = (min.Z - overhang, max.Z + overhang);
        Vector3 Eave(float x, float z) => new(x, max.Y - drop, z);
        Vector3 Ridge(float z) => new(middle, max.Y + rise, z);
        var size = new Vector2((back - front) / 1.5f, new Vector2(rise, middle - min.X).Length() / 1.2f);
        Paint(roofColor);
        Face(Wall.Roof, size, Eave(max.X + overhang, front), Ridge(front), Ridge(back), Eave(max.X + overhang, back));
        Face(Wall.Roof, size, Eave(min.X - overhang, back), Ridge(back), Ridge(front), Eave(min.X - overhang, front));
        Paint(Darker(roofColor));
        Face(Wall.Plain, Vector2.One, Eave(max.X + overhang, back), Ridge(back) - new Vector3(0, 0.02f, 0),
            Ridge(front) - new Vector3(0, 0.02f, 0), Eave(max.X + overhang, front));
        Face(Wall.Plain, Vector2.One, Eave(min.X - overhang, front), Ridge(front) - new Vector3(0, 0.02f, 0),
            Ridge(back) - new Vector3(0, 0.02f, 0), Eave(min.X - overhang, back));
        Paint(wallColor);
        Triangle(new Vector3(min.X, max.Y, min.Z), Ridge(min.Z), new Vector3(max.X, max.Y, min.Z));
        Triangle(new Vector3(max.X, max.Y, max.Z), Ridge(max.Z), new Vector3(min.X, max.Y, max.Z));
    }

    /// <summary>A roof with four slopes that meet in a point or a short ridge along z.</summary>
    public void Hip(Vector3 min, Vector3 max, float rise, float overhang, int roofColor)
    {
        var (left, right, front, back) = (min.X - overhang, max.X + overhang, min.Z - overhang, max.Z + overhang);
        var ridge = MathF.Max(0, (back - front - (right - left)) / 2);
        var middle = (min + max) / 2;
        var (near, far) = (new Vector3(middle.X, max.Y + rise, middle.Z - ridge),
            new Vector3(middle.X, max.Y + rise, middle.Z + ridge));
        Vector3 Eave(float x, float z) => new(x, max.Y - 0.1f, z);
        var size = new Vector2((back - front) / 1.5f, new Vector2(rise, (right - left) / 2).Length() / 1.2f);
        Paint(roofColor);
        Face(Wall.Roof, size, Eave(right, front), near, far, Eave(right, back));
        Face(Wall.Roof, size, Eave(left, back), far, near, Eave(left, front));
        Face(Wall.Roof, size, Eave(left, front), near, near, Eave(right, front));
        Face(Wall.Roof, size, Eave(right, back), far, far, Eave(left, back));
        // From the foot of a high house its eaves are all one sees of the roof.
        Box(new Vector3(left, max.Y - 0.32f, front), new Vector3(right, max.Y - 0.11f, back), 0xC9B59A, withBottom: true);
    }

    /// <summary>A painted box without windows.</summary>
    public void Box(Vector3 min, Vector3 max, int color, bool withBottom = false)
    {
        Mesh.Use(color);
        Mesh.Box(min, max, withBottom);
    }

    public void Paint(int color) => Mesh.Use(color);

    public static int Darker(int color) => (color >> 1) & 0x7F7F7F;

    public void Face(Wall wall, Vector2 size, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        var from = m_Seed + new Vector2(0, (int)wall * StoreysOfKind);
        // Ends just inside the last cell, so that the edge doesn't show a part of the next one.
        var to = from + size - new Vector2(0.002f);
        var first = Mesh.Corner(a, normal, from);
        Mesh.Corner(b, normal, new Vector2(from.X, to.Y));
        Mesh.Corner(c, normal, to);
        Mesh.Corner(d, normal, new Vector2(to.X, from.Y));
        Mesh.Slot = wall == Wall.Shop ? 1 : 0;
        Mesh.Triangle(first, first + 1, first + 2);
        Mesh.Triangle(first, first + 2, first + 3);
        Mesh.Slot = 0;
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c) => Mesh.Triangle(a, b, c, m_Seed);
}
