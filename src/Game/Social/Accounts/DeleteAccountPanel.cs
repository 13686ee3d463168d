using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Social;

/// <summary>Deletes the player's account after two confirmations.</summary>
public sealed class DeleteAccountPanel : Popup
{
    private const float TextLeft = 268;

    private readonly Element m_Buttons;

    public DeleteAccountPanel() : base(Window(1032, 400))
    {
        Fill(
            new DangerSlab { Anchor = Anchor.Fill },
            new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(TextLeft, -30), Size = new Vector2(700, 60), FontSize = TextSize.MainButton,
                Weight = FontWeight.ExtraBold, Leans = true,
            }.Localized("ID_DeleteAccount", GuiLocalize.CaseType.AllUpper),
            InfoText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(TextLeft, -100), Size = new Vector2(724, 84), Wraps = true,
                Color = Palette.Chalk.WithAlpha(0.85f),
            },
            m_Buttons = new Element
            {
                Anchor = Anchor.Fill,
                Children =
                [
                    Toggle = new CheckBox { Dock = Anchor.TopLeft, Position = new Vector2(TextLeft, -194), Size = new Vector2(600, Measure.Target) }
                        .Localized("ID_DeleteAll"),
                    YesButton = new DangerButton
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(TextLeft, 32), Size = new Vector2(260, 76), IsFilled = true, OnClick = OnYesPressed,
                    }.Localized("ID_Delete", GuiLocalize.CaseType.AllUpper),
                    NoButton = new Button
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(TextLeft + 280, 32), Size = new Vector2(214, 76),
                        OnClick = OnClosePressed,
                    }
                        .Localized("ID_No", GuiLocalize.CaseType.AllUpper),
                ],
            },
            QuitButton = new Button
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(TextLeft, 32), Size = new Vector2(260, 76), OnClick = GameHost.RequestQuit,
            }.Localized("ID_Quit", GuiLocalize.CaseType.AllUpper));
        Toggle.Changed += isOn => YesButton.Usable = isOn;
    }

    public Label InfoText { get; }

    public CheckBox Toggle { get; }

    public DangerButton YesButton { get; }

    public Button NoButton { get; }

    /// <summary>Ends the game, since there is no login before the next start.</summary>
    public Button QuitButton { get; }

    public override void OnClosePressed()
    {
        if (OnlineServicePF.PlayerAccountJustDeleted) GameHost.RequestQuit();
        else base.OnClosePressed();
    }

    protected override void OnOpened()
    {
        Toggle.IsOn = YesButton.Usable = false;
        InfoText.Text = Localization.Localize(Network.Server == null ? "ID_DeleteContext" : "ID_DeleteOnServer");
        Focus.Suggest(NoButton, isMarked: true);
        ShowDeletion();
    }

    /// <summary>After the deletion the player can only quit.</summary>
    private void ShowDeletion()
    {
        var isDeleted = OnlineServicePF.PlayerAccountJustDeleted;
        (m_Buttons.Shown, QuitButton.Shown) = (!isDeleted, isDeleted);
        if (!isDeleted) return;
        InfoText.Text = Localization.Localize("ID_DeleteSuccessful");
        Focus.Suggest(QuitButton);
    }

    private void OnYesPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        YesButton.Usable = false;
        OnlineServicePF.DeletePlayer(() =>
        {
            // The window may have been closed before the answer arrived, and the player have raced since.
            if (Alive && Shown) ShowDeletion();
            else IngarageUI.Instance?.OpenDeleteAccountPanel();
        }, () =>
        {
            if (!Alive) return;
            YesButton.Usable = Toggle.IsOn;
            InfoText.Text = Localization.Localize(BackendClient.Hindrance);
        });
    }
}
