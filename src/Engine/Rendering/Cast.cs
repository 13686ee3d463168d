using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Rendering;

/// <summary>All that a scene may show sooner or later, and which of its surfaces have already been rehearsed.</summary>
internal sealed class Cast
{
    private readonly HashSet<(ShaderProgram, Material)> m_Rehearsed = [];

    /// <summary>Things that are switched off or wait for their turn included.</summary>
    public Renderer[] Renderers { get; } = [.. Scene.Current.Roots.SelectMany(root => root.GetAllBelow<Renderer>())];

    /// <summary>True the first time.</summary>
    public bool Rehearse(ShaderProgram program, Material material) => m_Rehearsed.Add((program, material));
}
