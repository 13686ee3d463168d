using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The marks on the buttons beside the player's badge.</summary>
public sealed class MenuMarkTests : GarageStory
{
    [Fact]
    public void The_way_to_the_boards_tells_of_a_better_place_that_a_race_has_brought()
    {
        ComeHome();
        Assert.False(IsMarkedAt(8));
        GameManager.EnteredTheRaceInThisRun = true;
        Assert.False(IsMarkedAt(9));
        Assert.True(IsMarkedAt(7));
        Click(Ui.UserPanel.LeaderboardButton);
        Assert.False(IsMarkedAt(7));

        static bool IsMarkedAt(int position)
        {
            OnlineServicePF.EndlessLeaderboard.ProcessLeaderboardResult([new BoardRow { PlayerId = OnlineServicePF.PlayFabId, Position = position }]);
            return Ui.UserPanel.LeaderboardButton.LeaderboardExclamation.Shown;
        }
    }

    [Fact]
    public void The_way_to_friends_counts_those_who_play_now()
    {
        ComeHome();
        var mark = Ui.UserPanel.SocialButton.OnlineFriendCount;
        Assert.False(mark.Shown);
        var other = new OtherPlayer(Services, "Ilse");
        other.Ask("sendFriendRequest", new { Destination = OnlineServicePF.PlayFabId });
        OnlineServicePF.HandleFriendRequest(other.Id, acceptFriend: true);
        Wait(1);
        Assert.Equal((true, 1), (mark.Shown, mark.Count));
    }
}
