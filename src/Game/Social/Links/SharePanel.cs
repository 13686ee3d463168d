/*
 * Shows a link inside the command that PlayCommand.Follow builds, and reports whether the player
 * copied it. Share fills and opens the window; OnCopyPressed copies the command, reports true and
 * starts the timer that closes the window. OnClosed reports false, which reaches the caller only
 * if nothing was reported before, because Tell gives up the callback on first use.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Social;

/// <summary>Gives the player a link to pass on, with the command that opens it.</summary>
public sealed class SharePanel : Popup
{
    /// <summary>
    /// How long the confirmation stays visible after copying before the window closes by itself.
    /// </summary>
    private const float ThanksSeconds = 1.2f;

    private readonly Label m_Title;
    private readonly Label m_Text;
    private readonly Label m_LinkText;
    private readonly Label m_Copied;
    /// <summary>
    /// The unescaped command for the clipboard. The label gets a version escaped for rich text,
    /// which could differ from what must be pasted.
    /// </summary>
    private string m_Command = "";
    private Action<bool>? m_Shared;
    /// <summary>
    /// Null until the first copy, and kept after the timer has run.
    /// </summary>
    private DelayedCall? m_Farewell;

    public SharePanel() : base(Window(900, 540)) => Fill(
        m_Title = new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(42, -30), Size = new Vector2(740, 60), FontSize = TextSize.MainButton,
            Weight = FontWeight.ExtraBold, Leans = true,
        },
        CreateCloseButton(),
        m_Text = new Label { Dock = Anchor.AlongTop, Y = -104, Size = new Vector2(-84, 80), Wraps = true, Color = Palette.Chalk.WithAlpha(0.85f) },
        new Plate
        {
            Dock = Anchor.AlongTop, Y = -200, Size = new Vector2(-84, 128), Color = Palette.Ink.WithAlpha(0.55f), FrameColor = Palette.Chalk.WithAlpha(0.18f),
            Children =
            [
                new Image { Dock = Anchor.Left, X = 22, Size = new Vector2(32), Icon = Icons.Link, Color = Palette.Paper },
                m_LinkText = new Label { Anchor = Anchor.Fill, Margin = new Edges(72, 0, 22, 0), FontSize = TextSize.Button, Wraps = true },
            ],
        },
        CopyButton = new MainButton { Anchor = Anchor.Bottom, Y = 132, Size = new Vector2(420, 104), Icon = Icons.Copy, OnClick = OnCopyPressed }
            .Localized("ID_Copy", GuiLocalize.CaseType.AllUpper),
        m_Copied = new Label
        {
            Anchor = Anchor.AlongBottom, Y = 44, Size = new Vector2(0, 40), Align = TextAlign.Center, Weight = FontWeight.SemiBold, Color = Palette.Green,
        }.Localized("ID_Copied"));

    public MainButton CopyButton { get; private set; }

    /// <param name="title">The key of the heading.</param>
    /// <param name="text">The key of the text that explains the link.</param>
    /// <param name="shared">Called once, with whether the player copied the link.</param>
    public void Share(string title, string text, string link, Action<bool>? shared = null)
    {
        m_Shared = shared;
        m_Title.Text = Localization.Localize(title, GuiLocalize.CaseType.AllUpper);
        m_Command = PlayCommand.Follow(link);
        (m_Text.Text, m_LinkText.Text) = (Localization.Localize(text), RichText.Escape(m_Command));
        (m_Copied.Shown, CopyButton.Usable) = (false, true);
        UpdatePanel(true);
        Focus.Suggest(CopyButton);
    }

    protected override void OnClosed()
    {
        // Don't let the last link's timer close this window.
        m_Farewell?.Cancel();
        Tell(false);
    }

    private void Tell(bool isShared)
    {
        // The field is cleared before the call, so a callback that opens the panel again through
        // Share keeps its new callback, and a second Tell finds null.
        var shared = m_Shared;
        m_Shared = null;
        shared?.Invoke(isShared);
    }

    private void OnCopyPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        Clipboard.Text = m_Command;
        (m_Copied.Shown, CopyButton.Usable) = (true, false);
        // This must come before the window closes, or OnClosed would report false for a link that
        // was copied.
        Tell(true);
        // If the player closes the window after half a second, OnClosed cancels the remaining 0.7
        // seconds.
        m_Farewell = Timers.AfterReal(ThanksSeconds, () => UpdatePanel(false), this);
    }
}
