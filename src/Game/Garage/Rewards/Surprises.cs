using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>What waits for a player who comes home: it opens by itself, once each visit, and never over anything else.</summary>
internal sealed class Surprises(IngarageUI ui)
{
    private const int FramesBetweenLooks = 30;

    private bool m_HasShownGift;

    public void Look()
    {
        if (Clock.Frame % FramesBetweenLooks != 0 || m_HasShownGift || !OnlineServicePF.IsWelcomeDataReceived) return;
        if (ui.InTutorial || ui.GarageScreen != GarageScreen.Main || !ui.IsRoomInFront || AdManager.Instance.IsShowing) return;
        if (!GiftWeek.Now().IsDue) return;
        m_HasShownGift = true;
        ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
    }
}
