/*
 * Shows one number of the profile under its heading. An empty Text means that the value isn't
 * known yet and draws a bar in its place, while a value such as "-" counts as known.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>A statistic with its name. A bar is shown until the value is known.</summary>
public sealed class ProfileFigure : Element
{
    private const float Across = 184;

    private readonly Label m_Value;

    public ProfileFigure(int column, string title)
    {
        (Dock, Position, Size) = (Anchor.TopLeft, new Vector2(608 + 196 * column, -252), new Vector2(Across, 96));
        Children =
        [
            new Heading { Dock = Anchor.TopLeft, Size = new Vector2(Across, 26) }.Localized(title, GuiLocalize.CaseType.AllUpper),
            m_Value = new Label
            {
                Dock = Anchor.BottomLeft, Size = new Vector2(Across - 16, 64), FontSize = 52, Weight = FontWeight.ExtraBold,
                Leans = true, GroupsDigits = true,
            },
        ];
    }

    public string Text
    {
        get => m_Value.Text;
        set
        {
            m_Value.Text = value;
            // OnDraw depends on whether the text is empty, so a new text calls for a new drawing.
            Touch();
        }
    }

    protected override void OnDraw(Painter painter)
    {
        if (Text.Length == 0) painter.Box(new Area(0, 44, 110, 36), Palette.Chalk.WithAlpha(0.09f), Measure.InnerRadius);
    }
}
