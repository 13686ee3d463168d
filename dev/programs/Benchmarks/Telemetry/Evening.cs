/*
 * Plays a fixed sequence of scenes by pressing keys, clicking elements and stepping the host's
 * frames. Play sets the order, and each step relies on the screen that the one before it left
 * open. WaitUntil waits for a state of the game, while Wait gives a fixed time to what follows.
 * TelemetryBenchmark compares the resulting events with fixed lists, so a changed step here
 * usually needs a change there too.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;

namespace Duneshift.Benchmarks.Telemetry;

/// <summary>
/// A new player's first evening, played with keys: the tutorial, four more races, a new level, an upgrade and a pack of coins.
/// </summary>
internal sealed class Evening(RunningServices services)
{
    /// <summary>
    /// At 60 frames a second this is about 333 seconds of game time for a single condition.
    /// </summary>
    private const int MostFrames = 20_000;

    private static IngameUI RaceUi => IngameUI.Instance!;

    public void Play()
    {
        StartScenes.Register();
        RaceScene.Register();
        GarageScene.Register();
        SceneLoader.Load(StartScenes.Consent);
        Wait(1);
        Press(Key.Enter);
        // Without traffic, so that the tutorial always ends in the same way.
        var traffic = VehicleRepository.Instance.AiCarRepository.ToArray();
        // The array above is a copy, so clearing the list keeps the cars for the later races,
        // which need traffic to crash into.
        VehicleRepository.Instance.AiCarRepository.Clear();
        TakeLesson();
        VehicleRepository.Instance.AiCarRepository.AddRange(traffic);
        // Starts at two because the tutorial was the first race.
        for (var race = 2; race <= 5; race++) Race();
        ClaimMissions();
        Upgrade();
        BuyCoins();
    }

    private void TakeLesson()
    {
        // The pattern is also false while there is no race interface yet, so waiting may begin
        // before the scene is loaded.
        WaitUntil(() => RaceUi is { TutorialPanel.Shown: true });
        for (var lesson = 0; lesson < 2; lesson++)
        {
            Wait(0.5f);
            Press(Key.Enter);
        }

        services.Host.Hold(Key.Up, true);
        WaitUntil(() => RaceUi.TutorialSinglePanel.Shown);
        // A held key stays down until it is released here, and would otherwise still accelerate in
        // the next scene.
        services.Host.Hold(Key.Up, false);
        Wait(3);
        GoHome(Key.Enter);
    }

    /// <summary>Drives until the second crash, and declines to continue.</summary>
    private void Race()
    {
        // Enter leads from screen to screen until the race loads. The loop also ends when the
        // garage is gone.
        while (IngarageUI.Instance is { } ui && ui.GarageScreen != GarageScreen.Loading)
        {
            // Newcomers are also shown the way to the dealer and to rewards.
            if (ui.GarageScreen == GarageScreen.Main) Focus.Set(ui.BottomPanel.NextButton);
            Press(Key.Enter);
            Wait(0.8f);
        }

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        services.Host.Hold(Key.Up, true);
        // Waits for the cancel button as well as the panel, since Escape is meant to decline the
        // offer.
        WaitUntil(() => RaceUi.RewardPanel is { Shown: true, CancelButton.Shown: true });
        services.Host.Hold(Key.Up, false);
        Press(Key.Escape);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.PostFinished });
        Wait(6);
        // A new level shows its panel first, and it takes an Enter before the way home is open.
        if (RaceUi.LevelUpPanel.Shown) Press(Key.Enter);
        Wait(3);
        GoHome(Key.Escape);
    }

    private void GoHome(Key key)
    {
        Press(key);
        // The garage is ready only with both a car and the player's data. The scene alone isn't
        // enough for the clicks that follow.
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null } && OnlineServicePF.IsWelcomeDataReceived);
        Wait(2);
        if (IngarageUI.Instance!.LevelUpPanel.Shown) Press(Key.Enter);
        Wait(3);
    }

    /// <summary>Claims the rewards in the mission window, which is open for new players and closes after the last one.</summary>
    private void ClaimMissions()
    {
        // Looks up the next reward in each pass, and ends when the panel is closed or has no
        // reward to show.
        while (IngarageUI.Instance!.MissionPanel is { Closed: false, WayToReward: { } way })
        {
            Click(way);
            Wait(6);
        }
    }

    private void Upgrade()
    {
        var panel = IngarageUI.Instance!.CustomizationPanel;
        Click(panel.UpgradeTabButton);
        Wait(0.5f);
        Click(panel.UpgradePanel.UpgradeItems[0].Button);
        Wait(6);
    }

    private void BuyCoins()
    {
        var ui = IngarageUI.Instance!;
        Click(ui.TopPanel.MoreGold);
        Wait(1);
        Press(Key.Enter);
        Wait(1);
        Click(PracticeShop.Instance.Window!.BuyButton);
        // The coins arrive some time after the click, so the windows are closed only once the
        // balance shows them.
        WaitUntil(() => OnlineServicePF.Coins > 10_000);
        Wait(2);
        Press(Key.Escape);
        Wait(1);
        Press(Key.Escape);
        Wait(1);
    }

    /// <summary>
    /// Turns seconds into frames at 60 a second: 0.5 gives 30. A fraction of a frame is dropped.
    /// </summary>
    private void Wait(float seconds) => services.Host.Step((int)(seconds * 60));

    private void WaitUntil(Func<bool> condition)
    {
        // Throws instead of going on, since the later steps would press keys on the wrong screen.
        if (!services.Host.StepUntil(condition, MostFrames)) throw new TimeoutException("The evening doesn't go on.");
    }

    private void Press(Key key) => services.Host.Press(key);

    private void Click(Element element) => services.Host.Click(element);
}
