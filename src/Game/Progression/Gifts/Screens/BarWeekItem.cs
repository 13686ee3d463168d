using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>A special gift in the round of special days.</summary>
public sealed class BarWeekItem : Element
{
    private static readonly Color m_Ground = new(48, 48, 51);

    private readonly Plate m_WeekImage;
    private readonly Image m_GiftBox;
    private readonly Element m_Tick;
    private readonly Label m_DayText;

    public BarWeekItem()
    {
        Size = new Vector2(68);
        Children =
        [
            m_WeekImage = new Plate { Anchor = Anchor.Fill, FrameColor = Palette.Steel },
            m_GiftBox = new Image { Anchor = Anchor.Fill, Margin = new Edges(10), KeepsAspect = true },
            m_Tick = new Image { Size = new Vector2(36), Icon = Icons.Check, Color = Palette.Ink },
            m_DayText = new Label
            {
                Anchor = Anchor.Bottom, Y = -22, Size = new Vector2(80, 28), FontSize = TextSize.Label, Weight = FontWeight.Bold, Align = TextAlign.Center,
                Color = Palette.Paper,
            },
        ];
    }

    /// <param name="day">Counted from 0.</param>
    /// <param name="views">The rewards in it.</param>
    /// <param name="isDone">Whether it was already claimed.</param>
    public void Show(int day, IReadOnlyList<TitleDailyRewardView> views, bool isDone)
    {
        m_DayText.Text = $"{day + 1}";
        m_GiftBox.Texture = RewardPicture.Of(views);
        m_GiftBox.Shown = !isDone;
        m_Tick.Shown = isDone;
        m_WeekImage.Color = isDone ? Palette.Green : m_Ground;
        m_WeekImage.FrameColor = isDone ? Palette.Green : Palette.Steel;
    }
}
