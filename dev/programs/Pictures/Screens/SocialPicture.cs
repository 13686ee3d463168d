/*
 * Gives the player a name and friends before a subclass shows a social screen. The sealed Look
 * loads the leaderboard, sends friend requests to the drivers on it, waits until enough have
 * become friends, and then calls Show.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Social;

namespace Duneshift.Pictures;

/// <summary>A player who has made friends among the services' own.</summary>
public abstract class SocialPicture : GaragePicture
{
    private const int Friends = 9;

    protected static IngarageUI Ui => IngarageUI.Instance!;

    protected static SocialPanel Panel => Ui.SocialPanel;

    protected sealed override void Look(Player player)
    {
        Registry.TutorialShown = true;
        Ui.InTutorial = false;
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        player.Step("make friends");
        OnlineServicePF.UpdateDisplayName("Mara Voss");
        OnlineServicePF.EndlessLeaderboard.RefreshLeaderboardIfNotFresh();
        // The loop below reads places 0 to 17, so it waits for place 18 to be loaded.
        player.WaitUntil(() => OnlineServicePF.EndlessLeaderboard.GetLeaderboardItem(Friends * 2) != null);
        for (var place = 0; place < Friends * 2; place++)
            OnlineServicePF.SendFriendRequest(OnlineServicePF.EndlessLeaderboard.GetLeaderboardItem(place)!.ID);
        // Eighteen requests went out for nine friends, so half of them may stay unanswered.
        player.WaitUntil(() => OnlineServicePF.FriendCount >= Friends, 400);
        Show(player);
    }

    protected abstract void Show(Player player);

    /// <summary>Waits until all banners were shown, since they would cover the screen.</summary>
    protected static void HearOut(Player player)
    {
        while (Ui.NotifPanel.IsOpen)
        {
            // Another banner may follow the closed one, hence the loop.
            Ui.NotifPanel.ClosePanel(false);
            player.Wait(0.5f);
        }
    }

    /// <summary>
    /// The caller must know which kind of row is at the place, since the cast throws on another
    /// kind.
    /// </summary>
    protected static T Row<T>(RecycledList list, int place) where T : SocialRow => (T)list.CellOf(place)!;
}
