/*
 * Opens the map selection with map 1 preset in Prepare, presses Enter and ends as soon as the
 * loading panel is shown.
 */
using Duneshift.Engine.Controls;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The way into a race.</summary>
public sealed class Loading : MenuPicture
{
    protected override GarageScreen Goal => GarageScreen.MapSelection;

    protected override void Prepare() => Registry.LastSelectedMap = 1;

    protected override void Look(Player player)
    {
        base.Look(player);
        player.Press(Key.Enter);
        player.WaitUntil(() => Ui.SinglePlayerLoadingPanel.Shown);
    }
}
