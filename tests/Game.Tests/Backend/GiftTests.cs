using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Microsoft.Data.Sqlite;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Gifts from real services, whose first answers get lost.</summary>
public sealed class GiftTests : IDisposable
{
    private readonly RunningServices m_Services = new();

    public GiftTests() => m_Services.LogIn();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_friends_gift_is_in_the_balance_and_out_of_the_inbox()
    {
        var friend = new OtherPlayer(m_Services, "Juno");
        OnlineServicePF.SendFriendRequest(friend.Id);
        m_Services.Host.Step(2);
        friend.Ask("handleFriendRequest", new { SourceId = OnlineServicePF.PlayFabId, Accept = 1 });
        friend.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        OnlineServicePF.UpdateInbox();
        m_Services.Host.Step(2);
        var gift = Assert.Single(OnlineServicePF.InboxMessages);
        LoseAnswerOf(() => OnlineServicePF.ClaimGiftFromFriend(gift.Id));
        Assert.Empty(OnlineServicePF.InboxMessages);
        Assert.Equal(500 + OnlineServicePF.FriendGiftAmount, OnlineServicePF.Coins);
    }

    [Fact]
    public void A_friend_is_won_and_gets_one_gift_though_no_answer_came_at_first()
    {
        var friend = new OtherPlayer(m_Services, "Juno");
        friend.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        LoseAnswerOf(() => OnlineServicePF.HandleFriendRequest(friend.Id, acceptFriend: true));
        Assert.Equal(1, OnlineServicePF.FriendCount);
        LoseAnswerOf(() => OnlineServicePF.SendGiftToFriend(friend.Id));
        Assert.Single(friend.Ask("getInbox")!["RGIFTS"]!.AsArray());
        Assert.True(OnlineServicePF.GetSentGiftCountdown(friend.Id) > 0);
    }

    [Fact]
    public void A_free_reward_comes_and_the_next_costs_a_video()
    {
        const MultiStageClaimableRewardType kind = MultiStageClaimableRewardType.Cash;
        var isGranted = false;
        LoseAnswerOf(() => OnlineServicePF.ClaimFreeReward(kind, () => isGranted = true));
        Assert.Equal((true, 900), (isGranted, OnlineServicePF.Coins));
        Assert.IsType<IMultiStageRewardStatus.Rewarded>(OnlineServicePF.FreeRewardsModel.GetStatus(kind));
    }

