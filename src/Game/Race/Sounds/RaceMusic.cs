using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Race.Sounds;

/// <summary>Music while nobody drives: quiet while the race waits for the player, and at its full volume during the result.</summary>
public sealed class RaceMusic : Component
{
    private const float QuietVolume = 0.1f;

    /// <summary>
    /// Seconds from the finish until tyres and fanfare fade. Without music it would be silent from then to the result.
    /// </summary>
    private const float SecondsToHalt = 2.5f;

    private Music? m_Music;

    [NotTemplateData]
    public GameManager Race { get; set; } = null!;

    protected override void OnFrame()
    {
        var isResult = Race.RaceState == EnRaceState.PostFinished;
        // An endless race ends without film or fanfare.
        var hasHalted = Race.RaceState == EnRaceState.Finished && (GameManager.IsEndless || Clock.Now > Race.FinishTime + SecondsToHalt);
        // The offer to drive on after a crash holds the race, too.
        if (isResult || hasHalted || Race.RaceState == EnRaceState.Paused || Race.IsFakePaused) Play(isResult ? 1 : QuietVolume);
        // If the player declines that offer, the result follows a second later, and the same music would begin anew.
        else if (!Race.IsOver) Stop();
    }

    private void Play(float volume)
    {
        m_Music ??= new SceneObject("Music", Object).Add<Music>(music => (music.Piece, music.Sections, music.Volume) = ("Result", 4, volume));
        m_Music.Volume = volume;
    }

    private void Stop()
    {
        m_Music?.Object.Destroy();
        m_Music = null;
    }
}
