using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>Which parts of a stage the better graphics qualities add.</summary>
public sealed class StageQuality : Component
{
    public LodObjects LodObjects { get; set; } = new();
}
