using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Store;

/// <summary>Holds the game beneath a video: its time, its sounds and its music. Afterwards all is as it was.</summary>
internal sealed class Stillness
{
    private readonly float m_Scale = Clock.Scale;
    private readonly bool m_WasPaused = Mixer.Paused;

    public Stillness()
    {
        Clock.Scale = 0;
        Mixer.Paused = true;
        SoundGroup.Named(Music.Group).Volume = 0;
    }

    public void End()
    {
        Clock.Scale = m_Scale;
        Mixer.Paused = m_WasPaused;
        SoundGroup.Named(Music.Group).Volume = 1;
    }
}
