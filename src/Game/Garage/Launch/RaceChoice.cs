/*
 * Connects the selection panels of the garage to the one button in the bottom panel that they
 * share. The constructor subscribes to the panels, and each handler then works out anew whether
 * the button is locked, usable or shown. Confirming in a panel does the same as pressing the
 * button. Opening the loading screen is what starts the race, through RaceLaunch.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Race;

namespace Duneshift.Game.Garage;

/// <summary>Updates the bar below the carousels and the ladder for the present choice, and starts the race.</summary>
internal sealed class RaceChoice
{
    private static readonly Vector2 m_PlaceOfProgress = new(-40, 34);

    private readonly IngarageUI m_Ui;

    public RaceChoice(IngarageUI ui)
    {
        m_Ui = ui;
        // Must exist before the subscriptions below, since a change to the loading screen uses it
        // at once.
        Launch = new RaceLaunch(ui);
        ui.GameModePanel.SelectionChanged += OnModeChanged;
        ui.MapSelectPanel.SelectionChanged += OnMapChanged;
        ui.MultiBetPanel.SelectionChanged += OnRoomChanged;
        ui.ChallengeModePanel.Changed += OnLadderChanged;
        ui.GameModePanel.Confirmed += ui.OnNextPressed;
        ui.MapSelectPanel.Confirmed += ui.OnNextPressed;
        ui.MultiBetPanel.Row.Confirmed += ui.OnNextPressed;
        ui.ChallengeModePanel.Ladder.Confirmed += ui.OnNextPressed;
        ui.Screens.OnGarageScreenChanged += OnScreenChanged;
    }

    public RaceLaunch Launch { get; }

    /// <summary>Opens the present panel again, after a change that affects all of it.</summary>
    public void Refresh()
    {
        switch (m_Ui.GarageScreen)
        {
            case GarageScreen.ModeSelection: m_Ui.GameModePanel.UpdatePanel(true); break;
            case GarageScreen.MapSelection: m_Ui.MapSelectPanel.UpdatePanel(true); break;
            case GarageScreen.BetModeSelection: m_Ui.MultiBetPanel.Refresh(); break;
            case GarageScreen.ChallengeMode: m_Ui.ChallengeModePanel.UpdatePanel(true); break;
        }
    }

    /// <summary>
    /// Makes the button usable again first, because a map that was still loading may have left it
    /// unusable.
    /// </summary>
    private void OnScreenChanged(GarageScreen screen)
    {
        m_Ui.BottomPanel.NextButton.Usable = true;
        if (screen == GarageScreen.Main) MapRepository.Instance.FetchQuietly();
        if (screen == GarageScreen.ModeSelection) m_Ui.GameModePanel.Recall();
        if (screen == GarageScreen.Loading) Launch.OnGameModeNext();
    }

    private void OnModeChanged()
    {
        m_Ui.BottomPanel.FuelActive = !GameManager.IsDuel;
        m_Ui.BottomPanel.NextButton.Locked = m_Ui.GameModePanel.LockedCheck();
    }

    /// <summary>
    /// A locked map keeps the button usable even while it loads. Only a map that is unlocked and
    /// still loading makes it unusable.
    /// </summary>
    private void OnMapChanged()
    {
        var isLocked = m_Ui.MapSelectPanel.LockedCheck();
        m_Ui.BottomPanel.NextButton.Locked = isLocked;
        m_Ui.BottomPanel.NextButton.Usable = isLocked || !m_Ui.MapSelectPanel.IsLoading;
    }

    /// <summary>Other hindrances have a way out, to which the button leads.</summary>
    private void OnRoomChanged()
    {
        // The button is shared, so a change of room while another screen is open must not
        // overwrite that screen's lock. With no room selected the button is unlocked.
        if (m_Ui.GarageScreen == GarageScreen.BetModeSelection)
            m_Ui.BottomPanel.NextButton.Locked = MultiBetPanel.SelectedRoom is { } room && !room.TrophySatisfied();
    }

    /// <summary>
    /// While the ladder loads, the progress is shown and the button hidden. Afterwards a logged-in
    /// player with no next level sees neither, but a player who isn't logged in still gets the
    /// button.
    /// </summary>
    private void OnLadderChanged()
    {
        var ladder = m_Ui.ChallengeModePanel;
        // The progress takes the button's place, since there is no other that is free in every window.
        m_Ui.BottomPanel.NextButton.Shown = !ladder.IsLoading && (ladder.HasNext || !OnlineServicePF.IsLoggedIn());
        if (ladder.IsLoading) m_Ui.DownloadingPanel.ShowPanel(Anchor.BottomRight, m_PlaceOfProgress);
        else m_Ui.DownloadingPanel.HidePanel();
    }
}
