using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Furniture;

/// <summary>Lamps at the roadside. Their light is calculated from the sky's table, so their positions must match it.</summary>
internal static class StreetLamps
{
    public const float Spacing = 40;

    /// <summary>How far from the road's middle the lamp heads hang.</summary>
    public const float Reach = 5.2f;

    public const float Height = 8.6f;

    private const float MastPlace = 7.1f;

    /// <summary>A mast of the right side with its arm over the road; slot 1 is the glass.</summary>
    public static MeshBuilder Standard(int color)
    {
        var mesh = new MeshBuilder();
        mesh.Use(color);
        mesh.Box(new Vector3(MastPlace - 0.16f, -0.2f, -0.16f), new Vector3(MastPlace + 0.16f, 0.6f, 0.16f));
        mesh.Tube(new Vector3(MastPlace, 0.5f, 0), new Vector3(MastPlace, Height * 0.94f, 0), 0.1f, 0.06f, 7);
        mesh.Tube(new Vector3(MastPlace, Height * 0.94f, 0), new Vector3(MastPlace - 0.8f, Height + 0.16f, 0), 0.055f, 0.05f, 6);
        mesh.Tube(new Vector3(MastPlace - 0.8f, Height + 0.16f, 0), new Vector3(Reach, Height + 0.2f, 0), 0.05f, 0.045f, 6);
        mesh.Box(new Vector3(Reach - 0.42f, Height + 0.08f, -0.15f), new Vector3(Reach + 0.42f, Height + 0.2f, 0.15f),
            withBottom: true);
        mesh.Slot = 1;
        mesh.Color = Vector4.One;
        mesh.Box(new Vector3(Reach - 0.36f, Height + 0.03f, -0.12f), new Vector3(Reach + 0.36f, Height + 0.08f, 0.12f),
            withBottom: true);
        return mesh;
    }
}
