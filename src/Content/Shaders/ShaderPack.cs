using Duneshift.Content.Building;

namespace Duneshift.Content.Shaders;

/// <summary>Packs every surface of this folder: Asphalt.glsl is what materials know as the shader "Asphalt".</summary>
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
