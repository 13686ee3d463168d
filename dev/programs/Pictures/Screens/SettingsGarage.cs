/*
 * Keeps four views: the settings, the question after Escape, the cars, and the screen after next.
 * It goes back after each of the first three, so that the following step starts from the garage.
 */
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The settings over the garage, and the question before the player leaves the game.</summary>
public sealed class SettingsGarage : GaragePicture
{
    protected override void Look(Player player)
    {
        player.Wait(5);
        var ui = IngarageUI.Instance!;
        ui.TopPanel.OnSettingsPressed();
        player.Wait(0.7f);
        player.KeepView();
        ui.OnBackPressed();
        // The settings must be closed by now, or Escape would not reach the garage.
        player.Press(Engine.Controls.Key.Escape);
        player.Wait(0.7f);
        player.KeepView();
        ui.OnBackPressed();
        ui.OnCarsPressed();
        player.Wait(2);
        player.KeepView();
        ui.OnBackPressed();
        player.Wait(0.5f);
        ui.OnNextPressed();
        player.Wait(1);
        player.KeepView();
    }
}
