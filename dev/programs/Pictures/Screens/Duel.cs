/*
 * Keeps four views of one race, in which a Pilot added to the opponent's car controls its gap,
 * brakes and nitro. Each state gets a few seconds to take effect, and the chat comes last, with
 * the nitro off again.
 */
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The opponent close ahead: driving on, braking, with nitro, and talking.</summary>
public class Duel : DuelRace
{
    protected override void Race(Player player)
    {
        Drive(player, 5);
        var pilot = GameManager.Instance!.FakeOpponentCar!.Object.Add<Pilot>();
        pilot.Gap = 25;
        player.Wait(3);
        player.KeepView();

        (pilot.Gap, pilot.Brakes) = (15, true);
        player.Wait(1);
        player.KeepView();

        (pilot.Brakes, pilot.BurnsNitro) = (false, true);
        player.Wait(1);
        player.KeepView();

        pilot.BurnsNitro = false;
        Listen(player);
        player.Wait(0.5f);
        player.KeepView();
    }

    /// <summary>Sends messages until the opponent answers.</summary>
    private static void Listen(Player player)
    {
        var hasSpoken = false;
        MultiplayerManager.ChatReceivedEvent += _ => hasSpoken = true;
        player.Step("talk");
        // Sends up to eight messages and waits up to 30 × 0.1 = 3 seconds after each, so this ends
        // after about 24 seconds even without an answer.
        for (var i = 0; i < 8 && !hasSpoken; i++)
        {
            MultiplayerManager.SendChat(i);
            for (var wait = 0; wait < 30 && !hasSpoken; wait++) player.Wait(0.1f);
        }
    }
}
