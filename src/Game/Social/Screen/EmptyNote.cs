using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Social;

/// <summary>Explains an empty list.</summary>
internal sealed class EmptyNote : Element
{
    private readonly Image m_Sign;
    private readonly Label m_Title;
    private readonly Label m_Text;

    public EmptyNote()
    {
        Size = new Vector2(1000, 260);
        Children =
        [
            m_Sign = new Image { Anchor = Anchor.Top, Y = -44, Size = new Vector2(88), Color = Palette.Steel },
            m_Title = new Label
            {
                Anchor = Anchor.Top, Y = -134, Size = new Vector2(1000, 60), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold, Leans = true,
                Align = TextAlign.Center,
            },
            m_Text = new Label { Anchor = Anchor.Top, Y = -200, Size = new Vector2(800, 80), Wraps = true, Align = TextAlign.Center, Color = Palette.Paper },
        ];
    }

    /// <summary>Shows an icon, a title given by its key, and a text.</summary>
    public void Show(Icon sign, string title, string text) =>
        (Shown, m_Sign.Icon, m_Title.Text, m_Text.Text) = (true, sign, Localization.Localize(title), text);
}
