using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>A horn that cars can be given. Its sound is read when somebody hears it.</summary>
/// <param name="pack">Where it lies.</param>
/// <param name="name">Of its sound there.</param>
public sealed class HornInfo(Pack pack, string name)
{
    public int Id { get; init; }

    public Sound HornAudio => pack.Sound(name);

    public bool LoadedByRuntimeAsset { get; set; }
}
