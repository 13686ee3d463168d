/*
 * Shows how far the player is in a round of 30 days: a bar for the collected days, a pin on the
 * present day and an item for each special gift. Everything is set in Refresh, which reads the
 * services' data and also updates Day and Next for the code that opens the gift. Bar, pin and
 * items share one scale, given by PlaceOf.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>The round of special gifts, with the player's progress and the rewards of each day.</summary>
public sealed class SpecialDays : Element
{
    private const int Days = 30;
    private const float Length = 950;

    private readonly Label m_CurrentDayText;
    private readonly Label m_RemainsText;
    private readonly ProgressBar m_DailyProgress;
    private readonly Element m_CurrentDayScroller;
    private readonly Label m_PinText;
    /// <summary>
    /// Grows as gifts need items; later calls of Refresh reuse them by position in the list.
    /// </summary>
    private readonly List<BarWeekItem> m_WeekBars = [];

    public SpecialDays()
    {
        Size = new Vector2(1226, 190);
        Children =
        [
            m_CurrentDayText = new Label
            {
                Dock = Anchor.TopLeft, Size = new Vector2(600, 48), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold, Leans = true,
            },
            m_DailyProgress = new ProgressBar { Dock = Anchor.TopLeft, Position = new Vector2(63, -112), Size = new Vector2(Length, 12) },
            m_CurrentDayScroller = new Element
            {
                Anchor = Anchor.TopLeft, Y = -76,
                Children =
                [
                    new Image { Y = -20, Size = new Vector2(4, 40), Color = Palette.Chalk },
                    new Plate { Y = 14, Size = new Vector2(46, 36), Radius = Measure.InnerRadius, Color = Palette.Chalk },
                    m_PinText = new Label
                    {
                        Y = 14, Size = new Vector2(46, 36), FontSize = TextSize.Button, Weight = FontWeight.ExtraBold,
                        Align = TextAlign.Center, Color = Palette.Ink,
                    },
                ],
            },
            m_RemainsText = new Label
            {
                Dock = Anchor.TopRight, Y = -98, Size = new Vector2(170, 40), FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Color = Palette.Paper,
                Align = TextAlign.Right,
            },
        ];
    }

    /// <summary>The next special gift and its day, or null if there are no more in this round.</summary>
    public (int Day, IReadOnlyList<TitleDailyRewardView> Gift)? Next { get; private set; }

    /// <summary>The present day of the round, counted from 1.</summary>
    public int Day { get; private set; }

    /// <param name="isDue">Whether a gift can be claimed now; then its day is the present one.</param>
    public void Refresh(bool isDue)
    {
        // The tracker is one less than the number of collected days, so a value of -1 means none.
        var collected = OnlineServicePF.UserDailyRewards.GetSpecialRewardDayTracker() + 1;
        // With 4 days collected, the present day is 5 if a gift is due and 4 otherwise. The limit
        // keeps it at 30 when the round is full.
        Day = Math.Min(Days, collected + (isDue ? 1 : 0));
        m_CurrentDayText.Text =
            $"{Localization.Localize("ID_DailyLogin", GuiLocalize.CaseType.AllUpper)} {Day}<color=#8E8E93>/{Days}</color>";
        // Uses the collected days, not Day, so the pin stands one day ahead of the bar's end while
        // a gift is due.
        m_DailyProgress.Value = collected / (float)Days;
        (m_CurrentDayScroller.X, m_PinText.Text) = (PlaceOf(Day), $"{Day}");
        var left = OnlineServicePF.UserDailyRewards.GetSecondsToSpecialRewardReset() / TimeSpan.SecondsPerDay;
        // With less than a day left, the text is empty.
        m_RemainsText.Text = left < 1 ? "" : Plurals.Choose(Localization.Localize("ID_DaysLeft"), isOne: left == 1).Fill(left);

        // The order matters: the loop takes the first gift not yet collected as Next.
        var gifts = OnlineServicePF.GetSpecialDailyRewardsViewForUI().OrderBy(gift => gift.Key).ToList();
        // Must be cleared first, as the loop only fills it when it is null, and a gift from the
        // last call would remain.
        Next = null;
        for (var i = 0; i < gifts.Count; i++)
        {
            if (i == m_WeekBars.Count) m_WeekBars.Add(Add(new BarWeekItem { Anchor = Anchor.TopLeft }));
            var (index, gift) = gifts[i];
            m_WeekBars[i].Position = new Vector2(PlaceOf(index + 1), -118);
            m_WeekBars[i].Show(index, gift, isDone: index < collected);
            // Keys count from 0 and days from 1. With 6 days collected and gifts at keys 4, 6 and
            // 13, Next is day 7, from key 6.
            if (index >= collected) Next ??= (index + 1, gift);
        }

        // Items added in the loop would otherwise lie over the pin.
        m_CurrentDayScroller.BringToFront();
    }

    /// <summary>
    /// The 63 and Length repeat the progress bar's left edge and width, so they must change
    /// together. Day 15 is at 63 + 950 * 15 / 30 = 538, the middle of the bar.
    /// </summary>
    private static float PlaceOf(int day) => 63 + Length * day / Days;
}
