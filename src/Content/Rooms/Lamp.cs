namespace Duneshift.Content.Rooms;

/// <summary>A rectangular light source, such as a tube or a window.</summary>
/// <param name="Corner">The lower left corner, seen from its bright side.</param>
/// <param name="Light">The light that each point of the area emits.</param>
/// <param name="Looks">How many points of it are sampled for soft shadows.</param>
/// <param name="IsRound">Whether it also shines to the back and the sides.</param>
internal sealed record Lamp(Vector3 Corner, Vector3 Right, Vector3 Up, Vector3 Light, int Looks, bool IsRound)
{
    public Vector3 Center { get; } = Corner + (Right + Up) / 2;

    public Vector3 Facing { get; } = Vector3.Normalize(Vector3.Cross(Up, Right));

    public float Area { get; } = Vector3.Cross(Up, Right).Length();

    public float Reach { get; } = (Right.Length() + Up.Length()) / 2;

    public static Lamp Around(Vector3 center, Vector3 halfRight, Vector3 halfUp, Vector3 light, int looks = 4, bool isRound = false) =>
        new(center - halfRight - halfUp, halfRight * 2, halfUp * 2, light, looks, isRound);
}
