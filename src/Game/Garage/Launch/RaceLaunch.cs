using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Turns what was chosen in the garage into a race.</summary>
internal sealed class RaceLaunch(IngarageUI ui)
{
    private const string FirstCar = "Prius";

    /// <summary>The player has chosen everything.</summary>
    public void OnGameModeNext()
    {
        if (GameManager.IsChallenge || MapRepository.Instance.IsMapReady(GameManager.MapName)) LoadSinglePlayer();
        else Log.Error("Map not available!");
    }

    /// <summary>Races by the chosen road's light and season, or by those of the challenge. Test drives begin here.</summary>
    public void LoadSinglePlayer()
    {
        GameManager.UpdateEnvironmentByMap();
        if (GameManager.IsChallenge) GameManager.CurrentChallengeModeLevelIndex = OnlineServicePF.ChallengeModeLevel;
        LoadGame();
    }

    private void LoadGame()
    {
        Registry.CurrentCar = ChooseCar();
        Registry.Save();
        var quality = QualityManager.Instance;
        Analytics.Instance.SendGaragePerformance(quality.GetAverageFPS(), (int)quality.QualityLevel);
        Analytics.Instance.SendTryLoadLevel(GameManager.GetGameType(), Registry.CurrentCar);
        ui.LoadLevelOp = SceneLoader.LoadAsync(GameManager.RaceSceneName);
        ui.LoadLevelOp.MayActivate = ui.GarageScreen != GarageScreen.Loading;
        // Whatever is pressed now would come too late.
        ui.Reachable = false;
    }

    /// <summary>The car in sight, if the player may drive it.</summary>
    private static string ChooseCar()
    {
        var car = GarageManager.Instance?.CurrentCar?.Object.Name ?? Registry.CurrentCar;
        return GameManager.IsTestDriveMode || Inventory.Instance.IsCarOwned(car) ? car : FirstCar;
    }
}
