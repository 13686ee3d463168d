using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Rooms;

/// <summary>A room for ray tracing: every triangle with its color and its light.</summary>
internal sealed class RoomScene
{
    private readonly List<Triangle> m_Triangles = [];
    private readonly Dictionary<Material, RoomColor> m_Colors = [];
    private readonly RayTree m_Tree;

    public RoomScene(RoomDraft room)
    {
        var corners = new List<Vector3>();
        var (places, normals) = (new List<Vector3>(), new List<Vector3>());
        foreach (var face in room.Parts.SelectMany(part => part.Faces))
        {
            face.First = places.Count;
            for (var i = 0; i < face.Texels; i++)
            {
                // The outer texels are at the very edge, so that neighbouring faces match, but slightly inside to avoid the
                // adjoining wall.
                var across = 0.002f + 0.996f * (i % face.Columns) / (face.Columns - 1);
                places.Add(face.At(across, 0.002f + 0.996f * (i / face.Columns) / (face.Rows - 1)));
                normals.Add(face.NormalAt(across));
            }

            var color = ColorOf(face.Finish.Material);
            Add(face.At(0, 0), face.At(0, 1), face.At(1, 1), new Triangle(color, face, 0, 0, 0, false));
            Add(face.At(0, 0), face.At(1, 1), face.At(1, 0), new Triangle(color, face, 0, 0, 0, true));
        }

        foreach (var part in room.Parts)
        {
            part.First = places.Count;
            foreach (var vertex in part.Round.Vertices)
            {
                places.Add(vertex.Position);
                normals.Add(vertex.Normal);
            }

            foreach (var (material, run) in part.Round.Parts)
            for (var i = 0; i < run.Count; i += 3)
            {
                var (a, b, c) = (part.First + (int)run[i], part.First + (int)run[i + 1], part.First + (int)run[i + 2]);
                Add(places[a], places[b], places[c], new Triangle(ColorOf(material), null, a, b, c, false));
            }
        }

        (Places, Normals, Light) = ([.. places], [.. normals], new Vector3[places.Count]);
        m_Tree = new RayTree([.. corners]);

        void Add(Vector3 a, Vector3 b, Vector3 c, Triangle triangle)
        {
            corners.AddRange([a, b, c]);
            m_Triangles.Add(triangle);
        }
    }

    /// <summary>All points at which light is measured: the texels of flat faces, then the corners of round shapes.</summary>
    public Vector3[] Places { get; }

    public Vector3[] Normals { get; }

    /// <summary>The light that falls on each of the <see cref="Places"/>.</summary>
    public Vector3[] Light { get; }

    public bool IsBlocked(Vector3 from, Vector3 way, float length) => m_Tree.IsBlocked(from, way, length);

    /// <summary>
    /// The light reflected by what a ray hits. Light emitted by lamps is left out, since it is calculated separately.
    /// </summary>
    /// <param name="fromBehind">The distance to the back of a face, if the ray began inside an object.</param>
    public Vector3 Reflected(Vector3 from, Vector3 way, out float fromBehind)
    {
        fromBehind = float.MaxValue;
        var length = 100f;
        var number = m_Tree.Find(from, way, ref length, out var place);
        if (number < 0) return Vector3.Zero;
        var triangle = m_Triangles[number];
        if (Vector3.Dot(NormalOf(triangle), way) > 0.01f)
        {
            fromBehind = length;
            return Vector3.Zero;
        }

        return triangle.Color.Shines ? Vector3.Zero : LightAt(triangle, place) * triangle.Color.Average;
    }

    /// <summary>The color seen along a ray, including lamps and pictures.</summary>
    public Vector3 Seen(Vector3 from, Vector3 way)
    {
        var length = 100f;
        for (var steps = 0; steps < 4; steps++)
        {
            var number = m_Tree.Find(from, way, ref length, out var place);
            if (number < 0) break;
            var triangle = m_Triangles[number];
            if (Vector3.Dot(NormalOf(triangle), way) > 0)
            {
                // Continue behind the backs of faces, since these aren't drawn either.
                (from, length) = (from + way * (length + 0.001f), 100);
                continue;
            }

            var color = triangle.Face is { } face && !triangle.Color.IsEven
                ? triangle.Color.At(face.TextureAt(Across(triangle, place).X, Across(triangle, place).Y), from + way * length)
                : triangle.Color.Average;
            return triangle.Color.Shines ? color : LightAt(triangle, place) * color;
        }

        return Vector3.Zero;
    }

    private RoomColor ColorOf(Material material)
    {
        if (!m_Colors.TryGetValue(material, out var color)) m_Colors[material] = color = new RoomColor(material);
        return color;
    }

    private Vector3 NormalOf(in Triangle triangle) => triangle.Face?.Normal ?? Normals[triangle.A];

    private Vector3 LightAt(in Triangle triangle, Vector2 place)
    {
        if (triangle.Face is not { } face)
            return Light[triangle.A] * (1 - place.X - place.Y) + Light[triangle.B] * place.X + Light[triangle.C] * place.Y;
        var at = Across(triangle, place) * new Vector2(face.Columns - 1, face.Rows - 1);
        var (x, y) = (Math.Clamp((int)at.X, 0, face.Columns - 2), Math.Clamp((int)at.Y, 0, face.Rows - 2));
        var (right, up) = (at.X - x, at.Y - y);
        var first = face.First + y * face.Columns + x;
        return Vector3.Lerp(
            Vector3.Lerp(Light[first], Light[first + 1], right),
            Vector3.Lerp(Light[first + face.Columns], Light[first + face.Columns + 1], right), up);
    }

    /// <summary>The position of a triangle's point on its face, across and up.</summary>
    private static Vector2 Across(in Triangle triangle, Vector2 place) =>
        triangle.IsLower ? new Vector2(place.X + place.Y, place.X) : new Vector2(place.Y, place.X + place.Y);

    /// <summary>Half of a flat face, or three corners of a round shape.</summary>
    private readonly record struct Triangle(RoomColor Color, RoomFace? Face, int A, int B, int C, bool IsLower);
}
