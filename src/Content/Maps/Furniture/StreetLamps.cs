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

    /// <summary>A lamp of the right side with its arm over the road.</summary>
    /// <param name="color">The color of the mast.</param>
    public static Thing Lamp(int color) =>
        // Thicker from afar, where a thin mast or its light would be there in one picture and gone in the next.
        new("Lamp", Standard(color, 7, 1, 0.05f), "Furniture", "Lamps") { Far = (Standard(color, 4, 1.6f, 0.3f), 55) };

    /// <summary>Slot 1 is the glass.</summary>
    private static MeshBuilder Standard(int color, int sides, float thickness, float glassHeight)
    {
        var mesh = new MeshBuilder();
        mesh.Use(color);
        mesh.Box(new Vector3(MastPlace - 0.16f, -0.2f, -0.16f), new Vector3(MastPlace + 0.16f, 0.6f, 0.16f));
        var shoulder = new Vector3(MastPlace, Height * 0.94f, 0);
        var elbow = new Vector3(MastPlace - 0.8f, Height + 0.16f, 0);
        mesh.Tube(new Vector3(MastPlace, 0.5f, 0), shoulder, 0.1f * thickness, 0.06f * thickness, sides);
        mesh.Tube(shoulder, elbow, 0.055f * thickness, 0.05f * thickness, sides);
        mesh.Tube(elbow, new Vector3(Reach, Height + 0.2f, 0), 0.05f * thickness, 0.045f * thickness, sides);
        mesh.Box(new Vector3(Reach - 0.42f, Height + 0.08f, -0.15f), new Vector3(Reach + 0.42f, Height + 0.2f, 0.15f),
            withBottom: true);
        mesh.Slot = 1;
        mesh.Color = Vector4.One;
        mesh.Box(new Vector3(Reach - 0.36f, Height + 0.08f - glassHeight, -0.12f), new Vector3(Reach + 0.36f, Height + 0.08f, 0.12f),
            withBottom: true);
        return mesh;
    }
}
