/*
 * Steps through the panels for an account and keeps a view of each. Sign-in and connection are
 * closed in the reverse order of their opening before the conflict appears.
 */
namespace Duneshift.Pictures;

/// <summary>An account is connected, signed in to, in conflict with another one, and deleted.</summary>
public sealed class LinkAccount : ProfileScreens
{
    protected override void Show(Player player)
    {
        Window.ProfilePanel.ConnectFacebookButton.Click();
        player.Wait(0.5f);
        player.KeepView();
        Ui.ConnectAccountPanel.FacebookButton.Click();
        player.Wait(0.5f);
        player.Type("mara.v");
        Ui.PracticeSignIn.PasswordField.Text = "secret";
        player.KeepView();
        Ui.PracticeSignIn.OnClosePressed();
        Ui.ConnectAccountPanel.OnClosePressed();
        // This account is made up and handed straight to the panel, so no real conflict has to
        // arise.
        var other = new Duneshift.Game.Backend.Profile { displayName = "mara.v", gold = 9640, lastVehicle = 3, lastLogin = new DateTime(2026, 8, 14) };
        Ui.OpenConflictAccountPanel(other, LoginType.Facebook);
        player.Wait(0.5f);
        player.KeepView();
        Ui.ConflictAccountPanel.OnClosePressed();
        Ui.OpenDeleteAccountPanel();
        player.Wait(0.5f);
        // Switches the toggle, but nothing here goes on to confirm the deletion.
        Ui.DeleteAccountPanel.Toggle.Click();
        player.Wait(0.2f);
        player.KeepView();
    }
}
