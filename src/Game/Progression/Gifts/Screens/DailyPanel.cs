using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>The page of daily gifts. A gift is only shown as claimed when the services have granted it.</summary>
public sealed class DailyPanel : Element, ILocalized
{
    private const int FramesBetweenLooks = 30;
    private const float CellsWidth = 1226;
    private const float CellGap = 14;
    private const float CellHeight = 250;

    /// <summary>The page for new players has no special days below, and so has room for taller cells.</summary>
    private const float TallCellHeight = 430;
    private const float GreatCellWidth = 320;

    private readonly Label m_Title;
    private readonly GiftPanelDailyItem[] m_DailyItems = new GiftPanelDailyItem[7];
    private readonly SpecialDays m_SpecialDays;
    private readonly Label m_NextCaption;
    private readonly Label m_RemainingText;
    private readonly Row m_FreeRewards;
    private bool m_IsClaiming;
    private GiftWeek m_Week = new(true, [], 0, 1);

    public DailyPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        for (var i = 0; i < m_DailyItems.Length; i++) m_DailyItems[i] = new GiftPanelDailyItem { Dock = Anchor.TopLeft };
        Children =
        [
            m_Title = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(64, -40), Size = new Vector2(1100, 80), FontSize = TextSize.Title, Weight = FontWeight.ExtraBold,
                Leans = true,
            },
            .. m_DailyItems,
            m_SpecialDays = new SpecialDays { Dock = Anchor.TopLeft, Position = new Vector2(64, -424) },
            m_NextCaption = new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(64, 96), Size = new Vector2(700, 28), FontSize = TextSize.Label, Weight = FontWeight.Bold,
                Tracking = 0.06f, Color = Palette.Paper,
            },
            m_RemainingText = new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(64, 46), Size = new Vector2(780, 46), FontSize = TextSize.Row, Weight = FontWeight.SemiBold,
                GroupsDigits = true,
            },
            m_FreeRewards = new Row
            {
                Dock = Anchor.BottomRight, Position = new Vector2(-64, 32), Spacing = 16,
                Children =
                [
                    UserFuel = new FuelGauge(),
                    new FreeRewardItem(MultiStageClaimableRewardType.Diamond), new FreeRewardItem(MultiStageClaimableRewardType.Fuel),
                    new FreeRewardItem(MultiStageClaimableRewardType.Cash),
                ],
            },
            CollectButton = new MainButton { Dock = Anchor.BottomRight, Position = new Vector2(-64, 32), Icon = Icons.Gift, OnClick = ClaimClicked }
                .Localized("ID_Claim", GuiLocalize.CaseType.AllUpper),
        ];
    }

    /// <summary>Raised when a gift was granted, with its contents and its day.</summary>
    internal event Action<ProcessedTitleDailyReward, string>? Granted;

    /// <summary>Raised when no gift was granted, or there was no answer.</summary>
    public event Action? Refused;

    public MainButton CollectButton { get; }

    /// <summary>The counter of free fuel, since the window covers the bottom bar's.</summary>
    public FuelGauge UserFuel { get; }

    /// <summary>The special gift that is granted together with today's, if there is one, and its day.</summary>
    public (int Day, IReadOnlyList<TitleDailyRewardView> Gift)? SpecialGift =>
        m_Week is { IsFirst: false, IsDue: true } && m_SpecialDays.Next is { } next && next.Day == m_SpecialDays.Day ? next : null;

    public IReadOnlyList<GiftPanelDailyItem> DailyItems => m_DailyItems;

    private IEnumerable<FreeRewardItem> FreeRewards => m_FreeRewards.Children.OfType<FreeRewardItem>();

    public void OpenPanel()
    {
        Shown = true;
        Refresh();
        if (CollectButton.Shown) Focus.Suggest(CollectButton);
        else if (FreeRewards.FirstOrDefault(static reward => reward.Button is { Shown: true, Usable: true }) is { } ready) Focus.Suggest(ready.Button);
    }

    public void ClosePanel() => Shown = false;

    public void OnLocalize()
    {
        if (Shown) Refresh();
    }

    public void Refresh()
    {
        m_Week = GiftWeek.Now();
        m_Title.Text = Localization.Localize(m_Week.IsFirst ? "ID_WelcomeGifts" : "ID_ThisWeek", GuiLocalize.CaseType.AllUpper);
        for (var i = 0; i < m_DailyItems.Length; i++)
        {
            var cell = m_DailyItems[i];
            cell.Shown = i < m_Week.Days.Count;
            if (!cell.Shown) continue;
            Place(cell, i);
            cell.IsReady = m_Week.IsDue;
            cell.Show(i, m_Week.Days[i], RewardPicture.Of(m_Week.Days[i], m_Week.Days), Math.Sign(i - m_Week.Taken), isGreat: i == m_DailyItems.Length - 1);
        }

        m_SpecialDays.Shown = !m_Week.IsFirst;
        if (!m_Week.IsFirst) m_SpecialDays.Refresh(m_Week.IsDue);
        UpdateRemainingText();
    }

    public void ClaimClicked()
    {
        if (m_IsClaiming || !m_Week.IsDue) return;
        SoundManager.Instance.PlayButtonClick();
        m_IsClaiming = true;
        UpdateRemainingText();
        var index = m_Week.Taken;
        var day = $"{Localization.Localize("ID_Day", GuiLocalize.CaseType.AllUpper)} {index + 1}";
        if (m_Week.IsFirst) OnlineServicePF.ClaimLandingDailyReward(result => Finish(result == null ? null : result.Claimed != 0, result?.ClaimedReward));
        else OnlineServicePF.ClaimDailyReward2(result => Finish(result == null ? null : result.Claimed != 0, result?.ClaimedReward));

        void Finish(bool? isGranted, ProcessedTitleDailyReward? earned)
        {
            if (isGranted == true) Report(earned!, index + 1);
            if (!Alive) return;
            m_IsClaiming = false;
            Refresh();
            if (isGranted == true) Granted?.Invoke(earned!, day);
            else Refused?.Invoke();
            if (isGranted == null) IngarageUI.Instance!.Tell(BackendClient.Hindrance);
        }
    }

    private static void Report(ProcessedTitleDailyReward earned, int day)
    {
        if (earned.EarnedCO + earned.EarnedDI > 0)
            Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.DailyLogin, earned.EarnedCO, earned.EarnedDI, false);
        Analytics.Instance.SendDailyRewardClaimed(day);
    }

    protected override void OnFrame()
    {
        if (Clock.Frame % FramesBetweenLooks != 0) return;
        // Another day may have begun meanwhile. The next key press then takes its gift.
        if (GiftWeek.Now() is var now && (now.IsDue, now.Taken, now.IsFirst) != (m_Week.IsDue, m_Week.Taken, m_Week.IsFirst)) OpenPanel();
        m_Week = now;
        UpdateRemainingText();
    }

    private void Place(Element cell, int day)
    {
        var last = m_DailyItems.Length - 1;
        var greatWidth = m_Week.IsFirst ? GreatCellWidth : (CellsWidth - last * CellGap) / (last + 1);
        var width = (CellsWidth - greatWidth) / last - CellGap;
        cell.Position = new Vector2(64 + (width + CellGap) * day, -146);
        cell.Size = new Vector2(day == last ? greatWidth : width, m_Week.IsFirst ? TallCellHeight : CellHeight);
    }

    private void UpdateRemainingText()
    {
        CollectButton.Shown = m_Week.IsDue;
        m_FreeRewards.Shown = !m_Week.IsDue;
        foreach (var reward in FreeRewards) reward.Refresh();
        CollectButton.Usable = !m_IsClaiming;
        if (!m_Week.IsDue)
        {
            m_NextCaption.Text = Localization.Localize("ID_NextGiftIn", GuiLocalize.CaseType.AllUpper);
            m_RemainingText.Text = Utility.FormatTime_hhmmss(m_Week.SecondsToNext);
            return;
        }

        var next = m_Week.IsFirst ? (m_Week.Days.Count, m_Week.Days[^1]) : m_SpecialDays.Next;
        m_NextCaption.Text = next == null ? "" : Localization.Localize("ID_NextBigGift", GuiLocalize.CaseType.AllUpper);
        m_RemainingText.Text = next is var (day, gift)
            ? Localization.Localize("ID_GiftOnDay").Fill($"<color=#FFC20B>{RewardWords.Of(gift)}</color>", day)
            : "";
    }
}
