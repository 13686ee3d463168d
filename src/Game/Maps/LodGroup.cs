/*
 * Bundles scenery objects that LodObjects adds together as one quality step.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

public sealed class LodGroup
{
    public List<SceneObject> LODObjects { get; set; } = [];
}
