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
        if (!m_AwaitsWinner || !(GameManager.IsTutorial || Race.WinnerDetermined)) return;
        m_AwaitsWinner = false;
        if (!Race.IsCalledOff) SoundManager.Instance.Celebrate(Fanfare());
    }

    private MenuSound Fanfare()
    {
        // Who reaches the end of the lesson has won.
        if (GameManager.IsTutorial || Race.MultiplayerWinner == EnWinner.User) return MenuSound.Win;
        // A failed challenge also counts as a draw, since nobody else could win it.
        return GameManager.IsDuel && Race.MultiplayerWinner == EnWinner.Draw ? MenuSound.Draw : MenuSound.Lose;
    }

    private void FollowRace()
    {
        if (Race.RaceState == EnRaceState.Finished) m_AwaitsWinner = !GameManager.IsEndless;
    }
}
