using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Sounds;

/// <summary>Plays the mixer's sound on the sound card. Without one, the game is silent.</summary>
internal static unsafe class SoundDevice
{
    private const int ChunkLength = 1024;

    /// <summary>Bytes for a quarter of a second. On a busy computer, collecting a race's garbage takes more than half of that.</summary>
    private const int Ahead = Mixer.Rate / 4 * 2 * sizeof(float);

    private static SDL_AudioStream* m_Stream;

    public static void Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Warning($"There is no sound: {SDL_GetError()}");
            return;
        }

        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        m_Stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (m_Stream == null)
        {
            Log.Warning($"There is no sound: {SDL_GetError()}");
            return;
        }

        Mixer.HasDevice = true;
        SDL_ResumeAudioStreamDevice(m_Stream);
    }

    public static void Close()
    {
        if (m_Stream == null) return;
        Mixer.HasDevice = false;
        SDL_DestroyAudioStream(m_Stream);
        m_Stream = null;
    }

    /// <summary>
    /// Does something that stops all of the game's threads for a moment, such as collecting garbage. Meanwhile the sound card plays
    /// what was mixed ahead; it would have nothing otherwise, which crackles.
    /// </summary>
    public static void PlayThrough(Action pause)
    {
        if (m_Stream != null)
        {
            SDL_SetAudioStreamGetCallback(m_Stream, null, 0);
            Put(m_Stream, Ahead);
        }

        pause();
        if (m_Stream != null) SDL_SetAudioStreamGetCallback(m_Stream, &Feed, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint state, SDL_AudioStream* stream, int missing, int total) => Put(stream, missing);

    /// <param name="missing">In bytes.</param>
    private static void Put(SDL_AudioStream* stream, int missing)
    {
        Span<float> chunk = stackalloc float[ChunkLength];
        fixed (float* start = chunk)
        {
            while (missing > 0)
            {
                Mixer.Render(chunk);
                SDL_PutAudioStreamData(stream, (nint)start, ChunkLength * sizeof(float));
                missing -= ChunkLength * sizeof(float);
            }
        }
    }
}
