/*
 * Starts the game-wide services, then loads the first scene in the background behind a title and a
 * progress bar. The stored tutorial step decides between the tutorial race and the garage. The
 * loaded scene is held back until the title has been up long enough, and during that time the
 * configuration can still call off the tour and replace the load. The loading routine has no end
 * of its own and runs until this canvas goes away.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.StartUp;

/// <summary>Shows the title while the managers start and the first scene to play in is built.</summary>
public sealed class Intro : Canvas
{
    /// <summary>
    /// Also the time in which the tour can still be called off; after it, Load no longer checks.
    /// </summary>
    private const float LeastSeconds = 2;

    /// <summary>The first version with a tour. Players of older versions don't need it.</summary>
    private const int FirstVersionWithTour = 210;

    private readonly ProgressBar m_Progress;

    public Intro() => Children =
    [
        new Scrim
        {
            Anchor = Anchor.AlongBottom, Pivot = new Vector2(0.5f, 0), Size = new Vector2(0, 420), Top = Palette.Ink.WithAlpha(0),
            Bottom = Palette.Ink.WithAlpha(0.7f),
        },
        new GameTitle { Y = 230 },
        m_Progress = new ProgressBar { Anchor = Anchor.Bottom, Y = 96, Size = new Vector2(420, 8), Color = Palette.Orange },
    ];

    protected override void OnCreated()
    {
        Analytics.Instance.SendFunnelEvent(FunnelEvent.intro_start);
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.intro_start);
        // Comes before Config's Init, since the manager listens for OnRemoteConfigInited.
        GeneralManager.Initialize();
        Config.Instance.Init();
        Localization.Instance.AddListener(Object);
        Localization.Instance.ChooseLanguage();
        Analytics.Instance.Init();
    }

    protected override void OnStarted()
    {
        // Must precede Load, whose choice of scene reads the step changed here. Version 209 ends
        // the tour, 210 doesn't.
        if (Registry.GameVersionOld < FirstVersionWithTour) EndTour();
        StartRoutine(Load());
        Analytics.Instance.SendFunnelEvent(FunnelEvent.intro_end);
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.intro_end);
    }

    protected override void OnDestroyed() => Localization.Instance.RemoveListener(Object);

    /// <summary>
    /// Has to test exactly what EndTour sets. A condition that EndTour left unmet would make Load
    /// begin a new load every frame.
    /// </summary>
    private static bool IsTourOver => Registry.TutorialStep == TutorialStep.Completed && Registry.TutorialShown
        && Registry.SoftUpgradeComplete && Registry.SoftTutorialStep == SoftTutorialStep.Completed;

    private static void EndTour()
    {
        Registry.TutorialStep = TutorialStep.Completed;
        Registry.TutorialShown = true;
        Registry.SoftUpgradeComplete = true;
        Registry.SoftTutorialStep = SoftTutorialStep.Completed;
    }

    /// <summary>
    /// Does more than choose: for the tutorial it also sets the car, race kind, daylight and
    /// season, which must be in place before the race is loaded. Any step after Initial leads to
    /// the garage, even if the tour isn't complete.
    /// </summary>
    private static string ChooseScene()
    {
        if (Registry.TutorialStep != TutorialStep.Initial) return GameManager.GarageSceneName;
        Registry.CurrentCar = Registry.FirstCar;
        RaceContext.Choose(RaceKind.Tutorial);
        GameManager.DayStatus = DayStatus.Day;
        GameManager.Season = Season.Summer;
        return GameManager.RaceSceneName;
    }

    private static SceneLoad BeginLoad()
    {
        var load = SceneLoader.LoadAsync(ChooseScene());
        // Holds the finished scene back until Load allows it.
        load.MayActivate = false;
        return load;
    }

    /// <summary>Loads the first scene, and shows the title long enough to be read.</summary>
    private IEnumerator<Wait?> Load()
    {
        var started = Clock.Real;
        var load = BeginLoad();
        while (Clock.Real - started < LeastSeconds)
        {
            // Whether there is a tour is only known with the services' first answers, when its race may be loading already.
            if (!Config.Instance.GetTutorialActive() && !IsTourOver)
            {
                EndTour();
                // With the tour ended, ChooseScene now returns the garage. The earlier load is
                // dropped while it still may not activate, and IsTourOver keeps this from
                // happening twice.
                load = BeginLoad();
            }

            // The bar follows the slower of the two: half loaded after 0.5 seconds gives min(0.5,
            // 0.25) = 0.25.
            m_Progress.Value = Math.Min(load.Progress, (float)(Clock.Real - started) / LeastSeconds);
            yield return null;
        }

        load.MayActivate = true;
        while (true)
        {
            m_Progress.Value = load.Progress;
            yield return null;
        }
    }
}
