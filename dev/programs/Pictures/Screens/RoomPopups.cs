/*
 * Opens three popups over the rooms in turn and keeps a view of each, closing the first two before
 * the next one opens.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Pictures;

/// <summary>A room's description, the cars that it admits, and its prize.</summary>
public sealed class RoomPopups : DuelPicture
{
    protected override void Show(Player player)
    {
        var rooms = Ui.MultiBetPanel;
        rooms.MultiBetInfoPanel.Open(3);
        player.Wait(0.6f);
        player.KeepView();
        rooms.MultiBetInfoPanel.UpdatePanel(false);
        rooms.MultiBetCarEquipPanel.Open(2);
        player.Wait(0.6f);
        player.KeepView();
        rooms.MultiBetCarEquipPanel.UpdatePanel(false);
        // The trophies are set before the prize panel opens, so that it opens with them.
        OnlineServicePF.RoomProgress!.ROOMS[1].Trophy = 240;
        rooms.ClaimPrizePanel.Open(1);
        player.Wait(0.6f);
        player.KeepView();
    }
}
