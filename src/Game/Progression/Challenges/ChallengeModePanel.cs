/*
 * Shows a full-screen page with a scrollable ladder of challenge levels and the road, goal, time
 * and weather of the next one. Progress comes from OnlineServicePF as a zero-based index, and the
 * level properties are derived from it on each read. UpdatePanel shows the page and runs Refresh,
 * which first lets the ladder create its steps, because HasNext and NextLevel depend on their
 * count, and then requests the road and fills the texts. OnNews repeats Refresh when data arrives
 * while the page is shown, and OnFrame watches the download. Both raise Changed, after which
 * HasNext, IsReady and IsLoading can be read anew.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>The ladder of challenges, with the details of the next one.</summary>
public sealed class ChallengeModePanel : Element
{
    /// <summary>Every tenth level is a special one.</summary>
    private const int SpecialEvery = 10;

    /// <summary>What the road behind the ladder is multiplied by, so that the ladder stands out.</summary>
    private static readonly Color m_Dusk = new(140, 140, 146);

    private readonly Image m_View;
    private readonly Label m_Count;
    private readonly Label m_Next;
    private readonly Button m_SpecialLevelButton;
    private readonly Fact m_Road;
    private readonly Fact m_Distance;
    private readonly Fact m_Overtakes;
    private readonly Fact m_Time;
    private readonly Fact m_Crashes;
    private readonly Fact m_Weather;
    /// <summary>
    /// Set after the first sending, so that one panel reports its opening at most once.
    /// </summary>
    private bool m_ChallengeOpenFunnelSent;
    /// <summary>
    /// The value of IsLoading that listeners were last told about; OnFrame compares against it to
    /// notice a change.
    /// </summary>
    private bool m_WasLoading;

    public ChallengeModePanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        // The ladder's height of 540 is also the height of a LadderStep and the divisor in
        // OnArrange, so these numbers must change together.
        Children =
        [
            m_View = new Image { Anchor = Anchor.Fill, Color = m_Dusk, Covers = true, CatchesPointers = true },
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 420) },
            new Scrim { Dock = Anchor.AlongBottom, Size = new Vector2(0, 620), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.9f) },
            Ladder = new Ladder { Anchor = Anchor.AlongTop, Size = new Vector2(0, 540) },
            Title = new Label
            {
                Anchor = Anchor.Top, Size = new Vector2(800, 80), FontSize = 56, Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
            }
                .Localized("ID_ChallengeMode", GuiLocalize.CaseType.AllUpper),
            m_Count = new Label
            {
                Anchor = Anchor.TopLeft, X = 222, Size = new Vector2(300, 80), FontSize = 56, Weight = FontWeight.ExtraBold, Leans = true,
            },
            m_SpecialLevelButton = new Button
            {
                Anchor = Anchor.TopRight, X = -234, Size = new Vector2(340, 68), Icon = Icons.Star, OnClick = OnSpecialScrollPressed,
            },
            m_Next = new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(64, 122), Size = new Vector2(1300, 48), FontSize = TextSize.Balance,
                Weight = FontWeight.ExtraBold, Leans = true, Color = LadderStep.Next,
            },
            new Row
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(64, 40),
                Children =
                [
                    m_Road = new Fact("ID_Road", Icons.Road),
                    m_Distance = new Fact("ID_Distance", Icons.Flag),
                    m_Overtakes = new Fact("ID_Overtakes", Icons.Overtake),
                    m_Time = new Fact("ID_Time", Icons.Speed),
                    m_Crashes = new Fact("ID_Crashes", Icons.Warn),
                    m_Weather = new Fact("ID_Weather", Icons.Cloud),
                ],
            },
        ];
    }

    /// <summary>Raised when the next level or the state of its road may have changed.</summary>
    public event Action? Changed;

    public Label Title { get; }

    public Ladder Ladder { get; }

    public bool HasNext => NextLevel != null;

    /// <summary>Whether the next level's road is on the device.</summary>
    public bool IsReady => Map is { Ready: true };

    /// <summary>Whether the next level's road is on its way to the device.</summary>
    public bool IsLoading => Map is { Ready: false, Progress: not null };

    /// <summary>
    /// Zero-based index of the next level, and so also the number of levels completed: 7 means that
    /// seven are done and level 8 comes next.
    /// </summary>
    private static int PlayerLevel => OnlineServicePF.NextChallengeLevel;

    /// <summary>
    /// The number, counted from 1, of the next special level. Integer division rounds down: 7 gives
    /// 0 * 10 + 10 = 10, and 9 still gives 10 because level 10 is the one to play, while 10 gives
    /// 20.
    /// </summary>
    private static int SpecialLevel => PlayerLevel / SpecialEvery * SpecialEvery + SpecialEvery;

    private static IReadOnlyList<ChallengeModeLevelData> Levels => GameManager.ChallengeModeLevelsData.Levels;

    /// <summary>The level whose road is seen: the next one, and at the end the last one.</summary>
    private static ChallengeModeLevelData? SeenLevel => Levels.ElementAtOrDefault(Math.Min(PlayerLevel, Levels.Count - 1));

    /// <summary>
    /// Looked up anew on each read, with a null id when there is no next level, so IsReady and
    /// IsLoading follow the repository's current state.
    /// </summary>
    private MapItem? Map => MapRepository.Instance.GetMapInfo(NextLevel?.MapId);

    /// <summary>
    /// Null when the ladder is completed, and also before the first Refresh, when the ladder has no
    /// steps yet. The test uses the ladder's count, which can be lower than the number of levels if
    /// fewer rewards are known.
    /// </summary>
    private ChallengeModeLevelData? NextLevel => PlayerLevel < Ladder.Count ? Levels[PlayerLevel] : null;

    /// <summary>Reads the picture of the road while the bars still make room for the panel.</summary>
    public void ReadAhead() => Painter.ReadAhead(new[] { SeenLevel }.Select(level => level?.GetView()));

    public void UpdatePanel(bool isVisible)
    {
        Shown = isVisible;
        if (!isVisible) return;
        // Must come before ShowStep, which clamps the index to the steps that exist; on an empty
        // ladder it would go to the start.
        Refresh();
        Ladder.ShowStep(PlayerLevel, atOnce: true);
        Focus.Suggest(Ladder);
        SendFunnel();
    }

    public void OnSpecialScrollPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // SpecialLevel counts from 1 and the steps from 0, so level 20 is step 19.
        Ladder.ShowStep(SpecialLevel - 1, atOnce: false);
    }

    public void Refresh()
    {
        // Comes first because NextLevel, HasNext and the texts below read the ladder's count.
        Ladder.Refresh(PlayerLevel);
        // Shows the completed levels out of all steps, such as 7/50, and never more than the
        // total.
        m_Count.Text = $"{Math.Min(PlayerLevel, Ladder.Count)}<size=50%><color=#8E8E93>/{Ladder.Count}</color></size>";
        m_SpecialLevelButton.Text = Localization.Localize("ID_SpecialLevel", GuiLocalize.CaseType.AllUpper).Fill(SpecialLevel);
        // Hides the button when no special level is left: with 45 steps and 41 levels done, the
        // next would be 50.
        m_SpecialLevelButton.Shown = SpecialLevel <= Ladder.Count;
        if (NextLevel is { } level)
        {
            // Records which level is to be played, and requests its road into memory. Both are
            // skipped at the end of the ladder, where the last index stays recorded.
            GameManager.CurrentChallengeModeLevelIndex = PlayerLevel;
            MapRepository.Instance.Download(level.MapId, loadToMemory: true);
        }

        // Taken after the download request, so that a loading state it causes is covered by the
        // Changed below and OnFrame does not announce it a second time.
        m_WasLoading = IsLoading;
        m_View.Texture = SeenLevel?.GetView();
        // The ladder may show another level.
        m_Next.Text = HasNext ? Localization.Localize("ID_ChallengeX", GuiLocalize.CaseType.AllUpper).Fill(PlayerLevel + 1)
            : Ladder.Count > 0 ? Localization.Localize("ID_LadderDone", GuiLocalize.CaseType.AllUpper) : "";
        ShowTask(NextLevel);
        // Raised last, so that listeners find the ladder, the texts and the download request up to
        // date.
        Changed?.Invoke();
    }

    protected override void OnArrange()
    {
        // The title, the count and the special button share one height, which moves further down
        // as the screen gets squarer.
        var titleDown = 180 + 68 * AspectRatioHandler.SquarenessOf(Width / Height);
        Title.Y = m_Count.Y = m_SpecialLevelButton.Y = -titleDown;
        Ladder.Y = -Height * 0.485f;
        // Without this, the rows would overlap on very wide screens.
        Ladder.Scale = new Vector2(MathF.Min(1, (Height - 300) / 540));
    }

    /// <summary>
    /// The event is static and would keep a destroyed panel referenced and called, so OnDestroyed
    /// must remove the same handler.
    /// </summary>
    protected override void OnStarted() => OnlineServicePF.WelcomeDataReceived += OnNews;

    /// <summary>A download may arrive or be cut off.</summary>
    protected override void OnFrame()
    {
        // Compares states instead of handling a download event, so Changed is raised once per
        // change and not in every frame. Loading ends both when the road is ready and when its
        // progress disappears.
        if (IsLoading == m_WasLoading) return;
        m_WasLoading = IsLoading;
        Changed?.Invoke();
    }

    protected override void OnDestroyed() => OnlineServicePF.WelcomeDataReceived -= OnNews;

    /// <summary>
    /// Fills the facts from the level, or sets them all to null when there is no next one. A fact
    /// that does not apply to the level also gets null.
    /// </summary>
    private void ShowTask(ChallengeModeLevelData? level)
    {
        // Decides between two kinds of goal: a course shows its distance, and any other goal shows
        // the required overtakes.
        var isCourse = level is { Goal: ChallengeModeLevelGoal.ReachFinish };
        m_Road.Value = level == null ? null : Map?.GetRoadName();
        m_Distance.Value = isCourse ? Utility.TellDistance(level!.FinishLine) : null;
        m_Overtakes.Value = level != null && !isCourse ? $"{level.RequiredOvertakes}" : null;
        // Includes the time that the checkpoints add: the time at the start alone would be too short for the course.
        var time = level == null ? 0 : level.InitialRemainingTime + level.CheckpointDatas.Sum(checkpoint => checkpoint.Time);
        // At most one decimal is shown: 30 seconds at the start and checkpoints of 10 and 12.5
        // give 52.5, while a sum of 60 is shown without a decimal. The culture chooses the decimal
        // sign.
        m_Time.Value = level == null ? null : string.Create(Localization.Instance.Culture, $"{time:0.#} {Localization.Localize("ID_Seconds_Abbr")}");
        m_Crashes.Value = level is { LimitedCrashes: true } ? $"{level.MaxCrashes}" : null;
        m_Weather.Value = level == null ? null : Localization.Localize(level.Weather switch
        {
            Weather.Rainy => "ID_WeatherRainy",
            Weather.Snowy => "ID_WeatherSnowy",
            _ => "ID_WeatherClear",
        });
    }

    private void OnNews()
    {
        // A hidden panel can skip the news, since UpdatePanel refreshes it when it is shown.
        if (Shown) Refresh();
    }

    private void SendFunnel()
    {
        // Reports the opening only while the soft tutorial is active and at its race step.
        if (m_ChallengeOpenFunnelSent || !Config.Instance.GetSoftTutorialActive() || Registry.SoftTutorialStep != SoftTutorialStep.Race) return;
        m_ChallengeOpenFunnelSent = true;
        Analytics.Instance.SendFunnelEventV3(FunnelEventV3.challenge_mode_open);
    }
}
