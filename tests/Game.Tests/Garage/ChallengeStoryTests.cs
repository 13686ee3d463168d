using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>From the garage into a challenge and back, played with keys against real services.</summary>
public sealed class ChallengeStoryTests : IDisposable
{
    private readonly RunningServices m_Services = new();
    private readonly int m_ErrorsBefore = Log.Errors;

    private static IngarageUI Ui => IngarageUI.Instance!;

    private static GameManager Race => GameManager.Instance!;

    private static ChallengeResultPanel Result => IngameUI.Instance!.ChallengeResultPanel;

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_level_is_lost_tried_again_won_and_still_done_after_the_next_start()
    {
        OpenLadder();
        Assert.Equal(0, LevelsDone());
        Press(Key.Enter);
        WaitForRace(level: 0);
        Race.FinishGame();
        WaitForResult();
        Assert.Equal(Localization.Localize("ID_Retry", GuiLocalize.CaseType.AllUpper), Result.RetryButton.Text);

        Result.RetryButton.Click();
        WaitForRace(level: 0);
        var before = OnlineServicePF.Coins;
        Hold(Key.Up, true);
        WaitForResult();
        Hold(Key.Up, false);
        Assert.Equal(Localization.Localize("ID_Next", GuiLocalize.CaseType.AllUpper), Result.RetryButton.Text);
        Assert.Equal(1, OnlineServicePF.ChallengeModeLevel);
        Assert.True(Result.CashText.Value >= ChallengeResultPanel.CoinsOf(0));
        Assert.Equal(before + Result.CashText.Value, OnlineServicePF.Coins);

        Result.RetryButton.Click();
        WaitForRace(level: 1);
        Assert.Equal(m_ErrorsBefore, Log.Errors);

        m_Services.StartGame();
        OpenLadder();
        Assert.Equal(1, LevelsDone());
    }

    private static int LevelsDone() => Ui.ChallengeModePanel.Ladder.Content.Children.Count(step => step is LadderStep { Place: < 0 });

    private void OpenLadder()
    {
        m_Services.LogIn();
        VehicleRepository.Instance.AiCarRepository.Clear();
        Registry.TutorialShown = true;
        GarageScene.Register();
        RaceScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });
        Wait(1);
        Press(Key.Enter);
        Wait(0.5f);
        if (Ui.GameModePanel.GameMode != GameMode.Challenge) Press(Key.Right);
        Press(Key.Enter);
        Wait(0.5f);
        Assert.Equal((GarageScreen.ChallengeMode, true), (Ui.GarageScreen, Ui.ChallengeModePanel.Shown));
    }

    private void WaitForRace(int level)
    {
        WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Assert.Equal((true, level), (GameManager.IsChallenge, GameManager.CurrentChallengeModeLevelIndex));
    }

    private void WaitForResult()
    {
        WaitUntil(() =>
        {
            // A won level may offer more for a video.
            if (IngameUI.Instance!.MultiplierPanel.Shown) IngameUI.Instance.MultiplierPanel.OnClosePressed();
            return Result.Shown;
        });
        Wait(3);
    }

    private void Wait(float seconds) => m_Services.Host.Step((int)(seconds * 60));

    private void WaitUntil(Func<bool> condition) => Assert.True(m_Services.Host.StepUntil(condition, 4000));

    private void Press(Key key)
    {
        Hold(key, true);
        Hold(key, false);
    }

    private void Hold(Key key, bool isDown)
    {
        Input.Send(new InputEvent(isDown ? InputKind.KeyDown : InputKind.KeyUp, key));
        m_Services.Host.Step(2);
    }
}
