/*
 * Builds one row of a list of matches, with a result stripe, a picture, a name and a result text.
 * The constructor creates these children once and leaves the row hidden; each `SetInfo` call then
 * rewrites them, so one row can serve for one match after another.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>One of a player's last duels, with the opponent and the result.</summary>
public sealed class ProfilePanelOpponent : Element
{
    private static readonly Color m_WinTextColor = new(63, 248, 93);
    private static readonly Color m_DrawTextColor = new(248, 210, 58);

    public ProfilePanelOpponent()
    {
        (Size, Shown) = (new Vector2(448, 72), false);
        // The name fills what the others leave: the picture ends at 75 and the name starts at 92,
        // while its right margin of 130 clears the 124 units of the result.
        Children =
        [
            SideImage = new Image { Dock = Anchor.Left, Size = new Vector2(5, 60), Radius = 2 },
            Picture = new ProfilePicture { Dock = Anchor.Left, X = 15, Size = new Vector2(60), Expires = true },
            NameText = new Label { Anchor = Anchor.Fill, Margin = new Edges(92, 0, 130, 0) },
            WinLossText = new Label
            {
                Dock = Anchor.Right, Size = new Vector2(124, 40), FontSize = TextSize.Label, Weight = FontWeight.Bold,
                Align = TextAlign.Right,
            },
        ];
    }

    public Image SideImage { get; }

    public ProfilePicture Picture { get; }

    public Label NameText { get; }

    public Label WinLossText { get; }

    /// <summary>Shows a match, or hides the row if there is none.</summary>
    public void SetInfo(MatchResultInfo? info)
    {
        // Without a match the old texts stay in the hidden row; the next match overwrites them.
        Shown = info != null;
        if (info == null) return;
        NameText.Text = $"{info.displayName}";
        // Whatever is neither a win nor a loss is shown as a draw, including any value added to
        // the enum later.
        var (key, color) = info.matchResult switch
        {
            MatchResult.Win => ("ID_Win", m_WinTextColor),
            MatchResult.Loss => ("ID_Loss", Palette.Red),
            _ => ("ID_Draw", m_DrawTextColor),
        };
        WinLossText.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        WinLossText.Color = SideImage.Color = color;
        Picture.Show(info.avatarUrl);
    }
}
