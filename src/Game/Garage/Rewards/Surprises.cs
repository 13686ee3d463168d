using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>
/// What waits for a player who comes home: new levels and the gift of the day. They open by themselves, one after the other,
/// and never over anything else.
/// </summary>
internal sealed class Surprises(IngarageUI ui)
{
    private const int FramesBetweenLooks = 30;

    /// <summary>Seconds in which whoever comes home sees the garage before anything else.</summary>
    private const float Arrival = 2.5f;

    private readonly double m_Start = Clock.Real;
    private readonly HomePrompts m_Prompts = new(ui);
    private int m_LastLevel;
    private bool m_HasShownGift;

    public void Look()
    {
        if (Clock.Frame % FramesBetweenLooks != 0 || Clock.Real - m_Start < Arrival) return;
        if (!OnlineServicePF.IsWelcomeDataReceived || AdManager.Instance.IsShowing) return;
        if (ui.GarageScreen != GarageScreen.Main || !ui.IsRoomInFront || ui.IsCelebrating || Popup.IsAnyOpen) return;
        if (OnlineServicePF.MyLevel > Math.Max(m_LastLevel, OnlineServicePF.LastClaimedLevel)) ShowLevel();
        else if (!m_HasShownGift && !ui.InTutorial && GiftWeek.Now().IsDue) ShowGift();
        else if (!ui.InTutorial && !m_Prompts.ShowWhenDue() && !ui.NoAdsPopup.ShowWhenDue()) ui.SpecialFuelOfferPanel.ShowWhenDue();
    }

    private void ShowLevel()
    {
        // Should the claim fail, the next visit brings it again.
        m_LastLevel = OnlineServicePF.MyLevel;
        ui.LevelUpPanel.UpdatePanel(OnlineServicePF.LastClaimedLevelXp, OnlineServicePF.MyXp);
    }

    private void ShowGift()
    {
        m_HasShownGift = true;
        ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
    }
}
