using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

public sealed class FriendGiftTests
{
    [Fact]
    public void A_gift_whose_answer_got_lost_is_in_the_balance_and_out_of_the_inbox()
    {
        using var services = new RunningServices();
        services.LogIn();
        var friend = new OtherPlayer(services, "Juno");
        OnlineServicePF.SendFriendRequest(friend.Id);
        services.Host.Step(2);
        friend.Ask("handleFriendRequest", new { SourceId = OnlineServicePF.PlayFabId, Accept = 1 });
        friend.Ask("sendGiftToFriend", new { FriendId = OnlineServicePF.PlayFabId });
        OnlineServicePF.UpdateInbox();
        services.Host.Step(2);
        var gift = Assert.Single(OnlineServicePF.InboxMessages);

        services.LosesAnswers = true;
        OnlineServicePF.ClaimGiftFromFriend(gift.Id);
        services.Host.Step(2);
        services.LosesAnswers = false;
        services.Host.Step(5 * 60);

        Assert.Empty(OnlineServicePF.InboxMessages);
        Assert.Equal(500 + OnlineServicePF.FriendGiftAmount, OnlineServicePF.Coins);
    }
}
