/*
 * Loads a race with the given car and has a CarefulDriver speed it up until the wanted speed is
 * reached. Subclasses only choose the car and the speed. Quality, car and mode are set before the
 * scene is loaded, so that the race starts with them.
 */
using Duneshift.Driving;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Core;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The driver's view at some speed.</summary>
public abstract class Drive(string car, float speedKmh) : Picture
{
    public override void Play(Player player)
    {
        Registry.Quality = Quality.High;
        Registry.CurrentCar = car;
        // Only in the tutorial does a car start from rest.
        GameManager.SinglePlayerMode = speedKmh > 0 ? EnSinglePlayerMode.Endless : EnSinglePlayerMode.Tutorial;
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Wait(0.1f);
        player.Step("start");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        // At 0 the picture is due as soon as the race runs: a driver would move the car off.
        if (speedKmh == 0) return;
        player.Step($"reach {speedKmh} km/h");
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        player.WaitUntil(() => GameManager.Instance!.UserCar!.ForwardSpeedKmh >= speedKmh, 60);
    }
}
