using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Tests.Garage;

/// <summary>What players are asked when they come home.</summary>
public sealed class PromptTests : DealerStory
{
    [Fact]
    public void A_rating_is_asked_for_again_only_after_more_coins()
    {
        OpenGarage();
        SetCoins(4999);
        ComeBack();
        Assert.False(Ui.ReviewPanel.Shown);
        SetCoins(5000);
        ComeBack();
        Assert.True(Ui.ReviewPanel.Shown);
        Click(Ui.ReviewPanel.Stars[3]);
        Wait(0.5f);
        Assert.False(Ui.ReviewPanel.Shown);
        SetCoins(9999);
        ComeBack();
        Assert.False(Ui.ReviewPanel.Shown);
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

    [Fact]
    public void Who_lost_a_race_hears_once_how_a_stake_comes_back()
    {
        OpenGarage();
        Registry.MultiPlayedCount = 1;
        ComeBack();
        Assert.True(Ui.ApprovePanel.IsOpen);
        ComeBack();
        Assert.False(Ui.ApprovePanel.IsOpen);
    }

    private static void SetCoins(int coins) => OnlineServicePF.SetCurrency(Currency.Coins, coins);

    private void ComeBack()
    {
        Wait(0.5f);
        SceneLoader.Load(GarageScene.Name);
        WaitUntil(() => CurrentCar != null);
        Wait(3);
    }
}
