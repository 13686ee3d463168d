using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The count before the start, from the cars side by side to the cockpit.</summary>
public sealed class Ready : DuelRace
{
    protected override void Race(Player player)
    {
        player.Step("wait for the count");
        player.WaitUntil(() => GameManager.Instance is { CountdownStarted: true });
        foreach (var second in (int[])[3, 2, 1, 0])
        {
            player.WaitUntil(() => GameManager.Instance!.SecondsToStart <= second);
            player.Wait(0.4f);
            player.Draw(3);
            player.KeepView();
        }
    }
}
