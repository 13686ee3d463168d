using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>Both racers, their cars, and their stakes on the way into the pot.</summary>
public sealed class Versus : DuelPicture
{
    protected override void Show(Player player)
    {
        EnterRoom(player);
        player.Step("find an opponent");
        player.WaitUntil(() => Ui.LoadingPanel.OpponentFind, 40);
        OnlineServicePF.PowerUpInventory.SetOwnedPowerUpCount(PowerUpType.SuperSpeed, 3);
        OnlineServicePF.PowerUpsBuyViewModel.SuperSpeed.State = PowerUpButtonState.Selected;
        player.Wait(1.1f);
        player.Draw(3);
    }
}
