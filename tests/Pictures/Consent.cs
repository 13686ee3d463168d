using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>What a new player is asked first.</summary>
public sealed class Consent : Picture
{
    public override void Play(Player player)
    {
        SceneLoader.Load("consent");
        player.Wait(1.2f);
    }
}
