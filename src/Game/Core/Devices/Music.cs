using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Devices;

/// <summary>Plays a piece of music while its object is enabled, unless the player switched music off.</summary>
public sealed class Music : Component
{
    /// <summary>The sound group that gets quieter during a fanfare.</summary>
    public const string Group = "Music";

    /// <summary>How often each piece has begun.</summary>
    private static readonly Dictionary<string, int> m_Starts = [];

    private SoundSource? m_Source;
    private Task<Sound?>? m_Reading;

    /// <summary>The name of the piece, and of its pack, such as "Result".</summary>
    public string Piece = "";

    /// <summary>
    /// Into how many equal parts the piece can be divided. It begins with another one each time, since players return to the same
    /// place too often to like the same first bars.
    /// </summary>
    public int Sections = 1;

    /// <summary>Keeps its volume during a fanfare, unlike other music.</summary>
    public bool IsAlone;

    /// <summary>
    /// As a share of the full power, since a fifth of the amplitude would hardly be heard. While the music plays, a change takes about
    /// a second.
    /// </summary>
    public float Volume { get; set; } = 1;

    private float Amplitude => MathF.Sqrt(Volume);

    static Music() => HostReset.Register(m_Starts.Clear);

    protected override void OnCreated()
    {
        m_Source = Object.Add<SoundSource>(source =>
        {
            (source.Loops, source.IgnoresPause, source.Group, source.Fade) = (true, true, IsAlone ? "" : Group, 0.5f);
            source.Volume = Amplitude;
        });
        // Loaded in the background: a piece has megabytes, and would delay the frame.
        m_Reading = Read(Piece);
    }

    protected override void OnEnabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged += FollowSetting;
        FollowSetting();
    }

    protected override void OnFrame()
    {
        m_Source!.Volume = Maths.MoveTowards(m_Source.Volume, Amplitude, Clock.RealDelta);
        if (m_Reading is not { IsCompleted: true } piece) return;
        m_Reading = null;
        m_Source.Sound = piece.Result;
        FollowSetting();
    }

    protected override void OnDisabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged -= FollowSetting;
        m_Source!.Stop();
    }

    /// <summary>
    /// Static, so that the running task doesn't keep a scene in memory that was left meanwhile. It bypasses the pack's cache,
    /// which would keep the garage's music in memory during races.
    /// </summary>
    private static Task<Sound?> Read(string piece) => Task.Run(() =>
        PackLibrary.Load($"sounds/{piece.ToLowerInvariant()}") is { } pack ? SoundFile.Read(piece, pack.Read($"{piece}.wav")) : null);

    private void FollowSetting()
    {
        if (!SettingsManager.Instance.SoundOn) m_Source!.Stop();
        else if (m_Source!.Sound is { } piece)
        {
            var starts = m_Starts.GetValueOrDefault(Piece);
            m_Starts[Piece] = starts + 1;
            m_Source.Skip = starts % Sections * piece.Seconds / Sections;
            m_Source.Play();
        }
    }
}
