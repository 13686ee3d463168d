using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Core;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The driver's view at some speed, driven with the keys.</summary>
public abstract class Drive(string car, float speedKmh) : Picture
{
    public override void Play(Player player)
    {
        Registry.CurrentCar = car;
        GameManager.SinglePlayerMode = speedKmh > 0 ? EnSinglePlayerMode.Endless : EnSinglePlayerMode.Tutorial;
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Step("start");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        player.Step($"reach {speedKmh} km/h");
        player.HoldUntil(Key.Up, () => GameManager.Instance!.UserCar!.ForwardSpeedKmh >= speedKmh, 60);
    }
}
