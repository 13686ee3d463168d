namespace Duneshift.Game.Garage;

/// <summary>The player's position in the menus, and the way back.</summary>
public sealed class ScreenStack(IScreenActions actions)
{
    private readonly List<ScreenEntry> m_garageScreenStack = [];
    private ScreenEntry? m_GarageScreen;

    /// <summary>Raised with the screen being left, if any, and the next one. Not raised when going back.</summary>
    public event Action<GarageScreen?, GarageScreen>? OnGarageScreenPreChange;

    public event Action<GarageScreen>? OnGarageScreenChanged;

    /// <summary>The present screen, not counting windows over it.</summary>
    public GarageScreen Current => m_GarageScreen?.Screen ?? GarageScreen.Main;

    public GarageScreen? Previous { get; private set; }

    /// <summary>The last step on the way back, or null on the first screen.</summary>
    public ScreenEntry? Top => m_garageScreenStack.Count > 0 ? m_garageScreenStack[^1] : null;

    public void ChangeScreen(GarageScreen screen, ScreenTransition transition, Action? enterCallback = null)
    {
        if (transition == ScreenTransition.Modal)
        {
            // A screen that is opened again moves to the top, and one step back still closes it.
            Forget(screen);
            m_garageScreenStack.Add(new ScreenEntry(screen, transition));
            actions.EnterGarageScreen(screen, enterCallback);
            return;
        }

        // Modals would cover the next screen too. Only the profile stays open beneath the gear editor.
        if (screen != GarageScreen.Customization) CloseAllModals();
        OnGarageScreenPreChange?.Invoke(m_GarageScreen?.Screen, screen);
        if (m_GarageScreen is { } last)
        {
            Leave(last);
            if (last.Screen != screen) m_garageScreenStack.Add(last);
        }

        Enter(screen, enterCallback);
    }

    /// <summary>Returns to a screen; nothing is kept for a way back to the one that is left.</summary>
    public void GoToPreviousScreen(GarageScreen previous)
    {
        if (m_GarageScreen is { } last) Leave(last);
        Enter(previous, null);
    }

    /// <summary>
    /// Goes one step back: closes the window in front, or returns to the previous screen. False on the first screen.
    /// </summary>
    public bool GoBack()
    {
        if (Top is not { } top) return false;
        m_garageScreenStack.RemoveAt(m_garageScreenStack.Count - 1);
        if (top.Transition == ScreenTransition.Modal) actions.CloseModalPanel(top.Screen);
        else GoToPreviousScreen(top.Screen);
        return true;
    }

    /// <summary>Leaves a finished screen and all windows over it. Does nothing if the player has already left it.</summary>
    public void GoBackFrom(GarageScreen screen)
    {
        if (Current != screen) return;
        CloseAllModals();
        if (!GoBack()) GoToPreviousScreen(GarageScreen.Main);
    }

    public void CloseModal(GarageScreen screen)
    {
        if (Forget(screen)) actions.CloseModalPanel(screen);
    }

    public void CloseAllModals()
    {
        while (Top is { Transition: ScreenTransition.Modal }) GoBack();
    }

    /// <summary>Removes a modal that closed by itself from the stack. False if it wasn't there.</summary>
    public bool Forget(GarageScreen modal) => m_garageScreenStack.Remove(new ScreenEntry(modal, ScreenTransition.Modal));

    private void Leave(ScreenEntry last)
    {
        actions.ExitGarageScreen(last.Screen);
        Previous = last.Screen;
    }

    private void Enter(GarageScreen screen, Action? enterCallback)
    {
        m_GarageScreen = new ScreenEntry(screen, ScreenTransition.Push);
        actions.EnterGarageScreen(screen, enterCallback);
        OnGarageScreenChanged?.Invoke(screen);
    }
}
