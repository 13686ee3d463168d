using Duneshift.Engine.Drawing;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Race;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Developers;

/// <summary>The console's values. Each is shown, or changed if it has a setter. The actions are in another file.</summary>
public static partial class ConsoleHandler
{
    public static bool AudioListenerPause { get => Mixer.Paused; set => Mixer.Paused = value; }

    public static bool ForceTiltTutorial
    {
        get => TutorialManager.Instance.ForceTiltTutorial;
        set => TutorialManager.Instance.ForceTiltTutorial = value;
    }

    public static bool ForceAutoThrottleTutorial
    {
        get => TutorialManager.Instance.ForceAutoThrottleTutorial;
        set => TutorialManager.Instance.ForceAutoThrottleTutorial = value;
    }

    public static bool ForceThrottleTutorial
    {
        get => TutorialManager.Instance.ForceThrottleTutorial;
        set => TutorialManager.Instance.ForceThrottleTutorial = value;
    }

    public static bool ForceNitroTutorial
    {
        get => TutorialManager.Instance.ForceNitroTutorial;
        set => TutorialManager.Instance.ForceNitroTutorial = value;
    }

    /// <summary>Only changes what is drawn, not the player's choice.</summary>
    public static int GraphicsTier { get => PictureQuality.Level; set => PictureQuality.Level = value; }

    public static bool PrintAssetInfoActive { get => AssetManager.PrintInfo; set => AssetManager.PrintInfo = value; }

    /// <summary>Identifies this installation; not a secret.</summary>
    public static string DeviceId => Registry.DeviceId;

    public static bool ForceNewUserTutorial { get => IngarageUI.ForceNewUserTutorial; set => IngarageUI.ForceNewUserTutorial = value; }

    public static float DelayedReady { get => GameManager.DelayedReady; set => GameManager.DelayedReady = value; }

    public static bool AssignShaders { get => GameManager.AssignShaders; set => GameManager.AssignShaders = value; }

    public static bool SpeedTest { get => GameManager.SpeedTest; set => GameManager.SpeedTest = value; }

    public static bool PrintCollision { get => GameManager.PrintCollision; set => GameManager.PrintCollision = value; }

    public static bool PrintGearInfo { get => VehicleControl.PrintGearInfo; set => VehicleControl.PrintGearInfo = value; }

    public static string Map { get => GameManager.MapName; set => GameManager.MapName = value; }

    public static Season Season { get => GameManager.Season; set => GameManager.Season = value; }

    public static DayStatus DayStatus { get => GameManager.DayStatus; set => GameManager.DayStatus = value; }

    public static EnSinglePlayerMode SinglePlayerMode
    {
        get => GameManager.SinglePlayerMode;
        set => RaceContext.Choose(value switch
        {
            EnSinglePlayerMode.Challenge => RaceKind.Challenge,
            EnSinglePlayerMode.Tutorial => RaceKind.Tutorial,
            _ => RaceKind.Endless,
        });
    }

    public static Weather Weather
    {
        get => GameManager.Instance?.Weather ?? default;
        set
        {
            if (GameManager.Instance is { } race) race.Weather = value;
        }
    }

    public static bool Headlights
    {
        get => GameManager.Instance?.UserCar?.Headlights ?? false;
        set => GameManager.Instance?.UserCar?.Headlights = value;
    }

    public static Quality QualityLevel { get => QualityManager.Instance.QualityLevel; set => QualityManager.Instance.QualityLevel = value; }

    public static bool GarageCarEnabled
    {
        get => GarageManager.Instance?.CurrentCar?.Object.Active ?? false;
        set
        {
            if (GarageManager.Instance?.CurrentCar is { } car) car.Object.Active = value;
        }
    }

    public static bool CustomPlateIfOwned { get => GarageCars.CustomPlateIfOwned; set => GarageCars.CustomPlateIfOwned = value; }

    public static bool RemoteCarGarageTest { get => GarageCars.RemoteCarGarageTest; set => GarageCars.RemoteCarGarageTest = value; }

    public static bool UseLatestRevision
    {
        get => OnlineServicePF.UseLatestCloudscriptRevision;
        set => OnlineServicePF.UseLatestCloudscriptRevision = value;
    }

    public static float UpgradeTopSpeedLastGearFactor
    {
        get => OnlineServicePF.UpgradeTopSpeedLastGearFactor;
        set => OnlineServicePF.UpgradeTopSpeedLastGearFactor = value;
    }

    public static float UpgradeAccelerationFactor
    {
        get => OnlineServicePF.UpgradeAccelerationFactor;
        set => OnlineServicePF.UpgradeAccelerationFactor = value;
    }

    public static int ChallengeModeLevel { get => OnlineServicePF.ChallengeModeLevel; set => OnlineServicePF.ChallengeModeLevel = value; }

    public static bool IsNewlyCreatedAccount => OnlineServicePF.NewlyCreatedAccount;

    public static bool ForceRewadedDisabled { get => AdManager.ForceRewardedDisabled; set => AdManager.ForceRewardedDisabled = value; }

    /// <summary>Only changes the value on this device, not that of the services.</summary>
    public static int Fuel { get => OnlineServicePF.Fuel.CurrentFuel; set => OnlineServicePF.Fuel.UpdateFuelLocally(value); }

    /// <summary>While no language is chosen, the number of languages.</summary>
    public static LanguageSetting Language
    {
        get => Enum.TryParse<LanguageSetting>(Localization.Instance.CurrentLanguage, ignoreCase: true, out var language)
            ? language
            : LanguageSetting.LanguageSettingMax;
        set => Localization.Instance.CurrentLanguage = $"{value}";
    }

    public static TutorialStep TutorialStep
    {
        get => Registry.TutorialStep;
        set
        {
            Registry.TutorialStep = value;
            Registry.Save();
        }
    }
}
