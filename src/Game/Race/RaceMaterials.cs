using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Race;

/// <summary>Adapts the traffic's materials to the graphics quality.</summary>
public sealed class RaceMaterials
{
    /// <summary>Plain color without highlights and reflections.</summary>
    private const string mDiffuseShader = "Diffuse";

    private const string mStandardShader = "Standard";

    /// <summary>Materials that follow the graphics quality; traffic cars add theirs.</summary>
    public List<Material> QualityMaterials { get; } = [];

    public string StandardShader => mStandardShader;

    public void Follow(Quality quality)
    {
        foreach (var material in QualityMaterials) SetMaterialQuality(quality, material);
    }

    /// <summary>Switches reflections and highlights. Surfaces of their own kind adapt by themselves.</summary>
    private static void SetMaterialQuality(Quality quality, Material qualityMaterial)
    {
        var (reflects, shines) = (quality is Quality.Medium or Quality.High, quality == Quality.High);
        if (qualityMaterial.Shader is mStandardShader or mDiffuseShader)
            qualityMaterial.Shader = quality == Quality.Lowest ? mDiffuseShader : mStandardShader;
        qualityMaterial
            .Switch("_SPECGLOSSMAP", false)
            .Switch("_GLOSSYREFLECTIONS_OFF", !reflects).Set("_GlossyReflections", reflects ? 1 : 0)
            .Switch("_SPECULARHIGHLIGHTS_OFF", !shines).Set("_SpecularHighlights", shines ? 1 : 0);
    }
}
