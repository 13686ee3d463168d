using Duneshift.Content.Building;

namespace Duneshift.Content.Shaders;

/// <summary>Packs all shaders of this folder: Asphalt.glsl becomes the shader "Asphalt".</summary>
internal sealed class ShaderPack : IPackSource
{
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("shaders", pack =>
        {
            foreach (var file in Directory.GetFiles(SourceFolder.Path("Shaders/"), "*.glsl")) pack.Add(Path.GetFileName(file), File.ReadAllBytes(file));
        }),
    ];
}
