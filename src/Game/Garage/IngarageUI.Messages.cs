using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>What the garage tells and asks the player.</summary>
public sealed partial class IngarageUI
{
    /// <summary>Shows a notice for a moment.</summary>
    /// <param name="key">The key of its text.</param>
    public void Tell(string key) => InfoPanel.OpenPanel(Localization.Localize(key), autoHide: true);

    /// <summary>Says after a press why nothing happens, if there is no connection.</summary>
    public void TellHindrance()
    {
        if (!OnlineServicePF.IsLoggedIn() || !BackendClient.IsReachable) Tell(BackendClient.Hindrance);
    }

    /// <inheritdoc/>
    public bool CheckOnline()
    {
        if (OnlineServicePF.IsLoggedIn()) return true;
        SoundManager.Instance.Play(MenuSound.Locked);
        ShowMessage(Localization.Localize("ID_Offline"), Localization.Localize(BackendClient.Hindrance));
        return false;
    }

    /// <summary>Whether this release is new enough for something. If not, the player is told.</summary>
    public bool CheckVersion(int required)
    {
        if (CorvaneVersions.Current.GameVersion >= required) return true;
        ShowMessage(Localization.Localize("ID_UpdateRequired"), Localization.Localize("ID_YouMustUpdate"));
        return false;
    }

    /// <summary>A question with Yes and No, or a notice with one button.</summary>
    /// <param name="title">Its heading.</param>
    /// <param name="message">What it says.</param>
    /// <param name="callback">Called with the answer; not called after Escape.</param>
    /// <param name="question">Whether there is anything to choose.</param>
    public void ShowMessage(string title, string message, Action<bool>? callback = null, bool question = false)
    {
        if (ApprovePanel.IsOpen || PracticeShop.Instance.Window != null)
        {
            // The player has yet to answer that question, or to pay in a window that would cover this one.
            if (callback == null) Announce(title, message);
            else Announce(() => ShowMessage(title, message, callback, question));
            return;
        }

        ChangeScreen(GarageScreen.Approve, ScreenTransition.Modal, () => ApprovePanel.Show(
            message, title, question ? ApprovePanel.ApprovePanelType.YesNo : ApprovePanel.ApprovePanelType.OK, callback,
            question ? "" : Localization.Localize("ID_Ok")));
    }

    /// <inheritdoc/>
    public void AskToPay(string thing, string question, int price, bool inDiamonds, Action pay)
    {
        var isAboutCar = IsCarInFront;
        ShowMessage(
            thing,
            Utility.AskPrice(question, price, inDiamonds),
            isYes =>
            {
                if (isYes) pay();
            }, question: true);
        if (isAboutCar) ApprovePanel.RevealCar();
    }

    /// <inheritdoc/>
    public void NotEnoughVirtualCurrencyOffer(bool diamond, int amount)
    {
        TellShortage(diamond);
        CurrencyOfferPanel offer = diamond ? SpecialDiamondOfferPanel : SpecialCashOfferPanel;
        offer.SetDesiredPrice(amount);
        offer.UpdatePanel(true);
    }

    /// <summary>Tells the player that coins or diamonds are missing, and opens the page of the shop that sells them.</summary>
    public void ActForNotEnoughVirtualCurrency(bool diamond)
    {
        TellShortage(diamond);
        ChangeShopScreen(ShopType.Store, diamond ? ShopTabType.Diamond : ShopTabType.Gold);
    }

    private void TellShortage(bool diamond)
    {
        Tell(diamond ? "ID_NotEnoughDiamond" : "ID_NotEnoughGold");
        BalanceOf(diamond).Warn();
        SoundManager.Instance.Play(MenuSound.Locked);
    }
}
