/*
 * Sends a friend request and waits for the banner, then opens the social panel, where one friend
 * gets a gift and another's further options are opened. Removing the friends at the end gives the
 * empty list.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Social;

namespace Duneshift.Pictures;

/// <summary>The player's friends, a banner about one of them, and an empty list.</summary>
public sealed class Friends : SocialPicture
{
    protected override void Show(Player player)
    {
        OnlineServicePF.SendFriendRequest(OnlineServicePF.EndlessLeaderboard.GetLeaderboardItem(30)!.ID);
        player.WaitUntil(() => Ui.NotifPanel.IsOpen, 400);
        player.Wait(1);
        player.KeepView();
        HearOut(player);
        Ui.UserPanel.SocialButton.Click();
        player.Wait(1);
        Row<FriendUserItem>(Panel.FriendsScrollRect, 1).GiftButton.Click();
        player.Wait(1);
        Row<FriendUserItem>(Panel.FriendsScrollRect, 4).MoreButton.Click();
        player.Wait(1);
        player.KeepView();
        // ToList takes a copy first, so that removals can't disturb the loop.
        foreach (var friend in OnlineServicePF.Friends.Where(friend => !friend.IsMe).ToList()) OnlineServicePF.RemoveFriend(friend.Id);
        player.Wait(1);
        player.KeepView();
    }
}
