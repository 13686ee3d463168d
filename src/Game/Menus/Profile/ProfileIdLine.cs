/*
 * Shows the player's id and copies it to the clipboard on a press, after which a short
 * confirmation appears beside the button. The id is held in its label alone, and that is where the
 * copy is taken from.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Menus;

/// <summary>The player's id for support, with a button that copies it.</summary>
public sealed class ProfileIdLine : Row
{
    private const float CopiedSeconds = 2;

    private readonly Label m_PlayerIdText;
    private DelayedCall? m_Hide;

    public ProfileIdLine()
    {
        Spacing = 8;
        Children =
        [
            new Label { Size = new Vector2(110, 48), FontSize = TextSize.Label, Color = Palette.Ash }.Localized("ID_PlayerId"),
            m_PlayerIdText = new Label { Size = new Vector2(230, 48), FontSize = TextSize.Label, Color = Palette.Ash },
            PlayerIdCopyButton = new IconButton
            {
                Size = new Vector2(48), HasGlass = false, Icon = Icons.Copy, Color = Palette.Paper, OnClick = CopyId,
            },
            PlayerIdCopiedText = new Label
            {
                Size = new Vector2(240, 48), FontSize = TextSize.Label, Color = Palette.Green, Shown = false,
            },
        ];
    }

    public Pressable PlayerIdCopyButton { get; }

    public Label PlayerIdCopiedText { get; }

    public string PlayerId { set => m_PlayerIdText.Text = value; }

    private void CopyId()
    {
        SoundManager.Instance.PlayButtonClick();
        Clipboard.Text = m_PlayerIdText.Text;
        PlayerIdCopiedText.Text = Localization.Localize("ID_Copied");
        PlayerIdCopiedText.Shown = true;
        // Cancels the hiding that an earlier press has planned, or it would cut this confirmation
        // short. After presses at 0 and 1.5 seconds the text goes at 3.5 and not at 2.
        m_Hide?.Cancel();
        m_Hide = Timers.AfterReal(CopiedSeconds, () => PlayerIdCopiedText.Shown = false, this);
    }
}
