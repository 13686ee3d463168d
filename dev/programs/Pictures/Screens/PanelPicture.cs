using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>A page of the car's panel, for a player with enough money.</summary>
public abstract class PanelPicture : GaragePicture
{
    protected static CustomizationPanel Panel => IngarageUI.Instance!.CustomizationPanel;

    protected sealed override void Look(Player player)
    {
        Registry.TutorialShown = true;
        IngarageUI.Instance!.InTutorial = false;
        // Prevent the question for a rating, which would follow from so much money.
        RateusManager.Instance.SetUICallback(null);
        OnlineServicePF.Coins = 24_600;
        IngarageUI.Instance.RefreshGUI();
        player.WaitUntil(() => !IngarageUI.Instance.InfoPanel.Shown);
        player.Wait(1);
        Use(player);
    }

    protected abstract void Use(Player player);

    protected static void Click(Player player, Element element)
    {
        var place = element.ToScreen(element.Extent * (new Vector2(0.5f) - element.Pivot));
        player.Click(place.X, place.Y);
    }
}
