using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The best of the week, the best of all time in endless races, and the players around this one.</summary>
public sealed class Leaderboard : GaragePicture
{
    protected override void Look(Player player)
    {
        var ui = IngarageUI.Instance!;
        player.WaitUntil(() => !ui.InfoPanel.Shown);
        ui.UserPanel.LeaderboardButton.Click();
        player.Wait(3);
        player.KeepView();
        ui.LeaderboardPanel.OnTabClick(2);
        player.Wait(3);
        var own = new BoardRow
        {
            Position = 87, PlayerId = OnlineServicePF.PlayFabId, DisplayName = "Mara Voss", Value = 11_900,
            Profile = new BoardProfile("Avatar=3", new()
            {
                [PublicStatistic.Country] = 620, [PublicStatistic.VehicleIndex] = 9, [PublicStatistic.Xp] = 46_000,
            }),
        };
        OnlineServicePF.EndlessLeaderboard.ProcessLeaderboardResult([own]);
        player.Wait(0.5f);
        player.KeepView();
        ui.LeaderboardPanel.EndlessLeaderboardPanel.SwitchToggle.Click();
        player.Wait(3);
        // The services don't have this result, so set it here.
        OnlineServicePF.EndlessLeaderboard.ProcessLeaderboardResult([own]);
        player.Wait(0.8f);
        player.KeepView();
    }
}
