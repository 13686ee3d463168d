using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>Both cars stand at the start, and the count has begun.</summary>
public sealed class Ready : DuelRace
{
    protected override void Race(Player player)
    {
        player.Step("wait for the count");
        player.WaitUntil(() => GameManager.Instance is { CountdownStarted: true });
        player.Wait(0.4f);
        player.Draw(3);
    }
}
