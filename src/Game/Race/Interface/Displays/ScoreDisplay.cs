/*
 * Lets the shown score run after the race's score in timed steps. Show compares the two in each
 * call, and m_Score holds the figure reached so far, so the steps go on until both are equal.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Interface;

/// <summary>The score, whose digits count up to the true value.</summary>
public sealed class ScoreDisplay : RaceDisplay
{
    private const float SecondsOfStep = 0.02f;

    private int m_Score;
    private double m_NextStep;

    public ScoreDisplay()
    {
        (Dock, Position, Size) = (Anchor.TopLeft, new Vector2(60, -36), new Vector2(400, 98));
        Children =
        [
            new ReadoutTitle("ID_Score") { Dock = Anchor.TopLeft, X = 4 },
            ScoreText = new NumberLabel { Dock = Anchor.TopLeft, Y = -26, Size = new Vector2(400, 72), FontSize = TextSize.Title },
        ];
    }

    public NumberLabel ScoreText { get; }

    /// <summary>The larger the gain, the larger the steps.</summary>
    protected override void Show(GameManager race)
    {
        YieldToCount(race);
        var score = race.Score;
        if (m_Score == score || Clock.Now < m_NextStep) return;
        m_NextStep = Clock.Now + SecondsOfStep;
        var gap = score - m_Score;
        // A lower score is taken over at once. From 0 to 500 the figures are 101, 202, 303, 404
        // and then 500, as the last gap of 96 allows a step of 251, which Min cuts off.
        m_Score = gap < 0 ? score : Math.Min(score, m_Score + (gap >= 100 ? score / 5 + 1 : gap >= 50 ? score / 2 + 1 : 1));
        ScoreText.Value = m_Score;
    }
}
