/*
 * Draws one day's card in the daily gift row and opens the details of a car in it. Show does
 * nearly all the work: it takes the gift and its place in the row, fills texts and picture, and
 * leaves height and glow to ShowPlace in the base class. IsReady then only recolours the glow's
 * frame, and IsTaken reads the state back from the tick. The rewards of the last Show are kept for
 * the info popup.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Progression;

/// <summary>A daily gift: claimed, next, or later.</summary>
public sealed class GiftPanelDailyItem : GiftCard
{
    private const float Faded = 0.36f;

    private readonly Label m_DayText;
    private readonly Image m_PriceImage;
    private readonly Label m_PriceText;
    private readonly Element m_Tick;
    private readonly IconButton m_InfoRect;
    /// <summary>
    /// Replaced by each Show and read only when the info button is pressed, so the popup describes
    /// the gift that the card displays.
    /// </summary>
    private IReadOnlyList<TitleDailyRewardView> m_DailyReward = [];

    public GiftPanelDailyItem() : base(growth: 20)
    {
        Children =
        [
            Ground, Glow,
            m_DayText = new Label
            {
                Anchor = Anchor.AlongTop, Y = -32, Size = new Vector2(-20, 28), FontSize = TextSize.Label, Weight = FontWeight.Bold, Tracking = 0.06f,
                Align = TextAlign.Center,
            },
            m_PriceImage = new Image { Anchor = Anchor.Between(0, 0.22f, 1, 0.82f), Margin = new Edges(14, 4), KeepsAspect = true },
            m_PriceText = new Label
            {
                Anchor = Anchor.AlongBottom, Y = 44, Size = new Vector2(-16, 42), FontSize = TextSize.Row, Weight = FontWeight.ExtraBold, GroupsDigits = true,
                Align = TextAlign.Center,
            },
            m_Tick = new Image
            {
                Anchor = Anchor.At(0.76f, 0.4f), Size = new Vector2(44), Radius = 22, Color = Palette.Green,
                Children = [new Image { Size = new Vector2(26), Icon = Icons.Check, Color = Palette.Ink }],
            },
            m_InfoRect = new IconButton
            {
                Dock = Anchor.TopRight, Size = new Vector2(Measure.Target), Icon = Icons.Info, HasGlass = false, OnClick = OnInfoPressed,
            },
        ];
    }

    /// <summary>
    /// There is no separate flag: the tick's visibility is the state, so this has a meaning only
    /// after Show has set it.
    /// </summary>
    public bool IsTaken => m_Tick.Shown;

    /// <summary>Whether the next gift can be claimed now.</summary>
    public bool IsReady
    {
        // Changes the frame's colour but not its visibility, which ShowPlace decides. A next gift
        // that must still wait therefore keeps its frame, in the paper colour instead of orange.
        set => Glow.FrameColor = value ? Palette.Orange : Palette.Paper;
    }

    /// <param name="day">Counted from 0.</param>
    /// <param name="views">The rewards in the gift.</param>
    /// <param name="picture">The picture for the gift.</param>
    /// <param name="place">-1 for a claimed gift, 0 for the next one, 1 for later ones.</param>
    /// <param name="isGreat">Whether it is the main gift, which is highlighted.</param>
    public void Show(int day, IReadOnlyList<TitleDailyRewardView> views, Texture? picture, int place, bool isGreat)
    {
        m_DailyReward = views;
        // Only the first reward counts. An empty list, a first reward of another type or a hidden
        // item leaves the card without an info button.
        m_InfoRect.Shown = views is [{ Type: "Item", IsHidden: false }, ..];
        m_DayText.Text = $"{Localization.Localize("ID_Day", GuiLocalize.CaseType.AllUpper)} {day + 1}";
        m_DayText.Color = place == 0 ? Palette.Chalk : Palette.Paper;
        (m_PriceImage.Texture, m_PriceImage.Alpha) = (picture, place < 0 ? Faded : 1);
        m_PriceText.Text = RewardWords.Of(views);
        m_PriceText.Alpha = place < 0 ? 0.6f : 1;
        m_Tick.Shown = place < 0;
        ShowPlace(isDone: place < 0, isNext: place == 0);
        // The gold frame is for a main gift that is still to come. With place 1 it is gold; with
        // place 0 it is clear, as the glow's frame marks the card then, and with -1 the gift is
        // already claimed.
        Ground.FrameColor = isGreat && place > 0 ? Palette.Gold : Color.Clear;
    }

    public void OnInfoPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        var popup = IngarageUI.Instance!.GiftPanel.InfoPopup;
        // The popup's title is the day text as the card shows it, already localized and counted
        // from 1.
        popup.InitPanel(TitleDailyReward.MapToProcessedTitleDailyReward(m_DailyReward), m_DayText.Text);
        popup.UpdatePanel(true);
    }
}
