using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>A gift for a video: taken, the one to take next, or waiting for those before it.</summary>
public sealed class GiftPanelGiftItem : Element
{
    private const float GrowthOfNext = 28;

    private static readonly Color m_Resting = new(48, 48, 51);
    private static readonly Color m_Done = new(41, 41, 42);

    private readonly GiftType m_Type;
    private readonly int m_Index;
    private readonly Plate m_Ground;
    private readonly Plate m_Glow;
    private readonly Image m_Picture;
    private readonly Label m_GoldText;
    private readonly Image m_StopwatchIcon;
    private readonly Label m_TimeText;

    public GiftPanelGiftItem(GiftType type, int index)
    {
        (m_Type, m_Index) = (type, index);
        Children =
        [
            m_Ground = new Plate { Anchor = Anchor.Fill },
            m_Glow = new Plate { Anchor = Anchor.Fill, Color = Color.Clear, FrameWidth = 4, FrameColor = Palette.Orange },
            m_Picture = new Image { Anchor = Anchor.Top, Y = -136, Size = new Vector2(160), KeepsAspect = true },
            m_GoldText = new Label
            {
                Anchor = Anchor.AlongBottom, Y = 104, Size = new Vector2(-24, 46), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, GroupsDigits = true,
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

    /// <param name="item">The gift as the services told it.</param>
    /// <param name="isNext">All before it are taken.</param>
    public void Show(Gift.GiftItem item, bool isNext)
    {
        var isGold = m_Type == GiftType.Cash;
        m_Picture.Texture = ResourceManager.Instance.FindGoldOrDiamondSprite(isGold, m_Index + 1);
        m_Picture.Alpha = m_GoldText.Alpha = item.Done ? 0.3f : 1;
        m_GoldText.Text = $"{TextPictures.Money(inDiamonds: !isGold)} {item.Reward}";
        var isReady = isNext && item.RemainingSeconds == 0;
        m_TimeText.Text = item.Done ? Localization.Localize("ID_Claimed")
            : isReady ? Localization.Localize("ID_Ready") + "!"
            : Utility.FormatTime_hhmmss(item.RemainingSeconds);
        m_TimeText.Color = item.Done ? Palette.Ash : isReady ? Palette.Green : Palette.Chalk;
        m_StopwatchIcon.Shown = !item.Done && !isNext;
        m_StopwatchIcon.X = -m_TimeText.TextExtent.X / 2 - 12;
        m_TimeText.X = m_StopwatchIcon.Shown ? 14 : 0;
        m_Ground.Color = item.Done ? m_Done : m_Resting;
        m_Ground.FrameColor = isNext && !isReady ? Palette.Paper : Color.Clear;
        m_Ground.Margin = m_Glow.Margin = isNext ? new Edges(0, -GrowthOfNext / 2) : default;
        m_Glow.Shown = isReady;
    }

    protected override void OnEnabled() => m_Glow.FadeTo(0.7f, 0.6f).With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);

    protected override void OnDisabled() => Tweening.Kill(m_Glow);
}
