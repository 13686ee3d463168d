/*
 * Creates the scene objects named PickupItems and Obstacles along with the race manager.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race;

public sealed partial class GameManager
{
    private SceneObject? m_PickupItemsParent = new("PickupItems");
    private SceneObject? m_ObstaclesParent = new("Obstacles");

    public void FinishGame() { }
}
