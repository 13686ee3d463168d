/*
 * Keeps one manager alive across scene loads, repeats the login while the player is logged out,
 * and passes the services' answers on to the game's data. Initialize creates it, OnCreated
 * subscribes to the answers, and OnStarted begins the login routine and builds the driver's
 * figure. Title data and remote configuration may arrive in either order, so both handlers end in
 * OnTitleData.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Progression;

namespace Duneshift.Game.StartUp;

/// <summary>Exists through all scenes. Logs the player in and handles the services' answers.</summary>
public sealed partial class GeneralManager : Component
{
    /// <summary>
    /// Static values outlive the objects of a run, so they are put back here. This includes the
    /// driver's view, which the other part of the class declares.
    /// </summary>
    static GeneralManager() => HostReset.Register(() =>
        (Instance, m_ProfileCharacterRenderMode) = (null, ProfileCharacterRenderMode.Profile));

    public static GeneralManager? Instance { get; private set; }

    public static CorvaneVersions Versions => CorvaneVersions.Current;

    /// <summary>
    /// May be called repeatedly: while a manager exists, nothing happens.
    /// </summary>
    public static void Initialize()
    {
        if (Instance.Exists()) return;
        var place = new SceneObject("GeneralManager");
        place.Add<GeneralManager>();
        place.KeepAcrossLoads();
    }

    protected override void OnCreated()
    {
        Instance = this;
        OnlineServicePF.RecallCareer();
        OnlineServicePF.WelcomeDataReceived += OnWelcomeData;
        OnlineServicePF.TitleDataReceived += OnTitleData;
        Config.Instance.OnRemoteConfigInited += OnConfiguration;
    }

    protected override void OnStarted()
    {
        new ConnectionNotice().Object.KeepAcrossLoads();
        StartRoutine(KeepLoggedIn());
        CreateProfileCharacter();
    }

    /// <summary>Save now, since a minimised game may be killed without notice.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused) Registry.Save();
    }

    protected override void OnDestroyed()
    {
        // Clears the reference only if it is still this one, so that a newer manager isn't
        // forgotten.
        if (Instance == this) Instance = null;
        OnlineServicePF.WelcomeDataReceived -= OnWelcomeData;
        OnlineServicePF.TitleDataReceived -= OnTitleData;
        // Each subscription from OnCreated is undone; otherwise the events would keep calling the
        // handlers and a new manager would double them.
        Config.Instance.OnRemoteConfigInited -= OnConfiguration;
    }

    private static void OnWelcomeData()
    {
        VehicleRepository.Instance.LoadTrafficPacks();
        MissionManager.Instance.Pull();
    }

    private static void OnTitleData()
    {
        // Without map data the list is empty and the maps stay as they are.
        foreach (var model in Config.Instance.GetMapData()?.MapItems ?? []) TakeMapSettings(model);
        // A missing setting keeps the current value, here and below.
        OnlineServicePF.RaceFinishedAdDelay = Config.Instance.GetRaceFinishedAdDelay() ?? OnlineServicePF.RaceFinishedAdDelay;
        OnlineServicePF.AdIntervalSeconds = Config.Instance.GetIntersititialIntervalSeconds() ?? OnlineServicePF.AdIntervalSeconds;
    }

    /// <summary>Applies the remote configuration again to answers that came before it.</summary>
    private static void OnConfiguration()
    {
        // Before the welcome data there is nothing to apply again; the title data's own event will
        // call OnTitleData when it comes.
        if (!OnlineServicePF.IsWelcomeDataReceived) return;
        OnTitleData();
        OnlineServicePF.UpdateLocalCatalogFromRemote();
    }

    private static void TakeMapSettings(MapItemModel model)
    {
        // Settings for a name that the repository doesn't know are skipped.
        if (MapRepository.Instance.GetMapInfo(model.Name) is not { } old) return;
        // The changes go to a copy, so the entry in use is never half updated here. Whatever isn't
        // assigned below keeps its old value.
        var map = old.Clone();
        map.RequiredLevel = model.RequiredLevel;
        map.ScoreFactor = model.ScoreFactor;
        map.AndroidFarClip = model.AndroidFarClip;
        map.SeasonProbs = model.SeasonProbs;
        map.WeatherConditionProbs = model.WeatherConditionProbs;
        map.TimesOfDayProbs = model.TimesOfDayProbs;
        MapRepository.Instance.UpdateMapInfoCopy(old, map);
    }
}
