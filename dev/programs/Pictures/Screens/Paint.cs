/*
 * Opens the paint tab by a click on the screen, then clicks the item whose look is copper.
 */
namespace Duneshift.Pictures;

/// <summary>A paint tried on.</summary>
public sealed class Paint : PanelPicture
{
    protected override void Use(Player player)
    {
        Click(player, Panel.PaintTabButton);
        player.Wait(0.5f);
        Click(player, Panel.PaintPanel.Items.First(item => item.Look == "copper"));
        player.Wait(0.5f);
    }
}
