using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;

namespace Duneshift.Game.Tests.Garage;

/// <summary>Questions to the player in the garage.</summary>
public sealed class PromptTests : DealerStory
{
    [Fact]
    public void A_rating_is_asked_for_again_only_after_more_coins_and_until_there_is_one()
    {
        OpenGarage();
        ComeBack(coins: 4999, isAsked: false);
        ComeBack(coins: 5000, isAsked: true);
        Press(Duneshift.Engine.Controls.Key.Escape);
        ComeBack(coins: 9999, isAsked: false);
        ComeBack(coins: 10_000, isAsked: true);
        Click(Ui.ReviewPanel.Stars[3]);
        ComeBack(coins: 90_000, isAsked: false);

        void ComeBack(int coins, bool isAsked)
        {
            OnlineServicePF.SetCurrency(Currency.Coins, coins);
            this.ComeBack();
            Assert.Equal(isAsked, Ui.ReviewPanel.Shown);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_question_opens_between_two_presses_on_the_car_but_after_a_rest_or_on_the_next_visit_to_the_first_screen(bool isRest)
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Coins, 5000);
        ComeBack(rest: 0.5f);
        Click(Ui.CustomizationPanel.PaintTabButton);
        Wait(5);
        Assert.False(Ui.ReviewPanel.Shown);
        if (!isRest)
        {
            Click(Ui.BottomPanel.NextButton);
            Wait(2);
            Press(Duneshift.Engine.Controls.Key.Escape);
        }

        Wait(isRest ? 6 : 3);
        Assert.True(Ui.ReviewPanel.Shown);
    }

    [Fact]
    public void No_question_covers_the_car_with_which_a_player_comes_from_the_dealers()
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Coins, 5000);
        ComeBack(rest: 0.5f);
        OpenDealer();
        Press(Duneshift.Engine.Controls.Key.Escape);
        Wait(5);
        Assert.Equal((GarageScreen.Main, false), (Ui.GarageScreen, Ui.ReviewPanel.Shown));
    }

    [Fact]
    public void A_key_that_closes_a_message_keeps_no_question_away()
    {
        OpenGarage();
        OnlineServicePF.SetCurrency(Currency.Coins, 5000);
        ComeBack(rest: 0.5f);
        Ui.ShowMessage("News", "Something has happened.");
        Wait(1);
        Assert.True(Ui.ApprovePanel.IsOpen);
        Press(Duneshift.Engine.Controls.Key.Enter);
        Assert.False(Ui.ApprovePanel.IsOpen);
        WaitUntil(() => Ui.ReviewPanel.Shown);
    }

    [Theory]
    [InlineData(TutorialStep.LevelUp)]
    [InlineData(TutorialStep.NicknameAsk)]
    public void Newcomers_are_asked_for_a_name_after_their_last_lesson(TutorialStep step)
    {
        OpenGarage();
        Registry.TutorialStep = step;
        Wait(1);
        Assert.True(Ui.NicknamePanel.Shown);
        while (Ui.NicknamePanel.Shown) Press(Duneshift.Engine.Controls.Key.Escape);
        Wait(1);
        Assert.Equal(("Player", TutorialStep.Completed), (OnlineServicePF.DisplayName, Registry.TutorialStep));
    }

    [Theory]
    [InlineData(EnWinner.Opponent, 0, true)]
    [InlineData(EnWinner.Opponent, 3, false)]
    [InlineData(EnWinner.Draw, 0, false)]
    public void Who_lost_a_duel_hears_once_how_a_stake_comes_back_if_it_can(EnWinner winner, int room, bool isTold)
    {
        OpenGarage();
        MultiplayerManager.SelectedRoom = room;
        OnlineServicePF.LastUpdateScoreResult = new UpdateScoreResult { Kind = RaceKind.Duel, Winner = winner };
        ComeBack();
        Assert.Equal(isTold, Ui.ApprovePanel.IsOpen);
        if (isTold) Click(Ui.ApprovePanel.YesButton);
        ComeBack();
        Assert.False(Ui.ApprovePanel.IsOpen);
    }

    private void ComeBack(float rest = 3)
    {
        Wait(0.5f);
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => CurrentCar != null);
        Wait(rest);
    }
}