    [Fact]
    public void Coins_for_videos_have_grown_before_the_player_comes_home_with_a_new_level()
    {
        OnlineServicePF.RefreshGifts();
        m_Services.Host.Step(2);
        var coins = OnlineServicePF.GetGift(GiftType.Cash).Next!.Reward;
        OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 9000, vehicleIndex = 1, distance = 9000, overtakes = 200, maxSpeedKmh = 180 });
        m_Services.Host.Step(5);
        Assert.True(OnlineServicePF.GetGift(GiftType.Cash).Next!.Reward > coins);
    }

    [Fact]
    public void What_another_device_has_claimed_is_offered_no_more()
    {
        const MultiStageClaimableRewardType kind = MultiStageClaimableRewardType.Cash;
        var (device, friend) = (new OtherPlayer(m_Services, secret: m_Services.Secret), new OtherPlayer(m_Services, "Juno"));
        friend.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        device.Ask("handleFriendRequest", new { SourceId = friend.Id, Accept = 1 });
        device.Ask("sendGiftToFriend", new { FriendId = friend.Id });
        device.Ask("claimFreeReward", new { RewardType = (int)kind });

        var refusals = 0;
        OnlineServicePF.ClaimFreeReward(kind, () => Assert.Fail("It was claimed before"), () => refusals++);
        OnlineServicePF.SendGiftToFriend(friend.Id, () => refusals++);
        m_Services.Host.Step(4);
        Assert.Equal((2, 900), (refusals, OnlineServicePF.Coins));
        Assert.IsType<IMultiStageRewardStatus.Rewarded>(OnlineServicePF.FreeRewardsModel.GetStatus(kind));
        Assert.True(OnlineServicePF.GetSentGiftCountdown(friend.Id) > 0);
    }

    [Fact]
    public void What_another_device_has_earned_and_bought_shows_here_soon()
    {
        var device = new OtherPlayer(m_Services, secret: m_Services.Secret);
        device.Ask("claimFreeReward", new { RewardType = (int)MultiStageClaimableRewardType.Cash });
        device.Ask("upgradeVehicle", new { vehicle = "Prius", upgradeType = 0 });
        m_Services.Host.Step(600);
        Assert.Equal((770, 1), (OnlineServicePF.Coins, OnlineServicePF.GetOwnedVehicle("Prius")!.LevelSpeed));
        Assert.IsType<IMultiStageRewardStatus.Rewarded>(OnlineServicePF.FreeRewardsModel.GetStatus(MultiStageClaimableRewardType.Cash));
    }

    [Fact]
    public void A_level_that_was_claimed_without_an_answer_takes_nothing_from_the_next()
    {
        ReachLevel();
        LoseAnswerOf(() => OnlineServicePF.ClaimLevel2(1, (_, _, coins, _) => Assert.Equal(0, coins)));
        var (before, claimed) = (OnlineServicePF.Coins, OnlineServicePF.MyLevel);
        ReachLevel();
        var paid = 0;
        var raced = OnlineServicePF.Coins;
        OnlineServicePF.ClaimLevel2(1, (from, _, coins, _) => paid = from == claimed ? coins : 0);
        m_Services.Host.Step(2);
        Assert.True(before > 500 && paid > 0);
        Assert.Equal((raced + paid, OnlineServicePF.MyLevel), (OnlineServicePF.Coins, OnlineServicePF.LastClaimedLevel));

        void ReachLevel()
        {
            m_Services.Time.Pass(TimeSpan.FromHours(3));
            OnlineServicePF.UpdateScore(new UpdateScoreParams { score = 20, vehicleIndex = 1, distance = 62_000, overtakes = 300, maxSpeedKmh = 180 });
            m_Services.Host.Step(2);
        }
    }

    [Fact]
    public void A_rooms_prize_whose_answer_got_lost_takes_nothing_from_the_next()
    {
        var room = OnlineServicePF.Rooms.ROOMS[0];
        using (var connection = new SqliteConnection($"Data Source={m_Services.File};Pooling=False"))
        {
            connection.Open();
            using var win = connection.CreateCommand();
            win.CommandText = $$"""
                INSERT INTO documents SELECT id, 'ROOM_PROGRESS',
                    '{"ROOMS": [{"Trophy": {{room.TrophyCount}}, "Wins": {{room.WinRequiredForKeyReward}}}]}' FROM accounts WHERE id = $player
                """;
            win.Parameters.AddWithValue("$player", OnlineServicePF.PlayFabId);
            win.ExecuteNonQuery();
        }

        m_Services.LogIn();
        LoseAnswerOf(() => OnlineServicePF.ClaimBetRoom(0, () => Assert.Fail("Nobody answered"), () => { }));
        var (coins, claimed) = (OnlineServicePF.Coins, 0);
        m_Services.Time.Pass(TimeSpan.FromDays(1));
        for (var prize = 0; prize < 2; prize++)
        {
            OnlineServicePF.ClaimBetRoom(0, () => claimed++, () => { });
            m_Services.Host.Step(2);
        }

        Assert.Equal((2, coins + room.KeyReward!.CO), (claimed, OnlineServicePF.Coins));
    }

    [Fact]
    public void The_gift_of_a_day_whose_answer_got_lost_takes_nothing_from_the_next_days()
    {
        LoseAnswerOf(() => OnlineServicePF.ClaimLandingDailyReward(Assert.Null));
        m_Services.Time.Pass(TimeSpan.FromDays(1));
        OnlineServicePF.GetTime();
        m_Services.Host.Step(2);
        LandingDailyRewardClaimResult? second = null;
        OnlineServicePF.ClaimLandingDailyReward(gift => second = gift);
        m_Services.Host.Step(2);
        Assert.Equal((1, 1), (second!.Claimed, second.ClaimedIndex));
    }

    [Fact]
    public void A_gift_for_a_video_whose_answer_got_lost_is_told_and_paid_once()
    {
        OnlineServicePF.HandleRewardedGifts(false, GiftType.Cash);
        OnlineServicePF.BeginRewardedAd();
        m_Services.Host.Step(6 * 60);
        OnlineServicePF.InformCloudWatchRewardedAd(Store.RewardType.Gift, null);
        m_Services.Host.Step(2);
        LoseAnswerOf(() => OnlineServicePF.HandleRewardedGifts(true, GiftType.Cash));
        var (coins, told) = (OnlineServicePF.Coins, 0);
        OnlineServicePF.HandleRewardedGifts(true, GiftType.Cash, earned => told = earned);
        m_Services.Host.Step(2);
        Assert.Equal((coins, coins - 500, 1), (OnlineServicePF.Coins, told, OnlineServicePF.GetGift(GiftType.Cash).NextIndex));
    }

    private void LoseAnswerOf(Action request)
    {
        m_Services.LosesAnswers = true;
        request();
        m_Services.Host.Step(2);
        m_Services.LosesAnswers = false;
        m_Services.Host.Step(5 * 60);
    }
}
