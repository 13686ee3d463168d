using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>Makes a car transparent, so that the road can be seen through it.</summary>
internal sealed class GhostLooks
{
    /// <summary>Above this opacity the car is drawn solid. It looks the same, but hides the far side of its own body.</summary>
    private const float Solid = 0.97f;

    private static readonly PropertyId m_Opacity = "Opacity";

    /// <summary>Parts that don't belong to the body or are controlled separately.</summary>
    private static readonly string[] m_Excluded = ["plate", "text", "nitro", "shadow"];

    private readonly List<Surface> m_MaterialList = [];

    /// <param name="car">The car, which must already have its final paint.</param>
    public GhostLooks(SceneObject car)
    {
        foreach (var renderer in car.GetAllBelow<Renderer>())
        {
            if (m_Excluded.Any(word => renderer.Object.Name.Contains(word, StringComparison.OrdinalIgnoreCase))) continue;
            var ghosts = Array.ConvertAll(renderer.Materials, material =>
            {
                var ghost = material.Copy();
                if (ghost.Blend == BlendMode.Opaque) ghost.Blend = BlendMode.Ghost;
                return ghost;
            });
            m_MaterialList.Add(new Surface(renderer, renderer.Materials, ghosts));
        }
    }

    public void Show(float opacity)
    {
        // Compensates for perception: a dark car in front of a bright road seems to vanish long before it is half transparent.
        var share = 1 - (1 - opacity) * (1 - opacity);
        foreach (var (renderer, solids, ghosts) in m_MaterialList)
        {
            if (!renderer.Exists()) continue;
            renderer.Materials = opacity < Solid ? ghosts : solids;
            foreach (var ghost in ghosts) ghost.Set(m_Opacity, share);
        }
    }

    /// <summary>The transparent copy of a material.</summary>
    public Material? CopyOf(Material? solid)
    {
        foreach (var (_, solids, ghosts) in m_MaterialList)
            if (Array.IndexOf(solids, solid) is var slot and >= 0) return ghosts[slot];
        return null;
    }

    private readonly record struct Surface(Renderer Renderer, Material[] Solids, Material[] Ghosts);
}
