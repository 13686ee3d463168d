using Duneshift.Content.Modelling;

namespace Duneshift.Content.Rooms;

/// <summary>
/// Things of a room that form one mesh: flat faces with light in texels, and round shapes with light in their vertices.
/// </summary>
internal sealed class RoomPart(string name)
{
    public string Name { get; } = name;

    /// <summary>Whether it only blocks light and isn't drawn, such as the outside of the walls.</summary>
    public bool IsUnseen { get; init; }

    /// <summary>Whether it is hidden at the lowest quality.</summary>
    public bool IsTrifle { get; init; }

    public List<RoomFace> Faces { get; } = [];

    public MeshDraft Round { get; } = new();

    /// <summary>The index of the round shapes' first vertex in the list of all light points.</summary>
    public int First { get; set; }

    /// <summary>The transform of the things that are added next.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    /// <summary>Places the next things on a point of the floor, turned about the vertical axis.</summary>
    public void MoveTo(Vector3 position, float degrees = 0) =>
        Place = Matrix4x4.CreateRotationY(degrees * MathF.PI / 180) * Matrix4x4.CreateTranslation(position);

    /// <summary>A flat face, given by its lower left corner and its sides to the right and up, as seen from the front.</summary>
    public RoomFace Face(Vector3 corner, Vector3 right, Vector3 up, Finish finish, float density = 9)
    {
        var face = new RoomFace(
            Vector3.Transform(corner, Place), Vector3.TransformNormal(right, Place), Vector3.TransformNormal(up, Place), finish, density);
        Faces.Add(face);
        return face;
    }

    /// <summary>A box, given by the middle of its lower face, without sides that can't be seen.</summary>
    public void Box(Vector3 foot, Vector3 size, Finish finish, BoxSides without = BoxSides.Bottom, float density = 9)
    {
        var (x, y, z) = (new Vector3(size.X, 0, 0), new Vector3(0, size.Y, 0), new Vector3(0, 0, size.Z));
        var near = foot - (x + z) / 2;
        Add(BoxSides.Front, near, x, y);
        Add(BoxSides.Back, near + x + z, -x, y);
        Add(BoxSides.Left, near + z, -z, y);
        Add(BoxSides.Right, near + x, z, y);
        Add(BoxSides.Top, near + y, x, z);
        Add(BoxSides.Bottom, near + z, x, -z);

        void Add(BoxSides side, Vector3 corner, Vector3 right, Vector3 up)
        {
            if (!without.HasFlag(side)) Face(corner, right, up, finish, density);
        }
    }

    public void Tube(float radius, int segments, Finish finish, params Vector3[] path) =>
        Round.Tube(radius, segments, finish, [.. path.Select(point => Vector3.Transform(point, Place))]);

    /// <summary>A round bar with closed ends.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, int segments, Finish finish)
    {
        Tube(radius, segments, finish, from, to);
        var along = Vector3.Normalize(Vector3.TransformNormal(to - from, Place));
        Round.Disc(Vector3.Transform(from, Place), -along, radius, segments, finish);
        Round.Disc(Vector3.Transform(to, Place), along, radius, segments, finish);
    }

    /// <summary>A flat ring that faces along a normal.</summary>
    public void Ring(Vector3 center, Vector3 normal, float inner, float outer, int segments, Finish finish)
    {
        var across = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var up = Vector3.Cross(across, normal);
        for (var i = 0; i < segments; i++) Round.Add(Corner(i, inner), Corner(i + 1, inner), Corner(i + 1, outer), Corner(i, outer), finish);

        Vertex Corner(int segment, float radius)
        {
            var (sin, cos) = MathF.SinCos(segment % segments * MathF.Tau / segments);
            return new Vertex(center + (across * cos + up * sin) * radius, normal);
        }
    }
}
