/*
 * Follows race results, stakes and rewards from the client to the hosted services and back, mostly
 * by comparing balances with the 500 coins of a new account. Requests are made through the static
 * OnlineServicePF and answered only while the host steps. Tests break the path with Reachable,
 * where requests don't arrive, or LosesAnswers, where the services act but the game isn't told.
 * StartGame begins a new run of the game, so what is still known after it was stored or comes from
 * the services. Step counts written as n * 60 are n seconds of frames.
 */
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Backend;

public sealed class RaceResultTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case and disposes it afterwards, so no account or
    /// balance passes from one case to the next.
    /// </summary>
    private readonly RunningServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_race_is_announced_and_paid()
    {
        m_Services.LogIn();
        OnlineServicePF.StartRace(new StartRaceArguments());
        m_Services.Host.Step(2);
        // A new account has 20 units of fuel, and starting a race takes one.
        Assert.Equal(19, OnlineServicePF.Fuel.CurrentFuel);
        Assert.NotEqual(0, OnlineServicePF.Fuel.StartRaceTime);

        UpdateScoreResult? result = null;
        OnlineServicePF.UpdateScore(Race(), answer => result = answer);
        // The answer may not come within the call itself, only with the frames that follow.
        Assert.Null(result);
        m_Services.Host.Step(2);

        Assert.Equal((300, 800), (result!.playerBaseCoins, result.balance));
        Assert.Equal(RaceKind.Endless, result.Kind);
        Assert.Equal(800, OnlineServicePF.Coins);
        Assert.Equal(20, OnlineServicePF.CareerOvertakeCount);
        Assert.Same(result, OnlineServicePF.LastUpdateScoreResult);
    }

    [Fact]
    public void A_result_without_connection_is_paid_later_even_after_a_restart()
    {
        m_Services.LogIn();
        m_Services.Reachable = false;
        OnlineServicePF.UpdateScore(Race());
        m_Services.Host.Step(2);

        // The first result is still unsent when the game ends, so only what was stored can bring
        // it back. The second one joins it before the new run has logged in.
        m_Services.StartGame();
        var earned = 0;
        OnlineServicePF.UpdateScore(Race(), result => earned = result.balanceChange);
        m_Services.Host.Step(2);
        m_Services.Reachable = true;
        m_Services.LogIn();

        // 500 + 2 * 300 = 1100, while earned holds only the 300 of the second result, as the
        // callback belongs to that one alone.
        Assert.Equal(1100, OnlineServicePF.Coins);
        Assert.Equal(300, earned);
        m_Services.StartGame();
        m_Services.LogIn();
        Assert.Equal(1100, OnlineServicePF.Coins);
    }

    [Fact]
    public void What_was_earned_while_a_server_was_down_is_paid_there_and_not_at_home()
    {
        var server = new Uri("https://cellar:5080/");
        m_Services.Reachable = false;
        Network.Server = server;
        // The result is made while Network.Server names the other server, and has to stay bound to
        // that address when the game later starts with a different one.
        OnlineServicePF.UpdateScore(Race());
        m_Services.Host.Step(2);

        m_Services.Reachable = true;
        // Home comes first on purpose of the check: a result sent to whichever server answers next
        // would raise its 500 to 800. Only the second round, at the server itself, may show 500 +
        // 300.
        foreach (var (address, coins) in new[] { (null, 500), (server, 800) })
        {
            m_Services.StartGame();
            Network.Server = address;
            m_Services.LogIn();
            m_Services.Host.Step(2);
            Assert.Equal(coins, OnlineServicePF.Coins);
        }
    }

    /// <summary>It crept to the server, or a proxy or a hotel's network answered in the server's place.</summary>
    [Theory]
    [InlineData(408, "")]
    [InlineData(403, "<html>Blocked</html>")]
    [InlineData(200, "\n<html>Welcome to our hotel</html>")]
    public void A_result_that_the_server_never_saw_is_sent_again(int status, string answer)
    {
        var isLost = true;
        BackendClient.Connect((session, function, json) =>
        {
            // Only the first result is caught, and it isn't passed to Hosted, so the services
            // really know nothing of it. Logins and the second attempt go through.
            if (function == "updateScore" && isLost)
            {
                isLost = false;
                return (status, answer);
            }

            var reply = m_Services.Hosted.Call(session, function, json);
            return (reply.Status, reply.Json);
        }, onOwnThread: false);
        m_Services.LogIn();
        OnlineServicePF.UpdateScore(Race());
        // Five seconds leave time for the second attempt. The bad answer must count as not
        // delivered, even with status 200, or the 300 coins would be lost.
        m_Services.Host.Step(5 * 60);
        Assert.Equal(800, OnlineServicePF.Coins);
    }

    [Fact]
    public void A_duel_that_waits_for_the_opponents_result_is_paid_to_its_driver_though_another_account_was_opened()
    {
        m_Services.LogIn();
        // The own secret is read now because the loop below overwrites m_Services.Secret.
        var (own, opponent) = (m_Services.Secret, new OtherPlayer(m_Services));
        OnlineServicePF.StartRace(new StartRaceArguments());
        // Both drivers have started a race before beginDuel joins them. The opponent never sends a
        // result, so the duel can't be settled when the own result arrives.
        opponent.Ask("startRace");
        m_Services.Host.Step(2);
        m_Services.Hosted.CallAsServer("beginDuel", $$"""{"First": "{{OnlineServicePF.PlayFabId}}", "Second": "{{opponent.Id}}"}""");
        m_Services.Host.Step(60 * 60);
        OnlineServicePF.UpdateScore(new UpdateScoreParams
        {
            startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, distance = 2000, overtakes = 5, opponentScore = 0,
        });
        m_Services.Host.Step(2);
        // The other account is opened first and must stay at 500, though the result was sent from
        // this very game. The own account then gets 15 seconds to reach 540.
        foreach (var (secret, coins) in new[] { ("the secret of another account", 500), (own, 540) })
        {
            m_Services.Secret = secret;
            m_Services.LogIn();
            m_Services.Host.Step(15 * 60);
            Assert.Equal(coins, OnlineServicePF.Coins);
        }
    }

    [Fact]
    public void Without_a_connection_the_player_keeps_the_level_that_the_last_race_brought()
    {
        m_Services.LogIn();
        for (var race = 0; race < 5; race++)
        {
            OnlineServicePF.UpdateScore(Race());
            m_Services.Host.Step(2);
        }

        var level = OnlineServicePF.MyLevel;
        // Without this the last comparison would prove nothing, since a game that forgot
        // everything could also be at level 1.
        Assert.True(level > 1);
        m_Services.StartGame();
        // No login follows the restart, so the level can come only from what the game itself has
        // stored.
        OnlineServicePF.RecallCareer();
        Assert.Equal(level, OnlineServicePF.MyLevel);
    }

    [Fact]
    public void A_result_whose_answer_got_lost_is_not_paid_twice()
    {
        m_Services.LogIn();
        m_Services.LosesAnswers = true;
        OnlineServicePF.UpdateScore(Race());
        m_Services.Host.Step(2);
        // The services have already paid, but the game doesn't know and still shows the old
        // balance.
        Assert.Equal(500, OnlineServicePF.Coins);

        m_Services.LosesAnswers = false;
        m_Services.StartGame();
        m_Services.LogIn();

        // The result went out twice and was paid once: 500 + 300 = 800, where a second payment
        // would give 1100.
        Assert.Equal(800, OnlineServicePF.Coins);
        Assert.Equal(2, m_Services.Requests.Count(request => request == "updateScore"));
    }

    [Fact]
    public void Results_go_out_when_the_connection_is_back_without_a_new_login()
    {
        m_Services.LogIn();
        m_Services.Reachable = false;
        for (var i = 0; i < 3; i++) OnlineServicePF.UpdateScore(Race());
        m_Services.Host.Step(20 * 60);
        Assert.Equal(500, OnlineServicePF.Coins);

        m_Services.Reachable = true;
        m_Services.Host.Step(5 * 60);

        // 500 + 3 * 300 = 1400. All three waiting results arrive, and the single login shows that
        // the retries reuse the session.
        Assert.Equal(1400, OnlineServicePF.Coins);
        Assert.Single(m_Services.Requests, "loginWithCustomId");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stake_that_was_left_is_out_of_the_balance_whatever_happens_to_the_answer(bool endsGame)
    {
        var lost = new List<int>();
        m_Services.LogIn();
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true });
        m_Services.Host.Step(60 * 60);
        if (endsGame)
        {
            m_Services.StartGame();
            // Subscribed after the restart and before the login, because the loss is reported in
            // the course of logging in.
            OnlineServicePF.StakeLost += lost.Add;
            m_Services.LogIn();
        }
        else
        {
            m_Services.LosesAnswers = true;
            OnlineServicePF.ResolveLastBet();
            m_Services.Host.Step(2);
            m_Services.LosesAnswers = false;
        }

        m_Services.Host.Step(5 * 60);
        // 500 less the stake of 100. Where the answer was lost, settling the stake again must not
        // take a second 100.
        Assert.Equal(400, OnlineServicePF.Coins);
        Assert.Empty(Registry.OpenStakes);
        // Only the restarted game has a subscriber, so the other case expects an empty list.
        Assert.Equal(endsGame ? [100] : [], lost);
    }

    [Fact]
    public void A_stake_that_was_left_is_told_of_though_another_account_was_opened_first()
    {
        var lost = new List<int>();
        m_Services.LogIn();
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true });
        m_Services.Host.Step(60);
        var own = m_Services.Secret;
        foreach (var secret in new[] { "the secret of another account", own })
        {
            // In the second round this shows that the other account wasn't told of a loss that
            // isn't its own.
            Assert.Empty(lost);
            m_Services.StartGame();
            // Each run subscribes anew. Had the handler of the first run survived StartGame, both
            // would add to the list and it would end with 100 twice.
            OnlineServicePF.StakeLost += lost.Add;
            m_Services.Secret = secret;
            m_Services.LogIn();
            m_Services.Host.Step(5 * 60);
        }

        Assert.Equal([100], lost);
    }

    [Fact]
    public void A_late_answer_does_not_turn_the_balance_back()
    {
        m_Services.LogIn();
        WatchVideo();
        m_Services.LosesAnswers = true;
        OnlineServicePF.UpdateScore(Race());
        m_Services.Host.Step(2);
        m_Services.LosesAnswers = false;
        // The multiplier is claimed while the game still waits for the answer to the result, so
        // the two answers can overlap.
        OnlineServicePF.InformCloudWatchRewardedAd(RewardType.RaceMultiplier, 1200);

        m_Services.Host.Step(5 * 60);

        Assert.Equal(2, m_Services.Requests.Count(request => request == "updateScore"));
        // 500 + 300 + 1200 = 2000. The answer to the repeated result may neither pay again nor put
        // back a balance that lacks the 1200.
        Assert.Equal(2000, OnlineServicePF.Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Winning_a_challenge_brings_its_reward_once(bool losesAnswer)
    {
        m_Services.LogIn();
        // The eighth level pays fuel, the fifth diamonds.
        for (var level = 1; level <= 5; level++)
        {
            var race = Race();
            // Makes the race count for the challenge; each round must raise the level by exactly
            // one.
            race.spMode = 1;
            // Only the answer that carries the diamonds is lost, so the reward has to come through
            // the repeated request.
            m_Services.LosesAnswers = losesAnswer && level == 5;
            OnlineServicePF.UpdateScore(race);
            m_Services.Host.Step(2);
            m_Services.LosesAnswers = false;
            if (losesAnswer) m_Services.Host.Step(5 * 60);
            Assert.Equal(level, OnlineServicePF.LastUpdateScoreResult.newChallengeLevel);
        }

        // These are the amounts the game arrived at by itself. Fetching the inventory replaces
        // them with those of the services, and a reward added twice or not at all on one side
        // would show as a difference.
        var (coins, diamonds) = (OnlineServicePF.Coins, OnlineServicePF.Diamonds);
        OnlineServicePF.GetUserInventory();
        m_Services.Host.Step(2);
        Assert.Equal((OnlineServicePF.Coins, OnlineServicePF.Diamonds), (coins, diamonds));
        Assert.True(diamonds > 20);
    }

    [Fact]
    public void A_won_challenge_can_be_multiplied_together_with_its_reward()
    {
        m_Services.LogIn();
        var race = Race();
        race.spMode = 1;
        OnlineServicePF.UpdateScore(race);
        m_Services.Host.Step(2);
        // balanceChange already contains the challenge's reward, so doubling it covers both. With
        // an example of 400 earned, 800 more are added, three times the amount in all.
        var (coins, earned) = (OnlineServicePF.Coins, OnlineServicePF.LastUpdateScoreResult.balanceChange);
        WatchVideo();
        OnlineServicePF.InformCloudWatchRewardedAd(RewardType.RaceMultiplier, earned * 2);
        m_Services.Host.Step(2);
        Assert.Equal(coins + earned * 2, OnlineServicePF.Coins);
    }

    [Fact]
    public void A_gift_that_comes_in_the_middle_of_a_race_leaves_it_its_start()
    {
        m_Services.LogIn();
        OnlineServicePF.StartRace(new StartRaceArguments());
        m_Services.Host.Step(2);
        // Taken once the start has been answered. The answer to the gift must not replace it,
        // since a result is sent with this time.
        var start = OnlineServicePF.Fuel.StartRaceTime;
        OnlineServicePF.ClaimLandingDailyReward(gift => Assert.Equal(1, gift!.Claimed));
        m_Services.Host.Step(2);
        Assert.Equal(start, OnlineServicePF.Fuel.StartRaceTime);
    }

    [Fact]
    public void A_stake_is_won_although_the_answer_to_the_races_start_got_lost()
    {
        m_Services.LogIn();
        m_Services.LosesAnswers = true;
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true });
        m_Services.Host.Step(2);
        m_Services.LosesAnswers = false;
        // Gives the game a minute to learn of the start after all, because the result below needs
        // its StartRaceTime.
        m_Services.Host.Step(60 * 60);
        OnlineServicePF.UpdateScore(new UpdateScoreParams
        {
            startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, distance = 2000, opponentScore = 0,
        });
        m_Services.Host.Step(2);
        // The stake takes 500 down to 400, and the won race brings 280.
        Assert.Equal(680, OnlineServicePF.Coins);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Neither_a_purchase_nor_the_next_race_loses_a_stake_whose_result_is_on_its_way(bool buys)
    {
        m_Services.LogIn();
        OnlineServicePF.StartRace(new StartRaceArguments { Bet = true });
        m_Services.Host.Step(60 * 60);
        m_Services.Reachable = false;
        OnlineServicePF.UpdateScore(new UpdateScoreParams
        {
            startTime = OnlineServicePF.Fuel.StartRaceTime, vehicleIndex = 1, distance = 2000, opponentScore = 0,
        });
        m_Services.Host.Step(60);
        m_Services.Reachable = true;
        // Either request is made while the result may still be waiting for its next attempt. It
        // must not make the services treat the stake as abandoned, which would leave 400 instead
        // of 680.
        if (buys) OnlineServicePF.BuyItem("G6", 5000, 0, OnlineServicePF.BuyItemPaymentType.Currency);
        else OnlineServicePF.StartRace(new StartRaceArguments());
        m_Services.Host.Step(5 * 60);
        Assert.Equal(680, OnlineServicePF.Coins);
    }

    [Fact]
    public void A_new_level_is_seen_to_fill_the_tank()
    {
        m_Services.LogIn();
        // The first race takes the tank from 20 to 19 and brings no level, so it stays there. The
        // second takes it to 18, and its new level fills it to 20.
        foreach (var fuel in new[] { 19, 20 })
        {
            OnlineServicePF.StartRace(new StartRaceArguments());
            m_Services.Host.Step(2);
            var race = Race();
            // Too short for a new level by itself.
            (race.startTime, race.distance) = (OnlineServicePF.Fuel.StartRaceTime, 1000);
            OnlineServicePF.UpdateScore(race);
            m_Services.Host.Step(2);
            Assert.Equal(fuel, OnlineServicePF.Fuel.CurrentFuel);
        }
    }

    /// <summary>
    /// Lets six seconds pass between the beginning of a video and the claim for it, without showing
    /// one. It has to run before InformCloudWatchRewardedAd.
    /// </summary>
    private void WatchVideo()
    {
        OnlineServicePF.BeginRewardedAd();
        m_Services.Host.Step(6 * 60);
    }

    /// <summary>
    /// Every call gives a new object, so tests can change theirs freely. The score of 300 is paid
    /// as 300 coins, which the expected balances build on.
    /// </summary>
    private static UpdateScoreParams Race() =>
        new() { score = 300, vehicleIndex = 1, distance = 3000, overtakes = 20, maxSpeedKmh = 150 };
}
