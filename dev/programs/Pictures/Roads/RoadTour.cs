using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Pictures;

/// <summary>Pictures from the driver's seat, on one road after the other.</summary>
public abstract class RoadTour : Picture
{
    public override int Width => 960;

    public override int Height => 540;

    /// <summary>Whether to hide the car and the displays, so that the whole road is visible.</summary>
    protected virtual bool ShowsRoadAlone => false;

    /// <summary>Starts a race and drives for a moment.</summary>
    /// <param name="distance">Metres from the start line at which the car is placed.</param>
    protected void Drive(Player player, string map, Season season, DayStatus time, Weather weather = Weather.Clear,
        float distance = 0)
    {
        player.Step($"{map}, {season}, {time}, {weather}");
        MapRepository.Instance.Download(map, loadToMemory: true);
        // Many frames, since the download needs real time and frames without a picture take little.
        player.WaitUntil(() => MapRepository.Instance.IsMapReady(map), 3600);
        OnlineServicePF.WeatherEnabled = true;
        (GameManager.MapName, GameManager.Season, GameManager.DayStatus) = (map, season, time);
        GameManager.SpeedTest = true;
        Registry.Quality = Quality.High;
        SceneLoader.Load(GameManager.RaceSceneName);
        player.Wait(0.1f);
        player.WaitUntil(() => GameManager.Instance?.RaceState == EnRaceState.Running);
        var race = GameManager.Instance!;
        race.UserCar!.Position += new Vector3(0, 0, distance);
        player.Wait(4);
        // Set the weather now, since the stage chose its own when the car entered it.
        race.Weather = weather;
        player.Wait(6);
        if (ShowsRoadAlone)
        {
            IngameUI.Instance!.Destroy();
            foreach (var renderer in race.UserCar.Object.GetAllBelow<Renderer>()) renderer.Enabled = false;
            Scene.Current.Roots.Select(root => root.FindDeep("Wipers")).FirstOrDefault(wipers => wipers != null)?.Destroy();
            player.Wait(0.1f);
        }

        player.KeepView();
    }
}
