/*
 * Runs the hints for tilt steering and automatic throttle, and the moment when nitro becomes
 * usable. The first two go through ShowTutor, which clears the previous hint, shows a card and
 * starts a timer that ends in Hide. Nitro has no timer here: it stays until OnNitroPressed calls
 * Hide. Hide closes the card, resets the shared state, calls the callback and reports the end
 * according to m_TutorType.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Menus;

public sealed partial class TutorialPanel
{
    private const float TiltSeconds = 8;
    private const float AutoThrottleSeconds = 5;
    private const float TiltAngle = 15;

    /// <summary>
    /// Loops without end, so it runs until ResetTutor kills it.
    /// </summary>
    private Tween? m_TutorSequence;
    private DelayedCall? m_TutorTimer;
    private TutorType m_TutorType;
    private Action? m_CurrentTutorCompletedCallback;

    public TutorialCard TiltMain { get; }

    public TutorialCard AutoThrottleMain { get; }

    public void ShowTiltTutorial(Action? completed = null)
    {
        // Must come first: it calls ResetTutor, which would drop the callback and kill an
        // animation set before.
        ShowTutor(TutorType.Tilt, TiltMain, TiltSeconds);
        m_CurrentTutorCompletedCallback = completed;
        TutorialManager.Instance.TiltTutorialShown = true;
        // One swing takes 4 * 0.6 = 2.4 seconds, so the sign swings a little over three times in
        // the 8 seconds.
        m_TutorSequence = new Sequence()
            .Append(Turn(TiltAngle)).Append(Turn(0)).Append(Turn(-TiltAngle)).Append(Turn(0)).Loop(-1);
        Analytics.Instance.SendTiltTutorialOpen();

        Tween Turn(float degrees) => TiltMain.Sign.TurnTo(new Vector3(0, 0, degrees), 0.6f).With(Ease.Linear);
    }

    public void ShowAutoThrottleTutorial()
    {
        ShowTutor(TutorType.AutoThrottle, AutoThrottleMain, AutoThrottleSeconds);
        TutorialManager.Instance.AutoThrottleTutorialShown = true;
        TutorialManager.Instance.IsAutoThrottleNew = false;
        m_TutorSequence = AutoThrottleMain.Sign.ScaleTo(1.3f, 0.8f).With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);
        Analytics.Instance.SendAutothrottleTutorialOpen();
    }

    public void ShowNitroTutorial()
    {
        // Lifts HoldsNitro and lets OnNitroPressed through. The rest depends on IsTeaching, since
        // the lessons may end while the timer in ShowNitro runs.
        GetNitroPessable = true;
        if (IsTeaching)
        {
            m_Spotlight.PointAt(Hud.NitroMain);
            m_TutorialRects[(int)TutorialType.Nitro].AreKeysLive = true;
            // The lesson has let the pedal up under the player's finger.
            if (Hud.GasMain.IsHeld) Hud.OnGasDown();
        }

        m_TutorType = TutorType.Nitro;
        TutorialManager.Instance.TutorialActive = true;
        Analytics.Instance.SendFunnelEvent(FunnelEvent.nitrotutor_start);
    }

    public void ResetTutor()
    {
        TutorialManager.Instance.TutorialActive = false;
        m_CurrentTutorCompletedCallback = null;
        m_TutorSequence?.Kill();
        m_TutorTimer?.Cancel();
        // A killed animation leaves the sign where it was, so both are put back to rest for the
        // next time.
        TiltMain.Sign.Rotation = Vector3.Zero;
        AutoThrottleMain.Sign.Scale = Vector2.One;
    }

    public void Hide()
    {
        // Also hides the automatic throttle card, but not the tilt card, which is hidden
        // separately.
        Close();
        TiltMain.Shown = false;
        // Taken out before ResetTutor clears it, and called when the timer and the animation are
        // already gone.
        var completed = m_CurrentTutorCompletedCallback;
        ResetTutor();
        completed?.Invoke();
        switch (m_TutorType)
        {
            case TutorType.Tilt:
                Analytics.Instance.SendTiltTutorialClose();
                break;
            case TutorType.AutoThrottle:
                Analytics.Instance.SendAutothrottleTutorialClose();
                break;
            case TutorType.Nitro:
                Analytics.Instance.SendFunnelEvent(FunnelEvent.nitrotutor_end);
                break;
        }
    }

    /// <summary>
    /// The flag belongs to the manager, which outlives the panel, and would otherwise stay set.
    /// </summary>
    protected override void OnDisabled() => TutorialManager.Instance.TutorialActive = false;

    private void ShowTutor(TutorType type, TutorialCard card, float seconds)
    {
        ResetTutor();
        m_TutorType = type;
        Shown = card.Shown = TutorialManager.Instance.TutorialActive = true;
        // ResetTutor cancels it, so a hint that is hidden early isn't hidden a second time.
        m_TutorTimer = Timers.After(seconds, Hide, this);
    }
}
