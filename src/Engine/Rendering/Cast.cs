using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Rendering;

/// <summary>Everything in a scene that may be shown at some time, and which of its materials have been rehearsed.</summary>
internal sealed class Cast
{
    private readonly HashSet<(ShaderProgram, Material)> m_Rehearsed = [];

    /// <summary>Includes inactive objects.</summary>
    public Renderer[] Renderers { get; } = [.. Scene.Current.Roots.SelectMany(root => root.GetAllBelow<Renderer>())];

    /// <summary>Returns true the first time.</summary>
    public bool Rehearse(ShaderProgram program, Material material) => m_Rehearsed.Add((program, material));
}
