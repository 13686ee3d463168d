using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>A heavy crash in a race of two: the windscreen is broken until the car stands on the road again.</summary>
public sealed class DuelCrash : DuelRace
{
    protected override void Race(Player player)
    {
        Drive(player, 6);
        player.Step("crash");
        GameManager.Instance!.CrashRespawn();
        player.Wait(0.15f);
        player.KeepView();
        player.Wait(0.4f);
        player.KeepView();
        player.WaitUntil(() => GameManager.Instance!.UserCar!.Blinking);
        player.Wait(0.1f);
        player.KeepView();
    }
}
