using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>
/// Opens new levels and the daily gift when the player returns to the garage, one after the other, and never over another window.
/// </summary>
internal sealed class Surprises(IngarageUI ui)
{
    private const int FramesBetweenLooks = 30;

    /// <summary>
    /// Seconds for which the garage, perhaps with a car just bought, is seen before the next thing opens, and for which the player
    /// has pressed nothing: the next press would hit it by mistake.
    /// </summary>
    private const float Pause = 1.5f;

    private const float SecondsToFirstTry = 8;

    /// <summary>Seconds without a press after which a player who has begun something no longer counts as busy.</summary>
    private const float SecondsToRest = 10;

    /// <summary>What the player is still to be told. Static, since it waits for the next garage if this one is left before.</summary>
    private static readonly Queue<(string Title, string Text)> m_Messages = [];

    private readonly Queue<Action> m_News = [];

    /// <summary>Set in the first frame: the garage is built while the title or the loading screen still covers it.</summary>
    private double? m_Arrival;

    private double m_NextLevelLook;
    private float m_SecondsToLevel = SecondsToFirstTry;
    private bool m_HasShownGift;
    private bool m_HasProposed;

    /// <summary>When the player last did something on the first screen, such as trying on paints.</summary>
    private double m_LastPress = -SecondsToRest;

    private bool m_WasCovered;

    static Surprises() => HostReset.Register(m_Messages.Clear);

    private bool IsCovered => ui.Screens.Top is { Transition: ScreenTransition.Modal } || ui.GarageScreen == GarageScreen.Loading
        || ui.IsCelebrating || ui.NotifPanel.IsOpen || Popup.IsAnyOpen || AdManager.Instance.IsShowing || IsCollecting
        || (ui.GarageScreen == GarageScreen.Main && GarageManager.Instance is { IsEntranceDue: true });

    /// <summary>
    /// Whether the player may be about to claim a mission's reward, so that nothing must open over it. But the window with the missions
    /// opens by itself after a race, and who leaves it open would race on without a name.
    /// </summary>
    private bool IsCollecting => !ui.MissionPanel.Closed && MissionPanel.CheckIsComplete() && !HomePrompts.IsNameless;

    /// <summary>Also while the player turns the car.</summary>
    private static bool IsPressing
    {
        get
        {
            foreach (var what in Input.Events)
                if (what.Kind is InputKind.PointerDown or InputKind.KeyDown or InputKind.KeyRepeat) return true;
            foreach (var pointer in Input.Pointers)
                if (pointer.IsDown) return true;
            return false;
        }
    }

    /// <summary>Opens a window that the player hasn't asked for, as soon as no other is open.</summary>
    public void Announce(Action open) => m_News.Enqueue(open);

    /// <inheritdoc cref="IngarageUI.Announce(string, string)"/>
    public static void Announce(string title, string text) => m_Messages.Enqueue((title, text));

    public void Look()
    {
        m_Arrival ??= Clock.Real;
        var isCovered = IsCovered;
        if (ui.GarageScreen != GarageScreen.Main) m_LastPress = -SecondsToRest;
        // A key that has just closed a window belongs to that window.
        else if (IsPressing && !isCovered && !m_WasCovered) m_LastPress = Clock.Real;
        m_WasCovered = isCovered;
        if (Clock.Frame % FramesBetweenLooks != 0) return;
        OpenNext(isCovered);
        if (!isCovered && IsCovered) HastyPresses.Ignore();
    }

    private void OpenNext(bool isCovered)
    {
        if (!isCovered && m_News.TryDequeue(out var open))
        {
            open();
            isCovered = true;
        }
        else if (!isCovered && m_Messages.TryDequeue(out var message))
        {
            ui.ShowMessage(message.Title, message.Text);
            isCovered = true;
        }

        if (isCovered || ui.GarageScreen != GarageScreen.Main) m_Arrival = Clock.Real;
        // Nothing may come between the player and a car just bought at the dealer's.
        m_HasProposed |= ui.GarageScreen == GarageScreen.Shop;
        if (Clock.Real - m_Arrival < Pause || Clock.Real - m_LastPress < Pause || !OnlineServicePF.IsWelcomeDataReceived) return;
        var isGiftDue = GiftWeek.Now().IsDue;
        // Reset for the next day's gift, since the player may still be in the garage.
        m_HasShownGift &= isGiftDue;
        if (OnlineServicePF.MyLevel > OnlineServicePF.LastClaimedLevel && Clock.Real > m_NextLevelLook) ShowLevel();
        else if (ui.Prompts.AskForName()) m_HasProposed = true;
        else if (isGiftDue && !m_HasShownGift && !ui.InTutorial) ShowGift();
        else if (!ui.InTutorial) Propose();
    }

    /// <summary>
    /// Makes at most one proposal per visit. A busy player would hit it by mistake, and gets it after a rest or on the next visit to
    /// the first screen.
    /// </summary>
    private void Propose()
    {
        if (m_HasProposed || Clock.Real - m_LastPress < SecondsToRest) return;
        if (ui.Prompts.ShowWhenDue() || ui.NoAdsPopup.ShowWhenDue()) m_HasProposed = true;
        else ui.SpecialFuelOfferPanel.ShowWhenDue();
    }

    private void ShowLevel()
    {
        // If the claim fails, the window comes back, but less and less often.
        m_NextLevelLook = Clock.Real + m_SecondsToLevel;
        m_SecondsToLevel *= 2;
        ui.LevelUpPanel.UpdatePanel(
            OnlineServicePF.LastClaimedLevelXp, OnlineServicePF.MyXp, () => IsCovered || ui.GarageScreen != GarageScreen.Main);
    }

    private void ShowGift()
    {
        m_HasShownGift = true;
        ui.ChangeScreen(GarageScreen.GiftCash, ScreenTransition.Modal);
    }
}
