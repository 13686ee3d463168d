using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race.Sounds;

/// <summary>Plays a fanfare as soon as it is known who has won.</summary>
public sealed class FinishFanfare : Component
{
    private bool m_AwaitsWinner;

    [NotTemplateData]
    public GameManager Race { get; set; } = null!;

    protected override void OnCreated() => Race.GameStateChanged += FollowRace;

    protected override void OnFrame()
    {
        // Who reaches the end of the lesson has won.
        var isLesson = GameManager.IsTutorial;
        if (!m_AwaitsWinner || !(isLesson || Race.WinnerDetermined)) return;
        m_AwaitsWinner = false;
        if (!isLesson && Race.MultiplayerWinner == EnWinner.Draw) return;
        SoundManager.Instance.Celebrate(isLesson || Race.MultiplayerWinner == EnWinner.User ? MenuSound.Win : MenuSound.Lose);
    }

    private void FollowRace()
    {
        if (Race.RaceState == EnRaceState.Finished) m_AwaitsWinner = !GameManager.IsEndless;
    }
}
