using Duneshift.Game.Backend;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Tests.Backend;

/// <summary>Gifts of real services whose answers get lost at first.</summary>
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
    public void A_free_reward_comes_and_the_next_costs_a_video()
    {
        const MultiStageClaimableRewardType kind = MultiStageClaimableRewardType.Cash;
        var isGranted = false;
        LoseAnswerOf(() => OnlineServicePF.ClaimFreeReward(kind, () => isGranted = true));
        Assert.Equal((true, 900), (isGranted, OnlineServicePF.Coins));
        Assert.IsType<IMultiStageRewardStatus.Rewarded>(OnlineServicePF.FreeRewardsModel.GetStatus(kind));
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
