using Duneshift.Engine;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Modelling.Portraits;

/// <summary>How a surface looks.</summary>
/// <param name="Color">Linear.</param>
internal record SurfaceLook(Vector3 Color, float Roughness)
{
    public float Metal { get; init; }

    public float Coat { get; init; }

    /// <summary>Emitted light.</summary>
    public Vector3 Light { get; init; }

    /// <summary>Multiplied with the color.</summary>
    public Texture? Picture { get; init; }

    /// <summary>Multiplied with the light.</summary>
    public Texture? LightPicture { get; init; }

    /// <summary>The look of the surface from behind; null for solid things.</summary>
    public SurfaceLook? Inside { get; init; }

    /// <summary>The look of a material of everyday things.</summary>
    public static SurfaceLook Of(Material material) => new(material.Color("Color", Vector4.One).AsVector3(), material.Number("Roughness", 0.8f))
    {
        Metal = material.Number("Metal"),
        Coat = material.Number("Coat"),
        Light = material.Color("Glow").AsVector3(),
        Picture = material.Texture("ColorMap"),
        LightPicture = material.Texture("GlowMap"),
    };

    /// <summary>The look at one place of the pictures.</summary>
    public SurfaceLook At(Vector2 place) => Picture == null && LightPicture == null ? this : this with
    {
        Color = Color * Read(Picture, place), Light = Light * Read(LightPicture, place), Picture = null, LightPicture = null,
    };

    private static Vector3 Read(Texture? picture, Vector2 place)
    {
        if (picture == null) return Vector3.One;
        var column = Math.Clamp((int)(place.X * picture.Width), 0, picture.Width - 1);
        var row = Math.Clamp((int)(place.Y * picture.Height), 0, picture.Height - 1);
        var at = (row * picture.Width + column) * 4;
        return new Color(picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2]).ToLight().AsVector3();
    }
}
