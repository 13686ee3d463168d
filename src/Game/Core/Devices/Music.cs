using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>A piece that plays for as long as its place is there, unless the player switched music off.</summary>
public sealed class Music : Component
{
    private SoundSource m_Source = null!;

    /// <summary>Names the pack and the piece in it, such as "Result".</summary>
    public string Piece = "";
    public bool Loops = true;

    protected override void OnCreated() => m_Source = Object.Add<SoundSource>(source =>
    {
        source.Sound = PackLibrary.Load($"sounds/{Piece.ToLowerInvariant()}")?.Sound(Piece);
        (source.Loops, source.IgnoresPause) = (Loops, true);
    });

    protected override void OnEnabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged += FollowSetting;
        FollowSetting();
    }

    protected override void OnDisabled()
    {
        SettingsManager.Instance.OnSoundSettingChanged -= FollowSetting;
        m_Source.Stop();
    }

    private void FollowSetting()
    {
        if (SettingsManager.Instance.SoundOn) m_Source.Play();
        else m_Source.Stop();
    }
}
