using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Menus;

namespace Duneshift.Game.Social;

/// <summary>A row for a player; a press opens their profile.</summary>
public abstract class SocialRow : Pressable
{
    public const float RowWidth = 1792;
    public const float RowHeight = 88;

    /// <summary>The left edge of the two lines, beside the picture.</summary>
    protected const float NameX = 184;

    private const float ButtonHeight = 68;

    private bool m_HasGround;

    protected SocialRow()
    {
        Size = new Vector2(RowWidth, RowHeight);
        Children =
        [
            Order = new Label
            {
                Dock = Anchor.Left, X = 8, Size = new Vector2(56, 40), FontSize = TextSize.Button, Weight = FontWeight.ExtraBold, Leans = true,
                Align = TextAlign.Right, Color = Palette.Paper,
            },
            ProfilePic = new ProfilePicture { Dock = Anchor.Left, X = 84, Size = new Vector2(76), Expires = true },
        ];
    }

    protected Label Order { get; }

    protected ProfilePicture ProfilePic { get; }

    protected override float Overhang => 16;

    protected void ShowOrder(int order)
    {
        Order.Text = $"{order + 1}.";
        m_HasGround = order % 2 == 0;
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        var strength = (m_HasGround ? 0.07f : 0) + 0.05f * Hover;
        if (strength > 0) painter.Box(painter.Area, Palette.Chalk.WithAlpha(strength), Measure.InnerRadius);
        if (IsFocused) painter.Frame(painter.Area, Palette.Orange, 3, Measure.InnerRadius);
    }

    /// <summary>One of the row's two lines.</summary>
    protected static Label CreateLine(float y, float width, bool isName) => new()
    {
        Dock = Anchor.Left, Position = new Vector2(NameX, y), Size = new Vector2(width, 36), FontSize = isName ? TextSize.Row : TextSize.Label,
        Weight = isName ? FontWeight.Bold : FontWeight.SemiBold, Color = isName ? Palette.Chalk : Palette.Paper,
    };

    /// <param name="right">The distance between the right edges of the button and the row.</param>
    protected static Button CreateButton(float right, float width, Icon icon, Action press) => new()
    {
        Dock = Anchor.Right, X = -right, Size = new Vector2(width, ButtonHeight), Icon = icon, OnClick = press,
    };
}
