using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Garage;

/// <summary>Shows the state of the login, and greets the player after it or on the first visit to the garage.</summary>
internal sealed class LoginNotice(IngarageUI ui)
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float PatientSeconds = 4;
    private const float GreetingDelay = 2;

    /// <summary>A friend's link leads to the race a moment after the player has written a name.</summary>
    private const float SecondsToSetOut = 0.3f;

    /// <summary>Static, since it waits for the next garage if the player goes to a race before, perhaps even before the login.</summary>
    private static bool m_IsGreetingDue;

    private Routine? m_Telling;

    static LoginNotice() => HostReset.Register(() => m_IsGreetingDue = false);

    /// <summary>Whether a greeting would be over before the player has time for it.</summary>
    private bool IsPlayerBusy => ui.IsCovered || ui.GarageScreen == GarageScreen.Loading;

    public void Start()
    {
        if (GarageManager.GarageLoadCountInThisRun == 0 || !OnlineServicePF.IsWelcomeDataReceived) Begin();
        else if (m_IsGreetingDue) m_Telling = ui.StartRoutine(Greet());
    }

    /// <summary>Also called when the player has opened another account.</summary>
    public void Begin()
    {
        m_Telling?.Stop();
        m_IsGreetingDue = true;
        ConnectionNotice.IsToldElsewhere = true;
        m_Telling = ui.StartRoutine(Tell());
    }

    public void Stop() => ConnectionNotice.IsToldElsewhere = false;

    private IEnumerator<Wait?> Tell()
    {
        TellOfLogin();
        var (nextNotice, isAway) = (Clock.Real + PatientSeconds, false);
        while (!OnlineServicePF.IsWelcomeDataReceived)
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            if (OnlineServicePF.IsLoggedIn())
            {
                // The rest of the player's data may take some seconds more.
                if (isAway) TellOfLogin();
                isAway = false;
                continue;
            }

            if (Clock.Real < nextNotice) continue;
            // Leave time for other notices.
            nextNotice = Clock.Real + PatientSeconds;
            isAway = true;
            Say(Network.IsServerChanged ? Localization.Localize("ID_ServerChanged") : OnlineServicePF.LoginHindranceText);
        }

        Stop();
        TellOfLogin();
        m_Telling = ui.StartRoutine(Greet());
    }

    private IEnumerator<Wait?> Greet()
    {
        yield return Wait.RealSeconds(GreetingDelay);
        if (IsPlayerBusy) ui.InfoPanel.HidePanel(0);
        while (IsPlayerBusy)
        {
            while (IsPlayerBusy) yield return null;
            yield return Wait.RealSeconds(SecondsToSetOut);
        }

        m_IsGreetingDue = false;
        ui.InfoPanel.OpenPanel(Greeting(), autoHide: true);
    }

    /// <summary>Who plays alone has nothing to log in to.</summary>
    private void TellOfLogin()
    {
        if (Network.Server == null) ui.InfoPanel.HidePanel(0);
        else Say(Localization.Localize("ID_LoggingIn"));
    }

    private void Say(string text) => ui.InfoPanel.OpenPanel(text, autoHide: false);

    /// <summary>Newcomers to a server have given a name by now.</summary>
    private static string Greeting() => OnlineServicePF.NewlyCreatedAccount && OnlineServicePF.IsDisplayNameEmpty
        ? Localization.Localize("ID_WelcomeDuneshift")
        : Localization.Localize("ID_WelcomeBackPlayer").Fill(
            $"<color=#14E465>{OnlineServicePF.OwnName with { IsMe = false }}</color>");
}
