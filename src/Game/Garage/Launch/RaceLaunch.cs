using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Starts the race that was chosen in the garage.</summary>
internal sealed class RaceLaunch
{
    private readonly IngarageUI m_Ui;
    private double m_Opened;

    public RaceLaunch(IngarageUI ui)
    {
        m_Ui = ui;
        Match = new MatchLaunch(ui, LoadGame);
        Friends = new FriendRaces(ui);
        Links = new FollowedLinks(ui, Friends);
    }

    /// <summary>Races of two.</summary>
    public MatchLaunch Match { get; }

    public FriendRaces Friends { get; }

    public FollowedLinks Links { get; }

    /// <summary>Called when the player has chosen everything.</summary>
    public void OnGameModeNext()
    {
        m_Opened = Clock.Real;
        if (RaceContext.Kind == RaceKind.Duel) Match.Search();
        else if (GameManager.IsDuel) Friends.Create();
        else if (GameManager.IsChallenge || MapRepository.Instance.IsMapReady(GameManager.MapName)) LoadSinglePlayer();
        else Log.Error("Map not available!");
    }

    /// <summary>Called when the player went back before the race began.</summary>
    public void CloseLoading()
    {
        Friends.Leave();
        if (GameManager.IsDuel) Match.Cancel(Clock.Real - m_Opened);
        RaceContext.RestoreMode();
    }

    /// <summary>
    /// Loads a single-player race with the light and season of the chosen map or of the challenge. Test drives begin here too.
    /// </summary>
    public void LoadSinglePlayer()
    {
        // A friend who calls just now would wait in vain.
        m_Ui.NotifPanel.Dismiss();
        GameManager.UpdateEnvironmentByMap();
        if (GameManager.IsChallenge) GameManager.CurrentChallengeModeLevelIndex = OnlineServicePF.NextChallengeLevel;
        GameManager.UpdateEnvironmentByLevel();
        LoadGame();
        // It shows the road, season and light that were chosen just now.
        m_Ui.SinglePlayerLoadingPanel.ShowPanel();
    }

    private void LoadGame()
    {
        if (!GameManager.IsTestDriveMode) Registry.CurrentCar = MultiplayerManager.UserCar;
        Registry.Save();
        var quality = QualityManager.Instance;
        Analytics.Instance.SendGaragePerformance(quality.GetAverageFPS(), (int)quality.QualityLevel);
        Analytics.Instance.SendTryLoadLevel(GameManager.GetGameType(), RaceContext.CarName);
        m_Ui.LoadLevelOp = SceneLoader.LoadAsync(GameManager.RaceSceneName);
        // Wait until the loading panel covers the menus, or they would be seen over the road.
        m_Ui.LoadLevelOp.MayActivate = false;
        // It is too late to press anything.
        m_Ui.Reachable = false;
    }
}
