using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>A piece that plays for as long as its place is there, unless the player switched music off.</summary>
public sealed class Music : Component
{
    /// <summary>The group that steps back while something is celebrated.</summary>
    public const string Group = "Music";

    private SoundSource? m_Source;
    private Task<Sound?>? m_Reading;

    /// <summary>Names the pack and the piece in it, such as "Result".</summary>
    public string Piece = "";
    public bool Loops = true;

    /// <summary>Goes on while all other music is held back.</summary>
    public bool IsAlone;

    /// <summary>Full unless something else is to be heard.</summary>
    public float Volume
    {
        get;
        set
        {
            field = value;
            m_Source?.Volume = value;
        }
    } = 1;

    protected override void OnCreated()
    {
        m_Source = Object.Add<SoundSource>(source =>
        {
            (source.Loops, source.IgnoresPause, source.Group, source.Fade) = (Loops, true, IsAlone ? "" : Group, 0.5f);
            source.Volume = Volume;
        });
        // A piece is megabytes long: read in a frame it would hold the picture.
        m_Reading = Read(Piece);
    }

    protected override void OnEnabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged += FollowSetting;
        FollowSetting();
    }

    protected override void OnFrame()
    {
        if (m_Reading is not { IsCompleted: true } piece) return;
        m_Reading = null;
        m_Source!.Sound = piece.Result;
        FollowSetting();
    }

    protected override void OnDisabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged -= FollowSetting;
        m_Source!.Stop();
    }

    /// <summary>
    /// Knows only the name: who leaves meanwhile is not kept waiting in memory with the whole scene. Nor does the pack keep
    /// the piece, or the garage's music would take its megabytes in every race.
    /// </summary>
    private static Task<Sound?> Read(string piece) => Task.Run(() =>
        PackLibrary.Load($"sounds/{piece.ToLowerInvariant()}") is { } pack ? SoundFile.Read(piece, pack.Read($"{piece}.wav")) : null);

    private void FollowSetting()
    {
        if (SettingsManager.Instance.SoundOn) m_Source!.Play();
        else m_Source!.Stop();
    }
}
