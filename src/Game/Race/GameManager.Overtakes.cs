/*
 * Scores an overtake when the player's car leaves the near zone of a traffic car, and chains quick
 * ones into a combo. OnUserTriggerExit gathers the points in the combo's own total. UpdateCombo
 * has to run repeatedly: it notices that the time since LastOvertakeTime has run out and lets
 * FinishCombo pass the total on to the score.
 */
using Duneshift.Engine.Physics;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>Overtakes, and the combos that quick successions of them make.</summary>
public sealed partial class GameManager
{
    private const float LeastSpeedForOvertakes = 100;
    private const float NoOvertakeAfterContact = 0.5f;
    private const int PointsPerOvertake = 5;
    private const int HighestCombo = 10;

    private Masked<int> m_CurrentCombo;
    private Masked<int> m_TotalOvertakes;
    private Masked<int> m_TotalCurrentComboScore;
    private Masked<int> m_SessionComboScore;
    private bool m_ComboRunning;

    /// <summary>Overtakes in the running combo.</summary>
    public int CurrentCombo => m_CurrentCombo;

    public int TotalOvertakes => m_TotalOvertakes;

    /// <summary>Points of the running combo; they reach the score when it ends.</summary>
    public int TotalCurrentComboScore => m_TotalCurrentComboScore;

    /// <summary>Points of all finished combos of this race.</summary>
    public int SessionComboScore => m_SessionComboScore;

    public int LastOvertookScore { get; private set; }

    /// <summary>On the game's clock; 0 closes the combo.</summary>
    public float LastOvertakeTime { get; set; }

    /// <summary>
    /// LastOvertakeTime is 0 while no combo is open, so on a young clock the sum alone would look
    /// like time left; the first check returns 0 instead.
    /// </summary>
    public float ComboRemainingTime =>
        Clock.Now <= ComboDuration ? 0 : MathF.Max(0, LastOvertakeTime + ComboDuration - (float)Clock.Now);

    public float ComboRemainingTimeNormalized => ComboRemainingTime / ComboDuration;

    /// <summary>The player's car left the zone around a traffic car: it has overtaken it.</summary>
    public void OnUserTriggerExit(BoxCollider collider)
    {
        if (collider.Layer != LayerNear || RaceState != EnRaceState.Running || UserCar == null) return;
        if (Clock.Now - m_LastCollisionToAITime <= NoOvertakeAfterContact) return;
        if (UserCar.ForwardSpeedKmh < LeastSpeedForOvertakes) return;

        // Must read the remaining time before LastOvertakeTime is renewed below, or a lapsed combo
        // would be carried on.
        m_CurrentCombo = ComboRemainingTime > 0 ? CurrentCombo + 1 : 1;
        m_TotalOvertakes = TotalOvertakes + 1;
        LastOvertakeTime = (float)Clock.Now;
        // The twelfth overtake of a combo counts as 10 and gives 50 points, under nitro 100; a
        // score factor of 1.5 makes that 150, with fractions cut off.
        var points = Math.Min(CurrentCombo, HighestCombo) * PointsPerOvertake;
        if (UserCar.NitroInput > 0) points *= 2;
        LastOvertookScore = (int)(points * m_ScoreFactor);
        m_TotalCurrentComboScore = TotalCurrentComboScore + LastOvertookScore;
        UserCar.StepUpNitro();

        var isLeft = collider.Object.Position.X <= UserCar.Position.X;
        if (OverTookSound != null) OverTookSound.Pan = isLeft ? -1 : 1;
        PlaySound(OverTookSound);
        TimeRemaining += CurrentChallengeModeLevel.TimeBonusPerOvertake;
        OverTook?.Invoke(isLeft);
        VibrationManager.Instance?.VibrateOvertook();
    }

    private void UpdateCombo()
    {
        if (UserCar != null && UserCar.ForwardSpeedKmh < LeastSpeedForOvertakes)
        {
            m_CurrentCombo = 1;
            // With 0 here no time remains, so the check below closes a running combo in this same
            // call.
            LastOvertakeTime = 0;
        }

        var isOpen = ComboRemainingTime > 0;
        if (m_ComboRunning && !isOpen) FinishCombo();
        else if (isOpen) m_ComboRunning = true;
    }

    private void FinishCombo()
    {
        // Raised before the total is cleared, so listeners can still read the combo's points.
        ComboFinished?.Invoke();
        m_ComboRunning = false;
        AddScoreSoon(TotalCurrentComboScore);
        m_SessionComboScore = SessionComboScore + TotalCurrentComboScore;
        m_TotalCurrentComboScore = 0;
    }
}
