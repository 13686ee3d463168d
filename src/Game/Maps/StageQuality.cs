using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps;

/// <summary>The parts of a stage that are only shown at higher graphics qualities.</summary>
public sealed class StageQuality : Component
{
    public LodObjects LodObjects { get; set; } = new();
}
