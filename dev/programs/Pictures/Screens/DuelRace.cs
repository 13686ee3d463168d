using Duneshift.Engine.Scenes;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Pictures;

/// <summary>A moment of a race against a bot, reached from the garage.</summary>
public abstract class DuelRace : DuelPicture
{
    protected static IngameUI Screen => IngameUI.Instance!;

    /// <summary>New players can only race in the first room.</summary>
    protected sealed override int Room => 0;

    protected virtual DayStatus Time => DayStatus.Day;

    protected sealed override void Show(Player player)
    {
        Garage.GoToCar(Registry.FirstCar);
        player.Wait(1);
        EnterRoom(player);
        player.WaitUntil(() => MultiplayerManager.IsOpponentConnected);
        GameManager.DayStatus = Time;
        player.Step("load the race");
        player.WaitUntil(() => GameManager.Instance != null && IngameUI.Instance != null, 40);
        Race(player);
    }

    protected abstract void Race(Player player);

    /// <summary>Lets the careful driver drive from the start on.</summary>
    protected static void Drive(Player player, float seconds)
    {
        player.Step("start");
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        player.Wait(seconds);
    }
}
