using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Rooms;

/// <summary>What rooms are covered with.</summary>
internal static class RoomFinish
{
    /// <summary>A surface without any gloss.</summary>
    public static Finish Matte(string name, float red, float green, float blue, Texture? picture = null, float span = 1)
    {
        var finish = Glossy(name, red, green, blue, 0.9f, picture, span);
        finish.Material.Switch("MATTE");
        return finish;
    }

    /// <summary>A surface that reflects the room a little.</summary>
    /// <param name="span">Metres that the picture covers.</param>
    public static Finish Glossy(
        string name, float red, float green, float blue, float roughness, Texture? picture = null, float span = 1, float metal = 0)
    {
        var material = new Material(name, "Standard").Set("Color", new Vector4(red, green, blue, 1)).Set("Roughness", roughness);
        if (metal > 0) material.Set("Metal", metal);
        if (picture != null) material.Set("ColorMap", picture).Set("Span", span);
        return new Finish(name, material);
    }

    /// <summary>A lamp, or a picture with light behind it.</summary>
    public static Finish Shining(string name, float red, float green, float blue, Texture? picture = null)
    {
        var material = new Material(name, "Unlit").Set("Color", new Vector4(red, green, blue, 1));
        if (picture != null) material.Set("ColorMap", picture);
        return new Finish(name, material);
    }

    public static bool Shines(Material material) => material.Shader == "Unlit";

    public static float Span(Material material) => material.Number("Span", 1);
}
