using Duneshift.Engine.Controls;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Tests.Garage;

/// <summary>A new player's first minutes, from the first screen on, with keys and real services.</summary>
public sealed class NewPlayerStoryTests : GarageStory
{
    private static IngameUI RaceUi => IngameUI.Instance!;

    [Fact]
    public void A_new_player_learns_to_drive_comes_home_races_and_has_the_same_coins_everywhere()
    {
        var traffic = VehicleRepository.Instance.AiCarRepository.ToArray();
        VehicleRepository.Instance.AiCarRepository.Clear();
        OpenGame();
        Wait(1);
        Press(Key.Enter);
        WaitUntil(() => RaceUi is { TutorialPanel.Shown: true });
        Wait(0.5f);
        Press(Key.Enter);
        Wait(0.5f);
        Press(Key.Enter);
        Hold(Key.Up, true);
        WaitUntil(() => RaceUi.TutorialSinglePanel.Shown);
        Hold(Key.Up, false);
        Wait(3);
        var coins = CheckResult(before: 500);
        Press(Key.Enter);
        coins = CheckHome(coins);
        SettingsManager.Instance.MirrorsOn = false;
        Assert.False(SettingsManager.Instance.MirrorsOn);

        VehicleRepository.Instance.AiCarRepository.AddRange(traffic);
        // For the first drive.
        Press(Key.Enter);
        Wait(1);
        coins += 300;
        // Pressing before the modes are shown has no effect.
        Press(Key.Enter);
        Wait(0.1f);
        for (var presses = 0; presses < 3; presses++)
        {
            Press(Key.Enter);
            Wait(0.8f);
        }

        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Assert.Equal(RaceKind.Endless, RaceContext.Kind);
        Hold(Key.Up, true);
        WaitUntil(() => RaceUi.RewardPanel is { Shown: true, CancelButton.Shown: true });
        Hold(Key.Up, false);
        Press(Key.Escape);
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.PostFinished });
        Wait(6);
        coins = CheckResult(before: coins);
        coins += TakeLevels(RaceUi.LevelUpPanel);
        Press(Key.Escape);
        coins = CheckHome(coins);

        Services.StartGame();
        OpenGame();
        CheckHome(coins);
        Assert.Equal(0, Errors);
    }

    private static void OpenGame()
    {
        StartScenes.Register();
        RaceScene.Register();
        GarageScene.Register();
        SceneLoader.Load(StartScenes.Consent);
    }

    /// <summary>Checks the result, and returns the balance after it.</summary>
    private static int CheckResult(int before)
    {
        var earned = GameManager.Instance!.SessionTotalMoney;
        Assert.True(earned > 0);
        Assert.Equal((before + earned, before + earned), (OnlineServicePF.Coins, RaceUi.Money.UserGold.Value));
        return before + earned;
    }

    /// <summary>Claims new levels, which may be shown in the race or in the garage.</summary>
    private int TakeLevels(LevelUpPanel panel)
    {
        if (!panel.Shown) return 0;
        Press(Key.Enter);
        Wait(3);
        Assert.False(panel.Shown);
        return panel.Reward.Coins;
    }

    private int CheckHome(int coins)
    {
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null } && OnlineServicePF.IsWelcomeDataReceived);
        Wait(1);
        coins += TakeLevels(Ui.LevelUpPanel);
        Assert.Equal((GarageScreen.Main, coins, coins), (Ui.GarageScreen, OnlineServicePF.Coins, Ui.TopPanel.UserGold.Value));
        return coins;
    }
}
