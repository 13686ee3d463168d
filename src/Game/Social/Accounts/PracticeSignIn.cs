/*
 * Asks for a name and password in a popup and passes the resulting identity to one callback. Ask
 * stores the login type and callback, then opens the window; OnOpened resets the fields, and
 * OnSignInPressed sends them to the service. Success closes the window and then invokes the
 * callback, while an error puts a warning in it for another try. The stored callback also
 * identifies the current request, so an answer that arrives after closing is dropped.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Social;

/// <summary>Simulates an outer provider's sign-in, and tells the player so.</summary>
public sealed class PracticeSignIn : Popup
{
    private readonly Label m_Warning;
    private LoginType m_Kind;
    private Action<ProviderIdentity>? m_SignedIn;

    public PracticeSignIn() : base(Window(760, 640))
    {
        Fill(
            CreateTitle("ID_PracticeAccount"),
            CreateCloseButton(),
            new Label
            {
                Dock = Anchor.AlongTop, Y = -104, Size = new Vector2(-84, 108), Wraps = true, Color = Palette.Chalk.WithAlpha(0.85f),
                FontSize = TextSize.Button,
            }.Localized("ID_PracticeAccountText"),
            NameField = CreateField(-236, false),
            PasswordField = CreateField(-328, true),
            m_Warning = new Label { Dock = Anchor.AlongTop, Y = -412, Size = new Vector2(-84, 40), FontSize = TextSize.Button, Color = Palette.Gold },
            SignInButton = new MainButton { Anchor = Anchor.Bottom, Y = 98, Size = new Vector2(420, 100), OnClick = OnSignInPressed }
                .Localized("ID_SignIn", GuiLocalize.CaseType.AllUpper));
        NameField.Cancelled += OnClosePressed;
        PasswordField.Cancelled += OnClosePressed;
        // Enter in the second field goes through the button, so keyboard and mouse share
        // OnSignInPressed.
        NameField.Submitted += _ => Focus.Set(PasswordField);
        PasswordField.Submitted += _ => SignInButton.Click();
    }

    public TextField NameField { get; }

    public TextField PasswordField { get; }

    public MainButton SignInButton { get; }

    /// <param name="signedIn">Called after the window has closed, unless the player cancelled.</param>
    internal void Ask(LoginType kind, Action<ProviderIdentity> signedIn)
    {
        (m_Kind, m_SignedIn) = (kind, signedIn);
        UpdatePanel(true);
    }

    protected override void OnOpened()
    {
        (NameField.Hint, PasswordField.Hint) = (Localization.Localize("ID_AccountName"), Localization.Localize("ID_Password"));
        NameField.Text = PasswordField.Text = m_Warning.Text = "";
        // After a success the button is still disabled, since only the error path enables it
        // again.
        SignInButton.Usable = true;
        Focus.Suggest(NameField, isMarked: true);
    }

    /// <summary>
    /// Without a stored callback, an answer still under way fails the comparison in
    /// OnSignInPressed.
    /// </summary>
    protected override void OnClosed() => (m_SignedIn, PasswordField.Text) = (null, "");

    private static TextField CreateField(float y, bool isSecret) => new()
    {
        Dock = Anchor.AlongTop, Y = y, Size = new Vector2(-84, 76), MostChars = 64, IsSecret = isSecret,
    };

    private void OnSignInPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        SignInButton.Usable = false;
        // Closing clears the field, so the callback needs a local copy. ProviderSignIn.Login
        // creates a new closure each time, so a reopened window holds a different delegate even
        // for the same provider.
        var asked = m_SignedIn;
        OnlineServicePF.SignInToProvider(m_Kind, NameField.Text, PasswordField.Text, identity =>
        {
            // The player may have closed the window meanwhile, and even opened it again.
            if (!Alive || !Shown || m_SignedIn != asked) return;
            UpdatePanel(false);
            asked?.Invoke(identity);
        }, error =>
        {
            if (!Alive) return;
            SignInButton.Usable = true;
            // A 403 shows ID_WrongPassword; a status without its own case, such as 500, shows the
            // text for BackendClient.Hindrance.
            m_Warning.Text = Localization.Localize(error.Status switch
            {
                400 => "ID_PasswordTooShort",
                403 => "ID_WrongPassword",
                429 => "ID_TooManySignIns",
                _ => BackendClient.Hindrance,
            });
        });
    }
}
