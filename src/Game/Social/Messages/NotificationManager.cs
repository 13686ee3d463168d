using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Social;

/// <summary>
/// Shows desktop notifications while the game is minimised, about gifts that are ready and messages from friends. They are
/// removed when the player returns.
/// </summary>
public sealed class NotificationManager : Manager<NotificationManager>
{
    /// <summary>No notifications for the first gifts of a day, since they are ready so soon.</summary>
    private const int GiftsWithoutNotice = 2;

    private const int LeastSeconds = 60;

    private readonly List<GiftNotice> m_Scheduled = [];
    private bool m_NotificationAnalyticSent;

    /// <param name="opened">Called on the game's thread when the notification is clicked.</param>
    public void Show(string title, string text = "", Action? opened = null) => DesktopNotices.Show(title, text, () =>
    {
        GameHost.RequestWindow();
        Executer.Instance?.EnqueueToMainThread(() =>
        {
            if (!m_NotificationAnalyticSent) Analytics.Instance.SendNotificationOpen();
            m_NotificationAnalyticSent = true;
            opened?.Invoke();
        });
    });

    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            ScheduleGiftNotifications(GiftType.Cash, "ID_FreeCoins", "ID_YouWonCoins");
            ScheduleGiftNotifications(GiftType.Diamond, "ID_FreeDiamonds", "ID_YouWonDiamonds");
            GameHost.Resting += ShowWhatIsDue;
        }
        else CheckAndCancelNotifications();
    }

    protected override void OnDestroyed() => CheckAndCancelNotifications();

    private void CheckAndCancelNotifications()
    {
        GameHost.Resting -= ShowWhatIsDue;
        m_Scheduled.Clear();
        DesktopNotices.Forget();
    }

    private void ScheduleGiftNotifications(GiftType type, string title, string text)
    {
        var gift = OnlineServicePF.GetGift(type);
        if (gift.Next is not { RemainingSeconds: > LeastSeconds, Reward: > 0 } next || gift.Items.Take(GiftsWithoutNotice).Contains(next)) return;
        m_Scheduled.Add(new GiftNotice(
            Clock.Real + next.RemainingSeconds + LeastSeconds, Localization.Localize(title, GuiLocalize.CaseType.TitleCase) + " 💰",
            Localization.Localize(text).Fill(next.Reward) + " 🎁🎁"));
    }

    private void ShowWhatIsDue()
    {
        foreach (var notice in m_Scheduled.FindAll(notice => notice.Due <= Clock.Real))
        {
            m_Scheduled.Remove(notice);
            Show(notice.Title, notice.Text);
        }
    }

    private sealed record GiftNotice(double Due, string Title, string Text);
}
