using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;
using Duneshift.Game.Vehicles;

namespace Duneshift.Pictures;

/// <summary>A moment of a race that is driven by the same careful driver each time.</summary>
public abstract class RacePicture : Picture
{
    protected static GameManager Race => GameManager.Instance!;

    protected static GameCar Car => Race.UserCar!;

    public sealed override void Play(Player player)
    {
        player.Step("log in");
        GeneralManager.Initialize();
        // The weather depends on the services' settings.
        player.WaitUntil(() => OnlineServicePF.WeatherEnabled);
        player.Step("start");
        Registry.Quality = Quality.High;
        Describe();
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Wait(0.1f);
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        // Without the controls for pointers, as most players see the road.
        player.Press(Key.Up);
        Drive(player);
    }

    /// <summary>Removes the automatic driver.</summary>
    protected static void LetGo() => Scene.Current.GetFirst<CarefulDriver>()!.Destroy();

    /// <summary>Chooses the map, the car and the time of day.</summary>
    protected virtual void Describe() { }

    protected virtual void Drive(Player player) => player.Wait(9);
}
