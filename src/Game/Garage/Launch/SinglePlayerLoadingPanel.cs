/*
 * Covers the garage while a single-player scene loads, and decides when that scene may activate.
 * RaceLaunch starts the load with activation held back, then calls ShowPanel, which reads the map,
 * mode, season and light from GameManager, so these must be set before. From then on OnFrame turns
 * the ring, fills the bar and releases the scene after enough frames. HidePanel ends this work.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Race;

namespace Duneshift.Game.Garage;

/// <summary>The loading screen of single-player races, with the map and the progress.</summary>
public sealed class SinglePlayerLoadingPanel : Element
{
    /// <summary>More than the number of frames that can pass between two drawn pictures, so a panel has been drawn by then.</summary>
    public const int FramesUntilSeen = 6;

    private const float Left = 68;
    /// <summary>
    /// A full turn takes 360 / 80 = 4.5 seconds.
    /// </summary>
    private const float DegreesPerSecond = -80;

    private readonly Image m_Picture;
    private readonly Label m_Mode;
    private readonly Label m_Title;
    private readonly Fact m_Best;
    private readonly Fact m_Rank;
    private readonly Fact m_Points;
    private readonly Fact m_Light;
    private bool m_Loading;
    /// <summary>
    /// Counts the frames since ShowPanel in which a load operation was present.
    /// </summary>
    private int m_Frames;

    public SinglePlayerLoadingPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Panel, CatchesPointers = true },
            m_Picture = new Image { Anchor = Anchor.Fill, Covers = true },
            new Scrim { Dock = Anchor.AlongBottom, Size = new Vector2(0, 760), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.92f) },
            m_Mode = Line(TextSize.Button, FontWeight.Bold),
            m_Title = Line(TextSize.Headline, FontWeight.ExtraBold),
            LoadingText = Line(TextSize.Row, FontWeight.Medium),
            new Row
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(Left, 92),
                Children =
                [
                    m_Best = new Fact("ID_Best"), m_Rank = new Fact("ID_Rank"), m_Points = new Fact("ID_Points"), m_Light = new Fact("ID_TimeOfDay"),
                ],
            },
            LoadingImage = new Ring
            {
                Anchor = Anchor.BottomRight, Position = new Vector2(-Left - 21, 116), Size = new Vector2(42), Stroke = 5, Value = 0.28f,
                Color = Palette.Chalk,
            },
            LoadingProgress = new ProgressBar { Anchor = Anchor.AlongBottom, Y = 65, Size = new Vector2(-2 * Left, 10) },
        ];
        m_Title.Leans = true;
        (m_Mode.Tracking, LoadingText.Color) = (0.04f, Palette.Paper);
    }

    public Label LoadingText { get; }

    /// <summary>Turns while the scene loads.</summary>
    public Element LoadingImage { get; }

    public ProgressBar LoadingProgress { get; }

    /// <summary>
    /// Fills in the texts once, so later changes to GameManager don't show until the next call.
    /// Resetting the frame count makes each showing wait its full number of frames again.
    /// </summary>
    public void ShowPanel()
    {
        m_Loading = Shown = true;
        m_Frames = 0;
        // May be null. The titles then become empty and, outside a challenge, the picture has no
        // texture.
        var map = MapRepository.Instance.GetMapInfo(GameManager.MapName);
        m_Picture.Texture = GameManager.IsChallenge
            ? GameManager.CurrentChallengeModeLevel.GetView() : map?.GetView(GameManager.Season, GameManager.DayStatus);
        m_Light.Value = Localization.Localize(GameManager.DayStatus switch
        {
            DayStatus.Evening => "ID_LightEvening",
            DayStatus.Night => "ID_LightNight",
            _ => "ID_LightDay",
        });
        if (GameManager.IsChallenge) ShowLevel(map);
        else ShowEndless(map);
    }

    /// <summary>
    /// Also stops OnFrame from acting, so a scene that hasn't been released by then is no longer
    /// released from here. The bar is emptied for the next showing.
    /// </summary>
    public void HidePanel()
    {
        m_Loading = Shown = false;
        LoadingProgress.Value = 0;
    }

    protected override void OnArrange()
    {
        // The three lines move up together on squarer screens and keep their distances. A
        // squareness of 0 puts them at 210, 299 and 372, and a squareness of 1 at 352, 441 and
        // 514.
        var status = 210 + 142 * AspectRatioHandler.SquarenessOf(Width / Height);
        (LoadingText.Y, m_Title.Y, m_Mode.Y) = (status, status + 89, status + 162);
    }

    protected override void OnFrame()
    {
        if (!m_Loading) return;
        LoadingImage.Rotation += new Vector3(0, 0, DegreesPerSecond * Clock.Delta);
        // Without a load operation neither the count nor the bar advances. With one, the count
        // rises before it is compared: frames 1 to 6 hold the scene back and limit the bar to 1/7
        // up to 6/7. Frame 7 releases the scene and lifts the limit, so the bar then follows the
        // real progress.
        if (IngarageUI.Instance?.LoadLevelOp is not { } load) return;
        // The race takes a moment to begin, and until then this must be the picture that the player sees.
        load.MayActivate = ++m_Frames > FramesUntilSeen;
        // Most of the road may be in memory already. A bar that is full long before the road appears would look stuck.
        LoadingProgress.Value = MathF.Min(load.Progress, m_Frames / (FramesUntilSeen + 1f));
    }

    /// <summary>
    /// The pivot is at half the height, so the Y that OnArrange sets is the middle of the line.
    /// </summary>
    private static Label Line(float size, FontWeight weight) => new()
    {
        Anchor = Anchor.BottomLeft, Pivot = new Vector2(0, 0.5f), X = Left, Size = new Vector2(1500, size * 1.3f), FontSize = size, Weight = weight,
    };

    private void ShowLevel(MapItem? map)
    {
        m_Mode.Text = map?.GetRoadName(GuiLocalize.CaseType.AllUpper) ?? "";
        // The index counts from zero, so index 0 is shown as level 1.
        m_Title.Text = Localization.Localize("ID_ChallengeX", GuiLocalize.CaseType.AllUpper).Fill(GameManager.CurrentChallengeModeLevelIndex + 1);
        LoadingText.Text = "";
        // Clears what an earlier endless drive may have left here. The light stays, since
        // ShowPanel sets it for both kinds of race.
        m_Best.Value = m_Rank.Value = m_Points.Value = null;
    }

    private void ShowEndless(MapItem? map)
    {
        var isTestDrive = GameManager.IsTestDriveMode;
        m_Mode.Text = Localization.Localize(isTestDrive ? "ID_TestDrive" : "ID_FreeEndlessDrive", GuiLocalize.CaseType.AllUpper);
        m_Title.Text = map?.GetRoadName(GuiLocalize.CaseType.AllUpper) ?? "";
        LoadingText.Text = Localization.Localize("ID_Loading") + "..";
        // The player's own result is left out in test drives and while the score is 0.
        var own = OnlineServicePF.EndlessLeaderboard.MyStats;
        m_Best.Value = own.Score > 0 && !isTestDrive ? $"{own.Score}" : null;
        // Positions count from zero, so 0 is shown as rank 1. A negative position gives no rank.
        m_Rank.Value = own is { Score: > 0, Position: >= 0 } && !isTestDrive ? $"{own.Position + 1}" : null;
        // Only a factor above 1 is shown, in test drives too. The culture decides the decimal
        // sign, so 1.5 may read as 1,5.
        m_Points.Value = map is { ScoreFactor: > 1 } ? "\u00D7" + map.ScoreFactor.ToString(Localization.Instance.Culture) : null;
    }
}
