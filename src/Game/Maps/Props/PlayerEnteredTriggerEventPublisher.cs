/*
 * Filters trigger contacts by the layer of the player's car, then runs the actions in list order;
 * each one finds its method by name on its target.
 */
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Maps.Props;

/// <summary>Runs actions when the player's car enters its trigger.</summary>
public sealed class PlayerEnteredTriggerEventPublisher : Component
{
    public List<BoundAction> PlayerEnteredTriggerEvent { get; set; } = [];

    protected override void OnTriggerEnter(BoxCollider other)
    {
        if (other.Layer != Layers.UserCar) return;
        foreach (var action in PlayerEnteredTriggerEvent) action.Run();
    }
}
