using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>A horn that cars can be given.</summary>
public sealed class HornInfo
{
    public int Id { get; set; }

    public Sound? HornAudio { get; set; }

    public bool LoadedByRuntimeAsset { get; set; }
}
