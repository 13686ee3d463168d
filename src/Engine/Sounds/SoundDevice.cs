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

    /// <summary>Some outputs take two seconds of sound at once.</summary>
    private const int MillisecondsBetweenLooks = 5000;

    /// <summary>What usually answers at once gets this long, and a device with much sound in hand the longer time to close.</summary>
    private const int MillisecondsToAnswer = 1000, MillisecondsToClose = 3000;

    private const string Pulse = "pulseaudio";

    private static SDL_AudioStream* m_Stream;

    /// <summary>SDL's driver for a sound server, or null if the game plays on the sound card itself.</summary>
    private static string? m_Server;

    private static long m_NextLook;

    /// <summary>
    /// What takes as long as the sound server or card likes, so that the game doesn't wait for it: for ever if the server hangs, or if
    /// another user or program has the card. Nothing else may be asked of SDL's sound meanwhile.
    /// </summary>
    private static Task m_Work = Task.CompletedTask;

    /// <summary>Whether the sound server lacks an output. Null when the answer was used.</summary>
    private static Task<bool>? m_Question;

    /// <summary>Whether the device has asked for samples since the last look.</summary>
    private static volatile bool m_IsFed;

    /// <summary>Why there is no sound, as it was last logged.</summary>
    private static string? m_Fault;

    /// <summary>Asks the sound server for its outputs, unless the device is open, opening or closing. The next looks open it.</summary>
    public static void Open()
    {
        if (!m_Work.IsCompleted || m_Stream != null) return;
        m_NextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
        m_Work = m_Question = Task.Run(PulseServer.LacksOutput);
    }

    /// <summary>Lets the first scene's sounds wait for its picture. If the device takes longer, the game begins without sound.</summary>
    public static void WaitUntilOpen()
    {
        if (!m_Work.Wait(MillisecondsToAnswer))
        {
            Tell("The sound server doesn't answer.");
            return;
        }

        Watch();
        m_Work.Wait(MillisecondsToAnswer);
    }

    /// <summary>Call it often. Connects again to a sound server that was restarted, which SDL doesn't.</summary>
    public static void Watch()
    {
        if (!m_Work.IsCompleted) return;
        var isDue = Environment.TickCount64 >= m_NextLook;
        if (m_Question is { } question)
        {
            m_Question = null;
            // After that long the library has given up a server that hangs, for which SDL would wait as long again.
            if (isDue) Open();
            else Connect(question.Result);
            return;
        }

        if (m_Server == null || !isDue) return;
        if (m_Stream != null)
        {
            if (m_IsFed) m_NextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
            else Close();
            m_IsFed = false;
            return;
        }

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        // While the server is away, SDL would take the sound card for itself, and the server couldn't return.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, m_Server);
        Open();
    }

    /// <summary>
    /// To be called when an output is gone, perhaps because its sound server has ended: as long as SDL lists others, it would play on for
    /// nobody. The next look opens the sound anew.
    /// </summary>
    public static void Renew()
    {
        if (m_Server == null) return;
        Close();
        m_NextLook = 0;
    }

    /// <summary>Silences the game at once. The device may take longer to close.</summary>
    public static void Close()
    {
        var stream = Take();
        // It may still be opening.
        m_Work = m_Work.ContinueWith(_ =>
        {
            SDL_DestroyAudioStream(stream);
            SDL_DestroyAudioStream(Take());
        }, TaskScheduler.Default);
    }

    /// <summary>Returns false if the device doesn't close.</summary>
    public static bool WaitUntilClosed() => m_Work.Wait(MillisecondsToClose);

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

    private static void Connect(bool lacksOutput)
    {
        if (lacksOutput)
        {
            m_Server = Pulse;
            Tell("The sound server has no output.");
            return;
        }

        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Tell(SDL_GetError());
            return;
        }

        m_Server = SDL_GetCurrentAudioDriver() is Pulse or "pipewire" ? SDL_GetCurrentAudioDriver() : null;
        m_Work = Task.Run(OpenStream);
    }

    private static void OpenStream()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream == null)
        {
            Tell(SDL_GetError());
            return;
        }

        m_Fault = null;
        m_Stream = stream;
        Mixer.HasDevice = m_IsFed = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    private static SDL_AudioStream* Take()
    {
        var stream = m_Stream;
        m_Stream = null;
        Mixer.HasDevice = false;
        return stream;
    }

    private static void Tell(string? fault)
    {
        if (fault != m_Fault) Log.Warning($"There is no sound: {fault}");
        m_Fault = fault;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint state, SDL_AudioStream* stream, int missing, int total)
    {
        m_IsFed = true;
        Put(stream, missing);
    }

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
