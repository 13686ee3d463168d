using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race.Sounds;

/// <summary>Quiet music while the race waits for the player.</summary>
public sealed class PauseMusic : Component
{
    private const float Volume = 0.3f;

    private SceneObject? m_Music;

    [NotTemplateData]
    public GameManager Race { get; set; } = null!;

    protected override void OnFrame()
    {
        // The offer to drive on after a crash holds the race, too.
        var waits = Race.RaceState == EnRaceState.Paused || Race.IsFakePaused;
        if (waits == (m_Music != null)) return;
        if (waits)
        {
            m_Music = new SceneObject("Music", Object);
            m_Music.Add<Music>(music => (music.Piece, music.Volume) = ("Result", Volume));
        }
        else
        {
            m_Music!.Destroy();
            m_Music = null;
        }
    }
}
