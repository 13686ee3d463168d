/*
 * Keeps four views for one picture: the closed mission window first, then its pages 0 to 2 from
 * left to right and top to bottom.
 */
using Duneshift.Game.Garage;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The mission window's handle and its three pages.</summary>
public sealed class Missions : GaragePicture
{
    protected override void Look(Player player)
    {
        var window = IngarageUI.Instance!.MissionPanel;
        // OnClosePressed works both ways: here it shuts a window that is open, and after the first
        // view it opens it again. Without the check, a closed window would be opened here and the
        // views would be wrong.
        if (!window.Closed) window.OnClosePressed();
        player.Wait(3);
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
