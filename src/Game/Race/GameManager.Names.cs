using Duneshift.Game.Backend;

namespace Duneshift.Game.Race;

/// <summary>The names by which displays and others read the parts of a race.</summary>
public sealed partial class GameManager
{
    public event Action<int>? ScoreChanged { add => m_Score.Changed += value; remove => m_Score.Changed -= value; }

    public event Action? ComboFinished { add => m_Combo.Finished += value; remove => m_Combo.Finished -= value; }

    public event Action? OpposingLaneStarted { add => m_OpposingLane.Started += value; remove => m_OpposingLane.Started -= value; }

    public event Action? OpposingLaneEntered { add => m_OpposingLane.Entered += value; remove => m_OpposingLane.Entered -= value; }

    public event Action? OpposingLaneLeft { add => m_OpposingLane.Left += value; remove => m_OpposingLane.Left -= value; }

    public event Action? OpposingLaneFinished { add => m_OpposingLane.Finished += value; remove => m_OpposingLane.Finished -= value; }

    public int Score => m_Score.Points;

    public int CurrentCombo => m_Combo.Current;

    public int TotalOvertakes => m_Combo.TotalOvertakes;

    public int TotalCurrentComboScore => m_Combo.CurrentScore;

    public int SessionComboScore => m_Combo.SessionScore;

    public int LastOvertookScore => m_Combo.LastOvertookScore;

    public float LastOvertakeTime { get => m_Combo.LastOvertakeTime; set => m_Combo.LastOvertakeTime = value; }

    public float ComboRemainingTime => m_Combo.RemainingTime;

    public float ComboRemainingTimeNormalized => ComboRemainingTime / ComboDuration;

    public float OpposingLaneDuration => m_OpposingLane.Duration;

    public float TotalOpposingLaneDuration => m_OpposingLane.TotalDuration;

    public int TotalCurrentOpposingLaneScore => m_OpposingLane.CurrentScore;

    public int LastTotalCurrentOpposingLaneScore => m_OpposingLane.LastScore;

    public int SessionOpposingLaneScore => m_OpposingLane.SessionScore;

    public float OpposingThresholdRemainingTime => m_OpposingLane.RemainingTime;

    public float OpposingThresholdRemainingTimeNormalized =>
        OpposingThresholdRemainingTime / OnlineServicePF.OpposingLaneThresholdSeconds;

    public void UpdateScore(int score) => m_Score.Set(score);
}
