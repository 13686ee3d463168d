using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Texture units for the textures of the frame, which don't belong to a material.</summary>
internal static class FrameTextures
{
    public const int Picture = 0;
    public const int SkyMap = 1;
    public const int GlossMap = 2;
    public const int HazeMap = 3;
    public const int NoiseMap = 4;
    public const int ShadowMap = 5;
    public const int FloorMirror = 6;
    public const int BlurredFloorMirror = 7;

    /// <summary>The first unit for materials.</summary>
    public const int Count = 8;

    // Full-screen passes don't draw floors, so they can use the floor's units.
    public const int Coming = BlurredFloorMirror;
    private const int Bloom = FloorMirror;
    private const int Pane = BlurredFloorMirror;

    public static int UnitOf(string sampler) => sampler switch
    {
        nameof(Picture) => Picture,
        nameof(SkyMap) => SkyMap,
        nameof(GlossMap) => GlossMap,
        nameof(HazeMap) => HazeMap,
        nameof(NoiseMap) => NoiseMap,
        nameof(ShadowMap) => ShadowMap,
        nameof(FloorMirror) => FloorMirror,
        nameof(BlurredFloorMirror) => BlurredFloorMirror,
        nameof(Bloom) => Bloom,
        nameof(Coming) => Coming,
        nameof(Pane) => Pane,
        _ => -1,
    };

    public static void Bind(GL gl, int unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}
