using Duneshift.Game.Core;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Race;

/// <summary>The road: a ring of stages of which the last one is always moved ahead of the player.</summary>
public sealed partial class GameManager
{
    public Map? Map { get; private set; }

    public List<MapStage> Stages { get; } = [];

    /// <summary>The sum of all moves of the world.</summary>
    public float WorldOrigin { get; private set; }

    public Weather Weather { get; set; }
}
