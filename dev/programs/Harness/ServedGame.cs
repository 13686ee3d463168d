using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Harness;

/// <summary>A game whose player has come home.</summary>
public sealed class ServedGame : PacedGame
{
    public ServedGame(Uri server, string secret) : base(server, secret, speed: 3)
    {
        // Somebody who knows the garage, and has had today's gift.
        Registry.TutorialShown = Registry.SoftCarBuyClicked = true;
        OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitForGarage();
    }

    public void WaitForGarage() => WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
}
