using Duneshift.Engine.Drawing;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Adapts materials to the graphics quality.</summary>
public sealed class RaceMaterials
{
    /// <summary>Plain color without highlights and reflections.</summary>
    private const string mDiffuseShader = "Diffuse";

    private const string mStandardShader = "Standard";
    private const string SideMirror = "Side_Mirror";

    /// <summary>Materials that follow the graphics quality; traffic cars add theirs.</summary>
    public List<Material> QualityMaterials { get; } = [];

    /// <summary>The driver's hands.</summary>
    public Material? UserHandMaterial { get; set; }

    public string StandardShader => mStandardShader;

    public void Follow(Quality quality, GameCar? car)
    {
        foreach (var material in QualityMaterials) SetMaterialQuality(quality, material, normal: false, smoothness: false);

        var resources = ResourceManager.Instance.GameResources;
        foreach (var renderer in car?.InterriorQualityRenderers ?? [])
        {
            foreach (var material in renderer.Materials)
            {
                if (material.Name != SideMirror) SetMaterialQuality(quality, material, normal: true, smoothness: false);
                else material.Shader = resources.UnlitShader;
            }
        }

        SetMaterialShaderMode(quality, resources.CarShadowsMaterial);
        SetMaterialShaderMode(quality, resources.CarShadowsFlippedMaterial);
        if (UserHandMaterial != null) SetMaterialQuality(quality, UserHandMaterial, normal: true, smoothness: true);
    }

    /// <summary>
    /// Switches reflections, highlights and, where wanted, normal maps and smoothness. Surfaces of their own kind adapt
    /// by themselves.
    /// </summary>
    public static void SetMaterialQuality(Quality quality, Material qualityMaterial, bool normal, bool smoothness)
    {
        var (reflects, shines) = (quality is Quality.Medium or Quality.High, quality == Quality.High);
        if (qualityMaterial.Shader is mStandardShader or mDiffuseShader)
            qualityMaterial.Shader = quality == Quality.Lowest ? mDiffuseShader : mStandardShader;
        qualityMaterial
            .Switch("_SPECGLOSSMAP", false)
            .Switch("_GLOSSYREFLECTIONS_OFF", !reflects).Set("_GlossyReflections", reflects ? 1 : 0)
            .Switch("_SPECULARHIGHLIGHTS_OFF", !shines).Set("_SpecularHighlights", shines ? 1 : 0);
        if (normal) qualityMaterial.Switch("_NORMALMAP", reflects);
        if (smoothness && quality is >= Quality.Lowest and <= Quality.High)
            qualityMaterial.Set("_GlossMapScale", reflects ? 1 : 0);
    }

    /// <summary>Lower qualities use hard edges, since blending soft ones is expensive.</summary>
    public static void SetMaterialShaderMode(Quality quality, Material qualityMaterial) =>
        ChangeRenderMode(qualityMaterial, quality is Quality.Lowest or Quality.Low ? BlendMode.Cutout : BlendMode.Fade);

    public static void ChangeRenderMode(Material standardShaderMaterial, BlendMode blendMode)
    {
        if (blendMode is >= BlendMode.Opaque and <= BlendMode.Transparent) standardShaderMaterial.Blend = blendMode;
    }
}
