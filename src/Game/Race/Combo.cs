using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Overtakes, and the combos that quick successions of them make.</summary>
public sealed class Combo(RaceScore score)
{
    /// <summary>The lowest speed in km/h at which overtaking counts.</summary>
    public const float LeastSpeed = 100;

    private const float NoOvertakeAfterContact = 0.5f;
    private const int PointsPerOvertake = 5;
    private const int HighestCombo = 10;

    private Masked<int> m_CurrentCombo;
    private Masked<int> m_TotalOvertakes;
    private Masked<int> m_TotalCurrentComboScore;
    private Masked<int> m_SessionComboScore;
    private bool m_ComboRunning;
    private float m_LastCollisionToAITime = -1000;

    public event Action? Finished;

    /// <summary>Overtakes in the running combo.</summary>
    public int Current => m_CurrentCombo;

    public int TotalOvertakes => m_TotalOvertakes;

    /// <summary>Points of the running combo; they reach the score when it ends.</summary>
    public int CurrentScore => m_TotalCurrentComboScore;

    /// <summary>Points of all finished combos of this race.</summary>
    public int SessionScore => m_SessionComboScore;

    public int LastOvertookScore { get; private set; }

    /// <summary>On the game's clock; 0 closes the combo.</summary>
    public float LastOvertakeTime { get; set; }

    public float RemainingTime => Clock.Now <= GameManager.ComboDuration
        ? 0
        : MathF.Max(0, LastOvertakeTime + GameManager.ComboDuration - (float)Clock.Now);

    /// <summary>An overtake right after a contact doesn't count.</summary>
    public void NoteContact() => m_LastCollisionToAITime = (float)Clock.Now;

    /// <summary>Counts an overtake if it was fast and clean enough to be one.</summary>
    public bool TryOvertake(GameCar car)
    {
        if (Clock.Now - m_LastCollisionToAITime <= NoOvertakeAfterContact || car.ForwardSpeedKmh < LeastSpeed) return false;
        m_CurrentCombo = RemainingTime > 0 ? Current + 1 : 1;
        m_TotalOvertakes = TotalOvertakes + 1;
        LastOvertakeTime = (float)Clock.Now;
        var points = Math.Min(Current, HighestCombo) * PointsPerOvertake;
        if (car.NitroInput > 0) points *= 2;
        LastOvertookScore = (int)(points * score.Factor);
        m_TotalCurrentComboScore = CurrentScore + LastOvertookScore;
        return true;
    }

    public void Update(GameCar car)
    {
        if (car.ForwardSpeedKmh < LeastSpeed)
        {
            m_CurrentCombo = 1;
            LastOvertakeTime = 0;
        }

        var isOpen = RemainingTime > 0;
        if (m_ComboRunning && !isOpen) Finish();
        else if (isOpen) m_ComboRunning = true;
    }

    /// <summary>Ends a combo that is still running as the race ends.</summary>
    public void Close()
    {
        LastOvertakeTime = 0;
        if (CurrentScore > 0) Finish();
    }

    private void Finish()
    {
        Finished?.Invoke();
        m_ComboRunning = false;
        score.AddSoon(CurrentScore);
        m_SessionComboScore = SessionScore + CurrentScore;
        m_TotalCurrentComboScore = 0;
    }
}
