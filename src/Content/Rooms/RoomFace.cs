using Duneshift.Content.Modelling;

namespace Duneshift.Content.Rooms;

/// <summary>A flat rectangular face with its own part of the room's light map.</summary>
internal sealed class RoomFace
{
    private const int MostTexels = 700;

    /// <param name="corner">The lower left one, seen from the front.</param>
    /// <param name="density">Light map texels per metre.</param>
    public RoomFace(Vector3 corner, Vector3 right, Vector3 up, Finish finish, float density)
    {
        (Corner, Right, Up, Finish) = (corner, right, up, finish);
        Normal = LeftNormal = RightNormal = Vector3.Normalize(Vector3.Cross(up, right));
        if (RoomFinish.Shines(finish.Material)) return;
        Columns = Math.Clamp((int)MathF.Ceiling(right.Length() * density) + 1, 2, MostTexels);
        Rows = Math.Clamp((int)MathF.Ceiling(up.Length() * density) + 1, 2, MostTexels);
    }

    public Vector3 Corner { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    public Vector3 Normal { get; }

    /// <summary>The normal at the left edge, for round walls on which the light changes smoothly between faces.</summary>
    public Vector3 LeftNormal { get; set; }

    public Vector3 RightNormal { get; set; }

    public Finish Finish { get; }

    /// <summary>The number of light map texels across; 0 for faces that shine.</summary>
    public int Columns { get; }

    public int Rows { get; }

    public int Texels => Columns * Rows;

    /// <summary>The index of its first texel in the list of all light points.</summary>
    public int First { get; set; }

    /// <summary>Its lower left texel on the light map.</summary>
    public (int X, int Y) OnSheet { get; set; }

    /// <summary>
    /// The part of its material's picture that it shows, as left, top, width and height. Null repeats the picture.
    /// </summary>
    public Vector4? Picture { get; set; }

    public Vector3 At(float across, float up) => Corner + Right * across + Up * up;

    public Vector3 NormalAt(float across) => Vector3.Normalize(Vector3.Lerp(LeftNormal, RightNormal, across));

    public Vector2 TextureAt(float across, float up)
    {
        if (Picture is { } part) return new Vector2(part.X + part.Z * across, part.Y + part.W * (1 - up));
        var place = At(across, up);
        var facing = Vector3.Abs(Normal);
        var flat = facing.Y > 0.7f ? new Vector2(place.X, -place.Z) : facing.X > facing.Z ? new Vector2(place.Z, -place.Y) : new Vector2(place.X, -place.Y);
        return flat / RoomFinish.Span(Finish.Material);
    }
}
