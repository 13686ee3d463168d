using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>A short film over everything else. It can be skipped after a moment, and fails when it is torn away.</summary>
public sealed class VideoClip : Canvas
{
    private const float SkippableAfter = 2;

    private readonly float m_Seconds;
    private readonly SunsetDrive m_Film;
    private readonly Ring m_Countdown;
    private readonly Label m_SecondsLeft;
    private readonly Button m_Skip;
    private Action<RewardedAdResult>? m_Ended;
    private float m_Passed;

    public VideoClip(float seconds, Action<RewardedAdResult> ended)
    {
        (m_Seconds, m_Ended) = (seconds, ended);
        Order = 1000;
        Children =
        [
            m_Film = new SunsetDrive { Anchor = Anchor.Fill, CatchesPointers = true },
            new GameTitle { Y = 330 },
            new Label
            {
                Y = 228, Size = new Vector2(1500, 60), FontSize = TextSize.MainButton, Align = TextAlign.Center,
            }.Localized("ID_ClipLine"),
            m_Countdown = new Ring { Dock = Anchor.TopLeft, Position = new Vector2(48, -48), Size = new Vector2(84) },
            m_Skip = new Button
            {
                Dock = Anchor.TopRight, Position = new Vector2(-48, -48), Size = new Vector2(200, 72), OnClick = Skip,
                Shown = false,
            }
                .Localized("ID_Skip", GuiLocalize.CaseType.AllUpper),
        ];
        m_SecondsLeft = m_Countdown.Add(new Label { Anchor = Anchor.Fill, Align = TextAlign.Center, Weight = FontWeight.Bold });
    }

    protected override void OnFrame()
    {
        m_Passed += Clock.RealDelta;
        m_Film.Distance = m_Passed;
        m_Countdown.Value = 1 - m_Passed / m_Seconds;
        m_SecondsLeft.Text = $"{MathF.Ceiling(m_Seconds - m_Passed):0}";
        m_Skip.Shown = m_Passed >= SkippableAfter;
        // On its release: the screen beneath would take the press for its own once the clip is gone.
        if (m_Skip.Shown && Input.WasReleased(Key.Escape)) Skip();
        else if (m_Passed >= m_Seconds) End(RewardedAdResult.Finished);
    }

    protected override void OnDestroyed() => Report(RewardedAdResult.Failed);

    private void Skip() => End(RewardedAdResult.Skipped);

    private void End(RewardedAdResult result)
    {
        Object.Active = false;
        Report(result);
        Destroy();
    }

    private void Report(RewardedAdResult result)
    {
        var ended = m_Ended;
        m_Ended = null;
        ended?.Invoke(result);
    }
}
