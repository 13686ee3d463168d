namespace Duneshift.Pictures;

/// <summary>A skin tried on, beside all others on the same car.</summary>
public sealed class Skins : PanelPicture
{
    protected override void Use(Player player)
    {
        Click(player, Panel.SkinTabButton);
        // One picture is taken per drawn frame.
        player.Draw(Panel.SkinPanel.Items.Count + 2);
        Click(player, Panel.SkinPanel.Items.First(item => item.Look == "sunburst"));
        player.Wait(0.5f);
    }
}
