using System.Text.Json.Nodes;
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
        OnlineServicePF.ParseInbox(new JsonObject
        {
            ["RGIFTS"] = new JsonArray([.. senders.Take(3).Select((friend, place) => new JsonObject
            {
                ["GiftId"] = $"{place}", ["FriendId"] = friend.Id, ["FriendName"] = friend.DisplayName, ["FriendAvatarUrl"] = friend.AvatarUrl,
            })]),
            ["RFREQUESTS"] = new JsonArray([.. senders.Skip(3).Take(2).Select(friend => new JsonObject
            {
                ["SourceId"] = friend.Id, ["SourceName"] = friend.DisplayName, ["SourceAvatar"] = friend.AvatarUrl,
            })]),
        });
        player.Wait(0.5f);
        // The services know nothing of these gifts, and would say so.
        BackendClient.ForgetSession();
        Row<SocialInboxItem>(Panel.InboxScrollRect, 1).ClaimButton.Click();
        player.Wait(0.1f);
        player.KeepView();
    }
}
