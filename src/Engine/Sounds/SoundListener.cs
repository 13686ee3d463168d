using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Sounds;

/// <summary>The player's ears. Sounds with a range are heard from here.</summary>
public sealed class SoundListener : Component
{
    static SoundListener() => HostReset.Register(() => Current = null);

    internal static SoundListener? Current { get; private set; }

    protected internal override void OnEnabled() => Current = this;

    protected internal override void OnDisabled()
    {
        if (Current == this) Current = null;
    }
}
