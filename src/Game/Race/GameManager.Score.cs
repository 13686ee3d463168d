using Duneshift.Engine.Time;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>The score, and the points for distance.</summary>
public sealed partial class GameManager
{
    private const float DistanceStep = 20;
    private const float LeastSpeedForDistance = 60;

    /// <summary>Real seconds until earned points reach the score, so that their display has time to fly there.</summary>
    private const float ScoreDelay = 0.5f;

    private Masked<int> m_Score;
    private int mPreviousDistanceCheckForScore;

    public int Score => m_Score;

    public void UpdateScore(int score)
    {
        m_Score = score;
        ScoreChanged?.Invoke(score);
    }

    private void AddScoreSoon(int points) => Timers.AfterReal(ScoreDelay, () => UpdateScore(Score + points), this);

    private void ScoreDistance()
    {
        if (UserCar == null || UserCar.ForwardSpeedKmh < LeastSpeedForDistance) return;
        if (UserCar.DistanceM - mPreviousDistanceCheckForScore < DistanceStep) return;
        UpdateScore(Score + (int)m_ScoreFactor);
        mPreviousDistanceCheckForScore = (int)UserCar.DistanceM;
    }
}
