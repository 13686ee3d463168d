/*
 * Plays a road's film and reports one result to the callback given at construction. OnFrame drives
 * it: it adds up m_Passed, moves the film, bar and ring, shows the skip button after a moment and
 * ends the clip when its time is up. Skip decides by m_Passed and m_Reward whether to end at once
 * or to open the question, during which the time stands still. End clears m_Ended, so that
 * OnDestroyed doesn't report a failure as well. The game is paused while the clip is enabled.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Store;

/// <summary>
/// A short film about one of the game's roads, over everything else. It can be skipped after a moment, and counts as failed if it
/// is destroyed before its end.
/// </summary>
public sealed class VideoClip : Canvas
{
    /// <summary>
    /// For a video with a reward. Until then Escape does nothing either, because OnFrame heeds it
    /// only while the button is shown.
    /// </summary>
    private const float SkippableAfter = 2;

    /// <summary>For a video that nobody asked for. The press that led to it is over by then.</summary>
    private const float SkippableAfterIfUnasked = 0.5f;

    /// <summary>Seconds for which the completed video stays visible.</summary>
    private const float ShownDone = 1;

    private readonly float m_Seconds;
    /// <summary>
    /// Null changes three things: the button comes sooner, skipping asks nothing, and the clip
    /// closes without staying on its tick.
    /// </summary>
    private readonly VideoReward? m_Reward;
    private readonly RoadFilm m_Film;
    private readonly ProgressBar m_Progress;
    private readonly Ring m_Countdown;
    private readonly Label m_SecondsLeft;
    private readonly Image m_Tick;
    private readonly Button m_Skip;
    private readonly Element m_Question;
    /// <summary>
    /// Set by CreateQuestion, which the constructor calls; a readonly field couldn't be assigned
    /// there.
    /// </summary>
    private Button m_Stay = null!;
    private readonly FocusMemory m_FocusMemory = new();
    private VideoPause? m_Pause;
    /// <summary>
    /// Null once End has taken it. If it is still set in OnDestroyed, the clip has gone before its
    /// end.
    /// </summary>
    private Action<RewardedAdResult>? m_Ended;
    /// <summary>
    /// Seconds played, without the time for which the question was open. With a reward it runs on
    /// past m_Seconds while the tick is shown.
    /// </summary>
    private float m_Passed;

    /// <param name="road">The road that the film shows.</param>
    /// <param name="seconds">The video's length.</param>
    /// <param name="reward">The reward; null for a video between races.</param>
    /// <param name="ended">Called with the result.</param>
    public VideoClip(MapItem road, float seconds, VideoReward? reward, Action<RewardedAdResult> ended)
    {
        (m_Seconds, m_Reward, m_Ended) = (seconds, reward, ended);
        m_FocusMemory.Remember();
        Order = 1000;
        Children =
        [
            m_Film = new RoadFilm { Anchor = Anchor.Fill, CatchesPointers = true, Pictures = road.Icons, Seconds = seconds },
            new Scrim { Dock = Anchor.AlongTop, Size = new Vector2(0, 220) },
            new Scrim { Dock = Anchor.AlongBottom, Size = new Vector2(0, 460), Top = Palette.Ink.WithAlpha(0), Bottom = Palette.Ink.WithAlpha(0.84f) },
            new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(Measure.ScreenMargin, 120), Size = new Vector2(1500, 80),
                Text = road.GetRoadName(GuiLocalize.CaseType.AllUpper), FontSize = TextSize.Title, Weight = FontWeight.ExtraBold, Leans = true,
            },
            new Label
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(Measure.ScreenMargin, 70), Size = new Vector2(1500, 40), FontSize = TextSize.Row,
                Text = (road.RequiredLevel > OnlineServicePF.MyLevel
                    ? Localization.Localize("ID_MapUnlockText").Fill(road.RequiredLevel) + ". " : "")
                    + Localization.Localize("ID_ClipLine"),
            },
            m_Progress = new ProgressBar { Dock = Anchor.AlongBottom, Size = new Vector2(0, 10) },
            new Element
            {
                Dock = Anchor.TopRight, Position = new Vector2(-Measure.ScreenMargin, -40), Size = new Vector2(320, 92),
                Children =
                [
                    m_Countdown = new Ring
                    {
                        Dock = Anchor.Right, Size = new Vector2(92), Color = Palette.Chalk,
                        Children =
                        [
                            m_SecondsLeft = new Label { Anchor = Anchor.Fill, FontSize = TextSize.Row, Align = TextAlign.Center, Weight = FontWeight.Bold },
                            m_Tick = new Image { Size = new Vector2(44), Icon = Icons.Check, Color = Palette.Green, Shown = false },
                        ],
                    },
                    m_Skip = new Button { Dock = Anchor.Left, Size = new Vector2(204, 80), OnClick = Skip, Shown = false }
                        .Localized("ID_Skip", GuiLocalize.CaseType.AllUpper),
                ],
            },
            m_Question = CreateQuestion(),
        ];
        if (reward != null) Add(CreateSign(reward));
    }

    protected override void OnCreated() => Object.Add<Music>(music => (music.Piece, music.IsAlone) = ("Intro", true));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_Pause = new VideoPause();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_Pause?.End();
        // The pause has put back the clock and mixer as it found them. Enabling the clip again
        // takes a new one, with the values of that moment.
        m_Pause = null;
    }

    protected override void OnFrame()
    {
        // React to the release of the key, since the screen beneath would otherwise handle the same press after the clip has
        // closed.
        if (m_Skip.Shown && (Input.WasReleased(Key.Escape) || Input.WasReleased(Key.PadEast))) Skip();
        // Comes after the key check, so that Escape can also close the question. Nothing below
        // runs meanwhile, so no time passes towards the reward.
        if (m_Question.Shown) return;
        // The pause sets the clock's scale to 0, so the clip has to count real time.
        m_Passed += Clock.RealDelta;
        // Without the limit the last picture would go on growing while the tick is shown.
        m_Film.Passed = Math.Min(m_Passed, m_Seconds);
        m_Progress.Value = m_Passed / m_Seconds;
        // The ring empties as the film plays, and is full again at the end to surround the tick.
        m_Countdown.Value = m_Passed < m_Seconds ? 1 - m_Progress.Value : 1;
        // Rounded up, so that 5.2 of 6 seconds still leave 1, and 0 doesn't appear before the end.
        m_SecondsLeft.Text = $"{MathF.Ceiling(m_Seconds - m_Passed):0}";
        // Once the button is shown this is false, so the focus is suggested a single time and not
        // taken back in later frames.
        if (!m_Skip.Shown && m_Passed >= (m_Reward == null ? SkippableAfterIfUnasked : SkippableAfter))
        {
            m_Skip.Shown = true;
            Focus.Suggest(m_Skip);
        }

        if (m_Passed < m_Seconds) return;
        ShowDone();
        // A rewarded clip of 6 seconds shows its tick from 6 and closes by itself at 7. One of 4
        // seconds without a reward closes in the frame in which it reaches 4.
        if (m_Reward == null || m_Passed >= m_Seconds + ShownDone) End(RewardedAdResult.Finished);
    }

    protected override void OnDestroyed() => m_Ended?.Invoke(RewardedAdResult.Failed);

    /// <summary>
    /// An amount of 0 means that there is only an icon: the plate shrinks from 250 to 110 and the
    /// number is hidden.
    /// </summary>
    private static Plate CreateSign(VideoReward reward) => new()
    {
        Dock = Anchor.TopLeft, Position = new Vector2(Measure.ScreenMargin, -40), Size = new Vector2(reward.Amount > 0 ? 250 : 110, 92), IsGlass = true,
        Children =
        [
            new Image { Anchor = Anchor.Left, X = 55, Size = new Vector2(50), Icon = reward.Sign },
            new Label
            {
                Dock = Anchor.Left, X = 100, Size = new Vector2(140, 60), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold, Leans = true,
                Color = Palette.Green, Text = $"+{reward.Amount}", GroupsDigits = true, Shown = reward.Amount > 0,
            },
        ],
    };

    /// <summary>
    /// Hidden until Skip shows it. The button to keep watching calls Skip too, which hides it
    /// again: the time has stood still, so the same branch is taken.
    /// </summary>
    private Element CreateQuestion() => new()
    {
        Anchor = Anchor.Fill, Shown = false,
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.72f), CatchesPointers = true },
            new Plate
            {
                Size = new Vector2(760, 300),
                Children =
                [
                    new Label
                    {
                        Anchor = Anchor.Top, Y = -90, Size = new Vector2(680, 90), FontSize = TextSize.Balance, Weight = FontWeight.Bold, Wraps = true,
                        Align = TextAlign.Center,
                    }.Localized("ID_LeaveWithoutReward"),
                    new Button
                    {
                        Anchor = Anchor.Bottom, Position = new Vector2(-180, 80), Size = new Vector2(320, 84),
                        OnClick = () =>
                        {
                            SoundManager.Instance.PlayButtonClick();
                            End(RewardedAdResult.Skipped);
                        },
                    }
                        .Localized("ID_Leave", GuiLocalize.CaseType.AllUpper),
                    m_Stay = new Button { Anchor = Anchor.Bottom, Position = new Vector2(180, 80), Size = new Vector2(320, 84), OnClick = Skip }
                        .Localized("ID_KeepWatching", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ],
    };

    private void ShowDone()
    {
        // OnFrame calls this in each frame after the film's end; the tick serves as the mark that
        // the change is already made.
        if (m_Tick.Shown) return;
        m_Tick.Shown = true;
        m_SecondsLeft.Shown = false;
        m_Countdown.Color = Palette.Green;
        m_Skip.Localized("ID_Close", GuiLocalize.CaseType.AllUpper);
    }

    /// <summary>Skips the video. If a reward would be lost, pauses it and asks first.</summary>
    private void Skip()
    {
        SoundManager.Instance.PlayButtonClick();
        // Tested first, since the reward is earned by now: the button reads as closing, and a
        // press at 6.4 of 6 seconds must neither ask nor count as skipped.
        if (m_Passed >= m_Seconds)
        {
            End(RewardedAdResult.Finished);
        }
        else if (m_Reward == null)
        {
            End(RewardedAdResult.Skipped);
        }
        else
        {
            m_Question.Shown = !m_Question.Shown;
            // The focus goes to the button that keeps watching, so that another press of the same
            // key doesn't give up the reward.
            Focus.Suggest(m_Question.Shown ? m_Stay : m_Skip, isMarked: m_Question.Shown);
        }
    }

    private void End(RewardedAdResult result)
    {
        // Disabling ends the pause before the listener is called. If that shows another video, its
        // pause must save the game's own clock scale and not the 0 set by this one.
        Object.Active = false;
        m_FocusMemory.Restore();
        var ended = m_Ended;
        // Must be empty before the clip is destroyed, or OnDestroyed would report Failed to the
        // same listener before the real result.
        m_Ended = null;
        // Destroy it first, because a listener may show another video.
        Destroy();
        ended?.Invoke(result);
    }
}
