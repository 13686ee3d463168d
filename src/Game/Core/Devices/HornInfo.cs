using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>A horn for cars. Its sound is loaded when it is first played.</summary>
/// <param name="pack">The pack that holds its sound.</param>
/// <param name="name">The sound's name in the pack.</param>
public sealed class HornInfo(Pack pack, string name)
{
    public int Id { get; init; }

    public Sound HornAudio => pack.Sound(name);

    public bool LoadedByRuntimeAsset { get; set; }
}
