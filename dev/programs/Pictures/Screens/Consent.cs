using Duneshift.Game.StartUp;

namespace Duneshift.Pictures;

/// <summary>The first question to a new player.</summary>
public sealed class Consent : Picture
{
    public override string FirstScene => StartScenes.Consent;

    public override void Play(Player player) => player.Wait(1.2f);
}
