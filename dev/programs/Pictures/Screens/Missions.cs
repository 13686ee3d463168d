/*
 * Gives the missions outside the achievements uneven progress, then keeps one view with the window
 * closed and one after each of its three tabs is clicked.
 */
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;

namespace Duneshift.Pictures;

/// <summary>The mission window's handle and its three pages.</summary>
public sealed class Missions : GaragePicture
{
    protected override void Look(Player player)
    {
        var missions = MissionManager.Instance.GetMissions().FindAll(mission => mission.MissionGroup != MissionGroups.Achievements);
        // The value passed cycles through 0, 0.333, 0.666 and 0.999, so that neighbouring missions
        // differ.
        for (var i = 0; i < missions.Count; i++) missions[i].UpdateProgress(i % 4 * 0.333f);
        var window = IngarageUI.Instance!.MissionPanel;
        if (!window.Closed) window.OnClosePressed();
        player.Wait(5);
        player.KeepView();
        window.OnClosePressed();
        for (var page = 0; page < 3; page++)
        {
            window.OnTabClick(page);
            player.Wait(0.6f);
            player.KeepView();
        }
    }
}
