using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Moves its object by a random offset at the start.</summary>
public sealed class MoveRandomOnStart : Component
{
    public Vector3 RangeMax { get; set; }

    public Vector3 RangeMin { get; set; }

    protected override void OnStarted() => Object.LocalPosition += new Vector3(
        Chance.Range(RangeMin.X, RangeMax.X), Chance.Range(RangeMin.Y, RangeMax.Y), Chance.Range(RangeMin.Z, RangeMax.Z));
}
