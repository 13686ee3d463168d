using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Store;

/// <summary>Pauses the game during a video, including sounds and music, and restores everything afterwards.</summary>
internal sealed class VideoPause
{
    private readonly float m_Scale = Clock.Scale;
    private readonly bool m_WasPaused = Mixer.Paused;

    public VideoPause()
    {
        Clock.Scale = 0;
        Mixer.Paused = true;
        SoundGroup.Named(Music.Group).Volume = 0;
        // A horn that the player tries in the shop also plays in a pause, and may be longer than the video that pays for it.
        SoundManager.Instance.StopHornSound();
    }

    public void End()
    {
        Clock.Scale = m_Scale;
        Mixer.Paused = m_WasPaused;
        SoundGroup.Named(Music.Group).Volume = 1;
    }
}
