using Duneshift.Game.StartUp;

namespace Duneshift.Pictures;

/// <summary>What a new player is asked first.</summary>
public sealed class Consent : Picture
{
    public override string FirstScene => StartScenes.Consent;

    public override void Play(Player player) => player.Wait(1.2f);
}
