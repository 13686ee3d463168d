using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The challenges, some of them done.</summary>
public sealed class Ladder : MenuPicture
{
    protected override GarageScreen Goal => GarageScreen.ChallengeMode;

    protected override GameMode Mode => GameMode.Challenge;

    protected override void Prepare() => OnlineServicePF.ChallengeModeLevel = 17;
}
