using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;

namespace Duneshift.Pictures;

/// <summary>The garage as the player finds it, with five cars of their own.</summary>
public abstract class GaragePicture : Picture
{
    private static readonly string[] m_Cars = ["Thornback", "Stillwater", "Emberjack", "Courser", "Sunspear"];

    protected static GarageManager Garage => GarageManager.Instance!;

    public sealed override void Play(Player player)
    {
        GarageScene.Register();
        player.Step("log in");
        GeneralManager.Initialize();
        player.WaitUntil(() => OnlineServicePF.IsWelcomeDataReceived);
        // Mark today's gift as claimed, since it would open by itself otherwise.
        OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        Registry.GarageQuality = Registry.DealerQuality = Quality.High;
        for (var i = 0; i < m_Cars.Length; i++)
        {
            OnlineServicePF.AddOwnedVehicle(new OwnedVehicle(m_Cars[i]));
            Registry.GaragePositions.SetVehiclePosition(m_Cars[i], 0, i);
        }

        Registry.CurrentCar = m_Cars[0];
        // Not the first visit, since its greeting would cover the car, and completed missions the panel.
        GarageManager.GarageLoadCountInThisRun = 1;
        GameManager.EnteredTheRaceInThisRun = false;
        SceneLoader.Load(GarageScene.Name);
        player.WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        player.Wait(1);
        Look(player);
    }

    protected abstract void Look(Player player);

    /// <summary>Waits until the driver's gear is loaded from the disk.</summary>
    protected static void ReceiveGear(Player player)
    {
        player.Step("receive the gear");
        player.WaitUntil(() =>
        {
            Thread.Sleep(5);
            return CustomizationRepository.Instance.PackDownloaded;
        });
    }
}
