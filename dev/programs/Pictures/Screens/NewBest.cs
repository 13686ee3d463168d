using Duneshift.Game.Backend;

namespace Duneshift.Pictures;

/// <summary>The result of a race that beat the player's record: its rows on their way in, and the moment after.</summary>
public sealed class NewBest : RaceScreens
{
    protected override void Drive(Player player)
    {
        player.Wait(40);
        OnlineServicePF.EndlessLeaderboard.MyStats.Score = 100;
        Race.FinishGame();
        player.WaitUntil(() => Screen.Money.Shown);
        player.Wait(0.8f);
        player.KeepView();
        player.Wait(1.9f);
        player.KeepView();
        player.Wait(3);
        player.KeepView();
    }
}
