using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps;

/// <summary>
/// A map's materials, each dressed for summer, autumn and winter. Stages are built in summer; the game swaps the rest by
/// name.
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

    /// <summary>Dresses everything below an object for another season.</summary>
    public void Dress(SceneObject parent, Season season)
    {
        foreach (var renderer in parent.GetAllBelow<Renderer>())
            renderer.Materials = [.. renderer.Materials.Select(worn =>
                m_Materials.GetValueOrDefault($"{worn.Name[..(worn.Name.LastIndexOf('_') + 1)]}{season}", worn))];
    }
}
