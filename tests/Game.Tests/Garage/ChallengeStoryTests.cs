using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Tests.Catalogues;

namespace Duneshift.Game.Tests.Garage;

/// <summary>From the garage into a challenge and back, played with keys against real services.</summary>
public sealed class ChallengeStoryTests : GarageStory
{
    private static GameManager Race => GameManager.Instance!;

    private static ChallengeResultPanel Result => IngameUI.Instance!.ChallengeResultPanel;

    [Fact]
    public void A_level_is_lost_tried_again_won_and_still_done_after_the_next_start()
    {
        OpenLadder();
        Assert.Equal(0, LevelsDone());
        GameManager.MapName = "Map3";
        Press(Key.Enter);
        var road = MapRepository.Instance.GetMapInfo("Map1")!.GetRoadName(GuiLocalize.CaseType.AllUpper);
        Assert.Contains(Ui.SinglePlayerLoadingPanel.Children.OfType<Label>(), label => label.Text == road);
        var bar = Ui.SinglePlayerLoadingPanel.LoadingProgress;
        var filled = 0f;
        WaitUntil(() =>
        {
            if (bar.Alive) filled = bar.Value;
            return !bar.Alive;
        });
        // On a busy machine the last files arrive together.
        Assert.InRange(filled, 0.1f, 0.9f);
        WaitForRace(level: 0);
        Race.FinishGame();
        WaitUntil(() => Result.Shown);
        // Who still presses for nitro sees the result first.
        Press(Key.PadSouth);
        WaitForResult();
        // The answer for an earlier race may arrive only now.
        OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 900, win = 1 });
        Wait(1);
        Assert.Equal(EnRaceState.PostFinished, Race.RaceState);
        Assert.Equal(Localization.Localize("ID_Retry", GuiLocalize.CaseType.AllUpper), Result.RetryButton.Text);

        Result.RetryButton.Click();
        WaitForRace(level: 0);
        var before = OnlineServicePF.Coins;
        Hold(Key.Up, true);
        WaitForResult();
        Hold(Key.Up, false);
        Assert.Equal(Localization.Localize("ID_Next", GuiLocalize.CaseType.AllUpper), Result.RetryButton.Text);
        Assert.Equal(1, OnlineServicePF.ChallengeModeLevel);
        Assert.True(Result.CashText.Value >= OnlineServicePF.m_TitleChallengeRewards[0].Amount);
        Assert.Equal(before + Result.CashText.Value, OnlineServicePF.Coins);

        Result.RetryButton.Click();
        WaitForRace(level: 1);
        Assert.Equal(0, Errors);

        Services.StartGame();
        OpenLadder();
        Assert.Equal(1, LevelsDone());
    }

    [Fact]
    public void A_level_that_is_won_without_a_connection_leads_on_at_once_and_pays_later()
    {
        OpenLadder();
        Press(Key.Enter);
        WaitForRace(level: 0);
        var before = OnlineServicePF.Coins;
        Services.Reachable = false;
        Hold(Key.Up, true);
        WaitForResult();
        Hold(Key.Up, false);
        Assert.Equal(
            (Localization.Localize("ID_LevelCompleted", GuiLocalize.CaseType.AllUpper).Fill(1), true, false),
            (Result.ResultText.Text, Result.RetryButton.Usable, Result.EarningsRect.Shown));
        Services.Reachable = true;
        WaitUntil(() => Result.EarningsRect.Shown);
        Assert.Equal((1, before + Result.CashText.Value), (OnlineServicePF.ChallengeModeLevel, OnlineServicePF.Coins));
        Result.RetryButton.Click();
        WaitForRace(level: 1);
    }

    [Fact]
    public void A_level_won_without_a_connection_is_done_and_the_next_one_follows_however_often_it_is_asked_for()
    {
        OpenLadder();
        Press(Key.Enter);
        WaitForRace(level: 0);
        Services.Reachable = false;
        Hold(Key.Up, true);
        WaitForResult();
        Hold(Key.Up, false);
        OnlineServicePF.Fuel.UpdateFuelLocally(0);
        for (var i = 0; i < 2; i++)
        {
            Click(Result.RetryButton);
            Wait(0.5f);
            Assert.True(IngameUI.Instance!.GasWarningPanel.Shown);
            Press(Key.Escape);
        }

        Click(Result.RetryButton);
        Wait(0.5f);
        Click(IngameUI.Instance!.GasWarningPanel.RaceOnButton);
        WaitForRace(level: 1);

        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        Ui.ChallengeModePanel.UpdatePanel(true);
        Assert.Equal((1, 0), (LevelsDone(), OnlineServicePF.ChallengeModeLevel));
        Services.Reachable = true;
        WaitUntil(() => OnlineServicePF.ChallengeModeLevel == 1);
        Ui.ChallengeModePanel.UpdatePanel(true);
        Assert.Equal(1, LevelsDone());
    }

    [Fact]
    public void What_a_level_pays_beside_coins_is_named_on_its_result()
    {
        const int level = 39;
        Services.LogIn();
        for (var won = 0; won < level; won++)
        {
            // Long enough for the way and the prize, or the services count no more wins.
            Services.Time.Pass(TimeSpan.FromMinutes(3));
            OnlineServicePF.UpdateScore(new UpdateScoreParams { Kind = RaceKind.Challenge, vehicleIndex = 1, distance = 5000, overtakes = 45, win = 1 });
            Wait(0.2f);
        }

        OpenLadder();
        Deliveries.WaitUntil(Services.Host, () => MapRepository.Instance.GetMapInfo(GameManager.CurrentChallengeModeLevel.MapId)!.Ready);
        Press(Key.Enter);
        WaitForRace(level);
        while (Race.Course.Obstacles is [var obstacle, ..]) Race.Course.Remove(obstacle);
        Hold(Key.Up, true);
        // The longest of these takes more than two minutes.
        Services.Host.StepUntil(() => Race.RaceState != EnRaceState.Running, 10_000);
        WaitForResult();
        Assert.Equal((true, "Emberjack"), (Result.Goods.Shown, Result.Goods.Amount.Text));
        Assert.Equal((0, 0), (Result.Overtakes.Amount.Value, Result.CashText.Value));

        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => IngarageUI.Instance is { CarEntrance.Shown: true });
        Assert.Equal("Emberjack", GarageManager.Instance!.CurrentCar?.Object.Name);
    }

    [Fact]
    public void The_ladder_tells_how_far_the_road_of_the_next_level_has_come_and_fetches_it_again_after_a_break()
    {
        PackStore.BytesPerSecond = 1;
        OpenLadder();
        OnlineServicePF.ChallengeModeLevel = Array.FindIndex(
            [.. GameManager.ChallengeModeLevelsData.Levels], level => !MapRepository.Instance.IsMapReady(level.MapId));
        Ui.ChallengeModePanel.Refresh();
        Assert.Equal((true, false), (Ui.DownloadingPanel.Shown, Ui.BottomPanel.NextButton.Shown));
        MapRepository.Instance.Cancel(GameManager.CurrentChallengeModeLevel.MapId);
        WaitUntil(() => Ui.BottomPanel.NextButton.Shown);
        Assert.False(Ui.DownloadingPanel.Shown);
        Click(Ui.BottomPanel.NextButton);
        Assert.Equal((true, false), (Ui.DownloadingPanel.Shown, Ui.BottomPanel.NextButton.Shown));
    }

    private static int LevelsDone() => Ui.ChallengeModePanel.Ladder.Content.Children.Count(step => step is LadderStep { Place: < 0 });

    private void OpenLadder()
    {
        Services.LogIn();
        VehicleRepository.Instance.AiCarRepository.Clear();
        Registry.TutorialShown = true;
        GarageScene.Register();
        RaceScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        Wait(1);
        Press(Key.Enter);
        Wait(0.5f);
        while (RaceContext.Kind != RaceKind.Challenge) Press(Key.Right);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal((GarageScreen.ChallengeMode, true), (Ui.GarageScreen, Ui.ChallengeModePanel.Shown));
    }

    private void WaitForRace(int level)
    {
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Assert.Equal((true, level), (GameManager.IsChallenge, GameManager.CurrentChallengeModeLevelIndex));
        // The first picture of the race shows its goal already.
        var goal = IngameUI.Instance!.HUDPanel.ChallengeHUD;
        Assert.Equal((true, (long)MathF.Round(Race.TimeRemaining * 10)), (goal.CheckpointText.Text.Length > 0, goal.CheckpointTimeText.Value));
    }

    private void WaitForResult()
    {
        WaitUntil(() =>
        {
            // There may be an offer to multiply the reward for a video.
            if (IngameUI.Instance!.MultiplierPanel.Shown) IngameUI.Instance.MultiplierPanel.OnClosePressed();
            return Result.Shown;
        });
        Wait(3);
    }
}
