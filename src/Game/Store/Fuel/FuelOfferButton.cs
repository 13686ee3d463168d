/*
 * Looks at the fuel offer every thirtieth frame, pops the button up or hides it when the offer has
 * changed, and on a press claims the fuel and tells how much was added.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Store;

/// <summary>A button for free fuel, shown while the services offer it.</summary>
public sealed class FuelOfferButton : SideButton
{
    private const int FramesBetweenLooks = 30;

    private bool m_IsOffered;

    public FuelOfferButton() : base(Icons.Fuel, "ID_FreeFuel", OnFuelClaimPressed)
    {
        Button.HasNews = true;
        UpdateFuelOffer(false);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks == 0 && OnlineServicePF.Fuel.Offer != m_IsOffered) UpdateFuelOffer(!m_IsOffered);
    }

    private static void OnFuelClaimPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        var before = OnlineServicePF.Fuel.CurrentFuel;
        // Cleared before the request, so that the next look in OnFrame can hide the button without
        // waiting for the reply.
        OnlineServicePF.Fuel.Offer = false;
        // The callback reads the tank again, so the difference from the amount before the press is
        // what was added.
        OnlineServicePF.UseFuelOffer(() => IngarageUI.Instance?.InfoPanel.OpenPanel(
            Localization.Localize("ID_FuelAddedTank").Fill(OnlineServicePF.Fuel.CurrentFuel - before), autoHide: true));
        IngarageUI.Instance!.TellHindrance();
    }

    private void UpdateFuelOffer(bool active)
    {
        (m_IsOffered, Reachable, Scale) = (active, active, Vector2.Zero);
        if (active) this.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }
}
