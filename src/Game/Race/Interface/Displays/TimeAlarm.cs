/*
 * Switches a red vignette on while a challenge has less than five seconds left, and off when that
 * no longer holds. Show compares this with the vignette's own visibility, which serves as the
 * stored state.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>Pulsing red edges of the screen during the last seconds of a challenge.</summary>
public sealed class TimeAlarm : RaceDisplay
{
    public const float Seconds = 5;

    private Tween? m_DangerSequence;

    public TimeAlarm()
    {
        Anchor = Anchor.Fill;
        Children = [DangerHUD = new Vignette { Anchor = Anchor.Fill, Color = new Color(184, 16, 36, 178), Shown = false }];
    }

    public Vignette DangerHUD { get; }

    protected override void Show(GameManager race)
    {
        var isActive = GameManager.IsChallenge && race.TimeRemaining < Seconds;
        // Going on without a change would restart the fade from 0 in each frame, and the pulse
        // would not get anywhere.
        if (DangerHUD.Shown == isActive) return;
        m_DangerSequence?.Kill();
        (DangerHUD.Shown, DangerHUD.Alpha) = (isActive, 0);
        if (isActive) m_DangerSequence = DangerHUD.FadeTo(1, 0.3f).Loop(-1, LoopKind.Yoyo);
    }
}
