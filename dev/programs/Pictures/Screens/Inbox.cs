using Duneshift.Game.Backend;
using Duneshift.Game.Social;

namespace Duneshift.Pictures;

/// <summary>Gifts and requests, one of them just answered.</summary>
public sealed class Inbox : SocialPicture
{
    protected override void Show(Player player)
    {
        HearOut(player);
        Ui.OpenSocialScreen(1);
        player.Wait(1);
        var senders = OnlineServicePF.Friends.Where(friend => !friend.IsMe).ToList();
        OnlineServicePF.ParseInbox(
            [.. senders.Take(3).Select((friend, place) => new ReceivedGift($"{place}", friend.Id, 0, friend.DisplayName.Plain!, friend.AvatarUrl))],
            [.. senders.Skip(3).Take(2).Select(friend => new FriendRequest(friend.Id, 0, friend.DisplayName.Plain!, friend.AvatarUrl))]);
        player.Wait(0.5f);
        // End the session, since the services would refuse these invented gifts.
        BackendClient.ForgetSession();
        Row<SocialInboxItem>(Panel.InboxScrollRect, 1).ClaimButton.Click();
        player.Wait(0.1f);
        player.KeepView();
    }
}
