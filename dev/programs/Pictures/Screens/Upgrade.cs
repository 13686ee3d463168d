using Duneshift.Game.Backend;

namespace Duneshift.Pictures;

/// <summary>An upgrade: the price, the bar that grows, and the sparks.</summary>
public sealed class Upgrade : PanelPicture
{
    protected override void Use(Player player)
    {
        // The car that the player owns according to the services.
        Garage.GoToCar("Prius");
        player.Wait(3);
        player.Step("upgrade");
        Click(player, Panel.UpgradePanel.FirstKey!);
        player.WaitUntil(() => OnlineServicePF.LastUpgradedVehicle.Length > 0);
        player.Wait(3.6f);
    }
}
