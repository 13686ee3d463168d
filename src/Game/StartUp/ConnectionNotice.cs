using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Store;

namespace Duneshift.Game.StartUp;

/// <summary>
/// Tells the player when the connection to their account is lost or restored, if a full disk keeps results from counting, and what else
/// has happened to the account.
/// </summary>
public sealed class ConnectionNotice : Canvas
{
    private const float ShownSeconds = 6;
    private const float SlideSeconds = 0.3f;
    private const float HiddenY = 80;

    /// <summary>From the screen's edge. With the height, this ends above the titles of the results.</summary>
    private const float TopMargin = 12;
    private const float PlateHeight = 60;
    private const float SideMargin = 32;

    private static readonly Queue<string> m_News = [];

    private readonly Plate m_Plate;
    private readonly Label m_Label;
    private bool m_WasAway;
    private bool m_HadResults;
    private bool m_KnowsFullDisk;
    private bool m_HasWatched;
    private DelayedCall? m_End;

    static ConnectionNotice() => HostReset.Register(() =>
    {
        (IsToldElsewhere, Bottom) = (false, 0);
        m_News.Clear();
    });

    public ConnectionNotice()
    {
        Order = 1000;
        Children =
        [
            m_Plate = new Plate
            {
                // Not transparent, since it covers the balances.
                Anchor = Anchor.Top, Pivot = new Vector2(0.5f, 1), Y = HiddenY, Shown = false,
                Children =
                [
                    m_Label = new Label
                    {
                        Anchor = Anchor.Fill, Align = TextAlign.Center, FontSize = TextSize.Button, Weight = FontWeight.SemiBold,
                    },
                ],
            },
        ];
    }

    /// <summary>Set while another screen already shows the state of the connection.</summary>
    public static bool IsToldElsewhere { get; set; }

    /// <summary>How far the message reaches down from the top of the screen, for others that would lie beneath it.</summary>
    public static float Bottom { get; private set; }

    /// <summary>Shows the message as soon as no other screen covers it, and none is shown.</summary>
    public static void Tell(string news) => m_News.Enqueue(news);

    protected override void OnCreated()
    {
        OnlineServicePF.StakeLost += TellOfStake;
        AdManager.Instance.OnRewardedResult += OnVideoEnded;
    }

    protected override void OnDestroyed()
    {
        OnlineServicePF.StakeLost -= TellOfStake;
        AdManager.Instance.OnRewardedResult -= OnVideoEnded;
    }

    protected override void OnFrame()
    {
        var isAway = !BackendClient.IsReachable;
        if (IsToldElsewhere)
        {
            m_WasAway = isAway;
            m_Plate.Shown = false;
            return;
        }

        // It would be gone by the end of the video, and whoever has watched that would wait for the reward without a word.
        if (AdManager.Instance.IsShowing) return;
        // While driving it would cover the combo, and change nothing. If the connection is still lost at the end, it is told then.
        if (GameManager.Instance is { IsRunning: true }) return;
        if (m_News.Count > 0)
        {
            if (!m_Plate.Shown) Show(m_News.Dequeue());
            return;
        }

        // What else fails is told where the player wants it.
        m_KnowsFullDisk &= UnsentResults.AreWaiting;
        if (BackendClient.IsDiskFull && UnsentResults.AreWaiting && !m_KnowsFullDisk)
        {
            m_KnowsFullDisk = true;
            Show(Localization.Localize("ID_DiskFull"));
        }

        // Told once more after a video, since its reward has to wait for the connection, too.
        if (m_HasWatched && isAway) m_WasAway = false;
        m_HasWatched = false;
        if (m_WasAway) m_HadResults |= UnsentResults.AreWaiting;
        if (isAway == m_WasAway || (!isAway && (!OnlineServicePF.IsLoggedIn() || UnsentResults.AreWaiting))) return;
        m_WasAway = isAway;
        if (isAway) Show(Localization.Localize(Network.IsServerChanged ? "ID_ServerChanged" : "ID_ServicesAway"));
        else Show(Localization.Localize(m_HadResults ? "ID_ResultsCounted" : "ID_ServicesBack"));
        m_HadResults = false;
    }

    protected override void OnLateFrame() => Bottom = m_Plate.Shown ? MathF.Max(0, PlateHeight - m_Plate.Y) : 0;

    private void OnVideoEnded(RewardedAdResult result) => m_HasWatched |= result == RewardedAdResult.Finished;

    private static void TellOfStake(int coins) => Tell(Localization.Localize("ID_StakeLeft").Fill(coins));

    private void Show(string text)
    {
        m_Label.Text = text;
        m_Plate.Size = new Vector2(m_Label.TextExtent.X + SideMargin * 2, PlateHeight);
        m_Plate.Shown = true;
        Tweening.Kill(m_Plate, complete: false);
        m_Plate.MoveYTo(-TopMargin, SlideSeconds).With(Ease.OutCubic);
        m_End?.Cancel();
        m_End = Timers.AfterReal(ShownSeconds, Hide, this);
    }

    private void Hide() => m_Plate.MoveYTo(HiddenY, SlideSeconds).With(Ease.InCubic).OnCompleted(() => m_Plate.Shown = false);
}
