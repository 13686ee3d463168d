namespace Duneshift.Engine.Rendering;

/// <summary>Textures that belong to the frame and not to a material, each with a unit of its own.</summary>
internal static class FrameTextures
{
    public const int Picture = 0;

    public static int UnitOf(string sampler) => sampler switch
    {
        "Picture" => Picture,
        _ => -1,
    };
}
