/*
 * Draws one card in a row of gifts for videos, either coins or diamonds. Type and index are fixed
 * at construction and select the picture, while Show applies the changing state: claimed, ready,
 * or waiting with a countdown. It first lets ShowPlace in the base class set the place in the row,
 * then refines the frame and glow for a next gift that is not ready yet.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>A gift for a video: claimed, next, or later.</summary>
public sealed class GiftPanelGiftItem : GiftCard
{
    private readonly GiftType m_Type;
    private readonly int m_Index;
    private readonly Image m_Picture;
    private readonly Label m_GoldText;
    private readonly Image m_StopwatchIcon;
    private readonly Label m_TimeText;

    public GiftPanelGiftItem(GiftType type, int index) : base(growth: 28)
    {
        (m_Type, m_Index) = (type, index);
        Children =
        [
            Ground, Glow,
            m_Picture = new Image { Anchor = Anchor.Top, Y = -136, Size = new Vector2(160), KeepsAspect = true },
            m_GoldText = new Label
            {
                Anchor = Anchor.AlongBottom, Y = 104, Size = new Vector2(-24, 46), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold,
                GroupsDigits = true,
                Align = TextAlign.Center,
            },
            m_TimeText = new Label
            {
                Anchor = Anchor.AlongBottom, Y = 50, Size = new Vector2(-24, 34), FontSize = TextSize.Button, Weight = FontWeight.SemiBold,
                Align = TextAlign.Center,
            },
            m_StopwatchIcon = new Image { Anchor = Anchor.Bottom, Y = 50, Size = new Vector2(24), Icon = Icons.Clock, Color = Palette.Paper },
        ];
    }

    /// <param name="item">The gift as reported by the services.</param>
    /// <param name="isNext">Whether it is the next gift to claim.</param>
    public void Show(Gift.GiftItem item, bool isNext)
    {
        var isGold = m_Type == GiftType.Cash;
        // The card's index counts from 0 and the pictures from 1, so index 0 asks for picture 1.
        m_Picture.Texture = ResourceManager.Instance.FindGoldOrDiamondSprite(isGold, m_Index + 1);
        m_Picture.Alpha = m_GoldText.Alpha = item.Done ? 0.3f : 1;
        m_GoldText.Text = $"{TextPictures.Money(inDiamonds: !isGold)} {item.Reward}";
        // Being next is not enough: the waiting time must have run out, too. A later gift with 0
        // seconds left still shows its time instead of the ready text.
        var isReady = isNext && item.RemainingSeconds == 0;
        m_TimeText.Text = item.Done ? Localization.Localize("ID_Claimed")
            : isReady ? Localization.Localize("ID_GiftReady")
            : Utility.FormatTime_hhmmss(item.RemainingSeconds);
        m_TimeText.Color = item.Done ? Palette.Ash : isReady ? Palette.Green : Palette.Chalk;
        m_StopwatchIcon.Shown = !item.Done && !isNext;
        // Must follow the text's assignment, as it uses the width of the new text. For a text 100
        // wide, X is -50 - 12 = -62, and the text itself moves 14 to the right to make room.
        m_StopwatchIcon.X = -m_TimeText.TextExtent.X / 2 - 12;
        m_TimeText.X = m_StopwatchIcon.Shown ? 14 : 0;
        ShowPlace(item.Done, isNext);
        Ground.FrameColor = isNext && !isReady ? Palette.Paper : Color.Clear;
        // Must stay after ShowPlace, which shows the glow for any next gift. Here it is limited to
        // one that is ready; a next gift still waiting gets the plain frame set above.
        Glow.Shown = isReady;
    }
}
