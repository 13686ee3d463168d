using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race.Interface;

/// <summary>The score, whose digits run after the real one.</summary>
public sealed class ScoreDisplay : RaceDisplay
{
    private int m_Score;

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

    protected override void Listen(GameManager race) => race.ScoreChanged += OnScoreChanged;

    protected override void StopListening(GameManager race) => race.ScoreChanged -= OnScoreChanged;

    /// <summary>A pause hides the display and ends its counting.</summary>
    protected override void OnEnabled()
    {
        if (Race is { Alive: true } race) StartRoutine(CountUp(race, race.Score));
    }

    private void OnScoreChanged(int score)
    {
        if (Running) StartRoutine(CountUp(Race!, score));
    }

    /// <summary>The larger the gain, the larger the steps.</summary>
    private IEnumerator<Wait?> CountUp(GameManager race, int score)
    {
        while (m_Score < race.Score)
        {
            var gap = race.Score - m_Score;
            m_Score += gap >= 100 ? score / 5 + 1 : gap >= 50 ? score / 2 + 1 : 1;
            ScoreText.Value = Math.Min(m_Score, race.Score);
            yield return Wait.Seconds(0.02f);
        }

        ScoreText.Value = m_Score = race.Score;
    }
}
