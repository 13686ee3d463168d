/*
 * Sets what the player owns and wears, then opens the gear screen, clicks the tab for Kind and the
 * item at TriedOn, which the derived classes supply.
 */
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>A page of the driver's gear, of which the player owns some, wears one piece and tries on another.</summary>
public abstract class GearPicture : GaragePicture
{
    /// <summary>
    /// Its numeric value is used as the index of the tab, so both must keep the same order.
    /// </summary>
    protected abstract CustomizationType Kind { get; }

    /// <summary>
    /// A position in the page's items, counted from 0.
    /// </summary>
    protected abstract int TriedOn { get; }

    protected sealed override void Look(Player player)
    {
        var owned = OnlineServicePF.ExpressionsInventory;
        (owned.Helmets, owned.Gloves, owned.Suits) = ([0, 1, 2, 4], [0, 1, 3], [0, 3, 5]);
        (OnlineServicePF.Coins, OnlineServicePF.Diamonds) = (148_250, 320);
        // The worn pieces are among those owned above: helmet 4, glove 3 and suit 3.
        var worn = Registry.UserPreferences.EquippedExpressions;
        (worn.EquippedHelmet, worn.EquippedGlove, worn.EquippedSuit) = (4, 3, 3);
        ReceiveGear(player);
        player.WaitUntil(() => !IngarageUI.Instance!.InfoPanel.Shown);
        IngarageUI.Instance!.OpenGear();
        player.Wait(0.5f);
        var pages = IngarageUI.Instance.MainCharacterCustomizationPanel.TabPanel;
        pages.Tabs[(int)Kind].Click();
        player.Wait(0.5f);
        pages.Current.Items[TriedOn].Click();
        player.Wait(1.5f);
        player.KeepRestingView();
    }
}
