using Duneshift.Game.StartUp;

namespace Duneshift.Pictures;

/// <summary>The title, while the first scene is built.</summary>
public sealed class Intro : Picture
{
    public override string FirstScene => StartScenes.Intro;

    public override void Play(Player player) => player.Wait(1.6f);
}
