/*
 * Registers the builder of EngineScene, then loads that scene by the same name and waits briefly.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

public sealed class EngineRoad : Picture
{
    public override void Play(Player player)
    {
        SceneLoader.Register(EngineScene.Name, EngineScene.Build);
        SceneLoader.Load(EngineScene.Name);
        player.Wait(0.2f);
    }
}
