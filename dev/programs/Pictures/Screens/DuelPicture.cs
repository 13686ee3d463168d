using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;

namespace Duneshift.Pictures;

/// <summary>A screen on the way to a duel, for a player who has already won some.</summary>
public abstract class DuelPicture : GaragePicture
{
    protected static IngarageUI Ui => IngarageUI.Instance!;

    /// <summary>The place of the bet room in the list.</summary>
    protected virtual int Room => 1;

    protected sealed override void Look(Player player)
    {
        Registry.TutorialShown = true;
        player.Step("wait for the rooms");
        player.WaitUntil(() => OnlineServicePF.Rooms.ROOMS.Count > 0 && !Ui.InfoPanel.Shown);
        OnlineServicePF.RoomProgress = new RoomProgressionsModel
        {
            MaxTrophyReached = 250,
            ROOMS = [new() { Trophy = 100, CompleteCount = 1, Wins = 4 }, new() { Trophy = 146, Wins = 7 }],
        };
        (OnlineServicePF.Coins, OnlineServicePF.Diamonds, OnlineServicePF.MyXp) = (14_250, 320, 9000);
        (OnlineServicePF.LastMatchesBits, OnlineServicePF.CountryUnCode) = (0b11101, 276);
        (OnlineServicePF.EndlessLeaderboard.MyStats.MultiplayerRaceCount, OnlineServicePF.EndlessLeaderboard.MyStats.MultiplayerWinCount) = (61, 38);
        MultiplayerManager.OverrideBotFallbackSeconds = 6;
        RaceContext.Choose(RaceKind.Duel);
        Ui.RefreshGUI();
        Ui.ChangeScreen(GarageScreen.BetModeSelection, ScreenTransition.Push);
        player.Wait(1);
        // A click on the selected one would enter it.
        if (MultiplayerManager.SelectedRoom != Room) Ui.MultiBetPanel.Row.Cards[Room].Click();
        player.Wait(1);
        Show(player);
    }

    protected abstract void Show(Player player);

    /// <summary>Begins the search for an opponent.</summary>
    protected static void EnterRoom(Player player)
    {
        player.Step("enter the room");
        Ui.BottomPanel.NextButton.Click();
        player.WaitUntil(() => Ui.LoadingPanel.Shown, 5);
    }
}
