using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Harness;

/// <summary>A whole game on a server, with the player in the garage.</summary>
public sealed class ServedGame : PacedGame
{
    public ServedGame(Uri server, string secret) : base(server, secret, speed: 3)
    {
        // The player has finished the tutorial, claimed today's gift and chosen a name.
        OnlineServicePF.UpdateDisplayName("Alex");
        Registry.TutorialShown = Registry.SoftCarBuyClicked = true;
        OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitForGarage();
    }

    public void WaitForGarage() => WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
}
