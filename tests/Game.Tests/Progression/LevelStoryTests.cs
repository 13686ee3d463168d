using Duneshift.Engine.Controls;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Tests.Backend;
using Duneshift.Game.Tests.Garage;

namespace Duneshift.Game.Tests.Progression;

/// <summary>New levels in the real garage with real services.</summary>
public sealed class LevelStoryTests : GarageStory
{
    private static LevelUpPanel Panel => Ui.LevelUpPanel;

    private static (int Coins, int Diamonds) Balances => (Ui.TopPanel.UserGold.Value, Ui.TopPanel.UserDiamond.Value);

    [Theory]
    [InlineData(Key.Enter, false)]
    [InlineData(Key.Escape, false)]
    [InlineData(Key.Enter, true)]
    public void Three_levels_pass_one_after_the_other_and_pay_their_sum_once(Key key, bool losesAnswer)
    {
        ComeHome();
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        WaitUntil(() => Panel.Shown);
        var levels = new SortedSet<int>();
        WaitUntil(() => levels.Add(Panel.Level) && Panel.Level == 4);
        Assert.Equal([1, 2, 3, 4], levels);
        Assert.Equal((430, 10), Panel.Reward);

        var (coins, diamonds) = Balances;
        Services.LosesAnswers = losesAnswer;
        Press(key);
        Press(key);
        Services.LosesAnswers = false;
        Wait(3);
        if (losesAnswer)
        {
            // No coins fly before the services have confirmed the claim. The levels are shown again on the next visit.
            Assert.Equal((false, (coins, diamonds)), (Panel.Shown, Balances));
            ComeHome();
        }

        Assert.Equal((false, (coins + 430, diamonds + 10)), (Panel.Shown, Balances));
        Assert.Equal(4, OnlineServicePF.LastClaimedLevel);
    }

    [Fact]
    public void Levels_wait_until_the_player_pauses_so_that_no_press_hits_them_by_mistake()
    {
        ComeHome();
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        for (var i = 0; i < 5; i++)
        {
            Press(Key.A);
            Wait(1);
            Assert.False(Panel.Shown);
        }

        // The player turns the car.
        var place = Hands.MiddleOf(Ui);
        Services.Host.Point(InputKind.PointerDown, place);
        Wait(3);
        Assert.False(Panel.Shown);
        Services.Host.Point(InputKind.PointerUp, place);
        WaitUntil(() => Panel.Shown);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void A_press_meant_for_the_room_doesnt_claim_levels_that_have_just_opened_over_it(Key key)
    {
        ComeHome();
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        WaitUntil(() => Panel.Shown);
        Press(key);
        Wait(1);
        Assert.True(Panel.Shown);
        // The balances above it lead nowhere meanwhile.
        Press(Key.Up);
        Press(key);
        WaitUntil(() => !Panel.Shown);
        // Nor does a second press lead on.
        Press(key);
        Assert.Equal(GarageScreen.Main, Ui.GarageScreen);
    }

    [Fact]
    public void Levels_that_another_device_has_claimed_are_celebrated_no_more()
    {
        ComeHome();
        var device = new OtherPlayer(Services, secret: Services.Secret);
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        WaitUntil(() => Panel.Shown);
        Wait(5);
        Assert.True(Panel.Shown);
        device.Ask("claimLevel2", new { Claim = 1 });
        WaitUntil(() => !Panel.Shown);
        Assert.Equal(OnlineServicePF.MyLevel, OnlineServicePF.LastClaimedLevel);
    }

    [Fact]
    public void Levels_that_are_told_late_open_over_nothing_else()
    {
        ComeHome();
        OnlineServicePF.UpdateScore(
            new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
        Services.Meanwhile = request =>
        {
            if (request == "claimLevel2") Ui.ChangeScreen(GarageScreen.Settings, ScreenTransition.Modal);
        };
        WaitUntil(() => Ui.SettingsPanel.Shown);
        Wait(0.5f);
        Assert.False(Panel.Shown);
        Services.Meanwhile = null;
        Press(Key.Escape);
        WaitUntil(() => Panel.Shown);
    }
}
