using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Social;

/// <summary>Links the player's account to a sign-in that opens it from any device, or unlinks it.</summary>
public sealed class ConnectAccountPanel : Popup
{
    private const float LinkingSeconds = 5;
    private const float ButtonDistance = 200;

    private readonly Label m_TitleText;
    private readonly Label m_DescriptionText;
    private readonly Spinner m_BusyIndicator;
    private ConnectReason m_ConnectReason;
    private AccountType m_AccountType = AccountType.Facebook;
    private DelayedCall? m_Busy;

    public ConnectAccountPanel() : base(Window(860, 560)) => Fill(
        m_TitleText = CreateTitle("ID_ConnectAccount"),
        CreateCloseButton(),
        new Image { Anchor = Anchor.Top, Y = -190, Size = new Vector2(96), Icon = Icons.Link, Color = Palette.Paper },
        m_DescriptionText = new Label
        {
            Anchor = Anchor.Top, Y = -312, Size = new Vector2(640, 90), Wraps = true, Align = TextAlign.Center, Color = Palette.Chalk.WithAlpha(0.85f),
        },
        FacebookButton = CreateButton(LoginType.Facebook, Icons.Friends, "ID_SocialAccount"),
        AppleButton = CreateButton(LoginType.Apple, Icons.Key, "ID_DeviceAccount"),
        m_BusyIndicator = new Spinner { Anchor = Anchor.Bottom, Y = 96, Shown = false });

    public enum ConnectReason
    {
        SaveProgress,
        FindFriends,
    }

    public enum AccountType
    {
        All,
        Facebook,
        Apple,
    }

    public MainButton FacebookButton { get; private set; }

    public MainButton AppleButton { get; private set; }

    private bool IsBusy => m_Busy is { Pending: true };

    public void SetConnectReason(ConnectReason reason) => m_ConnectReason = reason;

    public void SetAccountType(AccountType type) => m_AccountType = type;

    public override void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        ClosePanel();
    }

    /// <summary>Updates the window with the account's present state.</summary>
    public void Refresh()
    {
        var linked = Registry.LoginType;
        var isFree = linked == LoginType.Custom;
        var (hasFacebook, hasApple) = isFree
            ? (m_AccountType != AccountType.Apple, m_AccountType != AccountType.Facebook)
            : (linked == LoginType.Facebook, linked == LoginType.Apple);
        (FacebookButton.Shown, AppleButton.Shown) = (hasFacebook && !IsBusy, hasApple && !IsBusy);
        (FacebookButton.X, AppleButton.X) = hasFacebook && hasApple ? (-ButtonDistance, ButtonDistance) : (0, 0);
        m_BusyIndicator.Shown = IsBusy;
        m_TitleText.Localized(isFree ? "ID_ConnectAccount" : "ID_SignOut", GuiLocalize.CaseType.AllUpper);
        var (text, button) = Network.Server == null ? ("ID_AccountWithoutServer", isFree ? "ID_Connect" : "ID_Disconnect")
            : !isFree ? ("ID_IfDisconnectAccount", "ID_Disconnect")
            : (m_ConnectReason, m_AccountType) switch
            {
                (ConnectReason.FindFriends, AccountType.All) => ("ID_ConnectToAppleOrFacebookFriends", "ID_FindYourFriends"),
                (ConnectReason.FindFriends, AccountType.Facebook) => ("ID_ConnectToFacebookFriends", "ID_FindYourFriends"),
                (ConnectReason.FindFriends, _) => ("ID_ConnectToAppleFriends", "ID_FindYourFriends"),
                (_, AccountType.All) => ("ID_ConnectYourGameToAppleOrFacebook", "ID_SaveYourProgress"),
                (_, AccountType.Facebook) => ("ID_ConnectYourGameToFacebook", "ID_SaveYourProgress"),
                _ => ("ID_ConnectYourGameToApple", "ID_SignInApple"),
            };
        m_DescriptionText.Text = Localization.Localize(text);
        FacebookButton.Text = AppleButton.Text = Localization.Localize(button, GuiLocalize.CaseType.AllUpper);
        IngarageUI.Instance!.ProfileMainPanel.ProfilePanel.RefreshFacebookButton();
    }

    public void ShowAccountLinkedMessage() => Tell("ID_AccountConnectedSuccess");

    protected override void OnOpened()
    {
        SetBusy(false);
        Focus.Suggest(FacebookButton.Shown ? FacebookButton : AppleButton);
    }

    private static void ClosePanel() => IngarageUI.Instance!.CloseModal(GarageScreen.ConnectAccount);

    private static void Tell(string key) => IngarageUI.Instance!.ShowMessage(Localization.Localize("ID_Account"), Localization.Localize(key));

    /// <param name="kind">The provider of the sign-in.</param>
    /// <param name="sign">The provider's icon.</param>
    /// <param name="name">The key of its name, which is shown above the button, since two buttons have the same text.</param>
    private MainButton CreateButton(LoginType kind, Icon sign, string name) => new()
    {
        Anchor = Anchor.Bottom, Y = 84, Size = new Vector2(380, 100), FontSize = TextSize.Row, Icon = sign, OnClick = () => OnLinkClicked(kind),
        Children =
        [
            new Heading { Anchor = Anchor.Top, Y = 24, Size = new Vector2(380, 26), Align = TextAlign.Center }
                .Localized(name, GuiLocalize.CaseType.AllUpper),
        ],
    };

    /// <summary>Disables the buttons while a request is running, for a limited time.</summary>
    private void SetBusy(bool isBusy)
    {
        m_Busy?.Cancel();
        m_Busy = isBusy ? Timers.After(LinkingSeconds, GiveUp, this) : null;
        Refresh();
    }

    private void GiveUp()
    {
        SetBusy(false);
        if (Shown) Tell(BackendClient.Hindrance);
    }

    private void OnLinkClicked(LoginType kind)
    {
        SoundManager.Instance.PlayButtonClick();
        var signIn = LinkedAccount.SignInOf(kind);
        if (LinkedAccount.IsLinked(kind)) Unlink(kind);
        else if (signIn.IdentityToken.Length > 0) Link(kind);
        else
            signIn.Login(() =>
            {
                if (Alive && Shown) Link(kind);
            });
    }

    private void Unlink(LoginType kind)
    {
        SetBusy(true);
        LinkedAccount.Unlink(kind, () =>
        {
            if (!Alive) return;
            SetBusy(false);
            ClosePanel();
            Tell("ID_AccountDisconnected");
        });
    }

    private void Link(LoginType kind)
    {
        SetBusy(true);
        LinkedAccount.Link(kind, force: false, () =>
        {
            if (!Alive) return;
            SetBusy(false);
            ClosePanel();
            ShowAccountLinkedMessage();
        }, () => LinkedAccount.FindOwner(kind, owner => OnlineServicePF.GetProfileCustom(owner, withGold: true, withGarageWorth: true, profile =>
        {
            // Whoever has closed the window goes on with this garage, and mustn't be asked in passing which one to lose.
            if (!Alive || !Shown) return;
            SetBusy(false);
            ClosePanel();
            IngarageUI.Instance!.OpenConflictAccountPanel(profile, kind);
        })));
    }
}
