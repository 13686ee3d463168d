using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps;

/// <summary>
/// A map's materials, each in a variant for summer, autumn and winter. Stages are built with those of summer, and the game
/// replaces them by name.
/// </summary>
internal sealed class MaterialShelf
{
    private readonly Dictionary<string, Material> m_Materials = [];

    /// <summary>The summer variant.</summary>
    public Material this[string name] => this[name, Season.Summer];

    public Material this[string name, Season season] => m_Materials[$"{name}_{season}"];

    public IReadOnlyCollection<Material> All => m_Materials.Values;

    public void Add(string name, string shader, Action<Material, Season> dress)
    {
        foreach (var season in Enum.GetValues<Season>())
        {
            var material = new Material($"{name}_{season}", shader);
            dress(material, season);
            m_Materials.Add(material.Name, material);
        }
    }

    /// <summary>Replaces the materials of everything below an object with those of another season.</summary>
    public void Dress(SceneObject parent, Season season)
    {
        foreach (var renderer in parent.GetAllBelow<Renderer>())
            renderer.Materials = [.. renderer.Materials.Select(worn =>
                m_Materials.GetValueOrDefault($"{worn.Name[..(worn.Name.LastIndexOf('_') + 1)]}{season}", worn))];
    }
}
