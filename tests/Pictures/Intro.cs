using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>The title, while the first scene is built.</summary>
public sealed class Intro : Picture
{
    public override void Play(Player player)
    {
        SceneLoader.Load("intro");
        player.Wait(1.6f);
    }
}
