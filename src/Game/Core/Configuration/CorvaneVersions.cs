using Duneshift.Engine;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Configuration;

/// <summary>Which release this is.</summary>
public sealed class CorvaneVersions
{
    private static CorvaneVersions? m_Current;

    static CorvaneVersions() => HostReset.Register(() => m_Current = null);

    public static CorvaneVersions Current => m_Current ??= Load();

    public string Version { get; set; } = "0.1";

    /// <summary>Grows with every release; stored data, the services and opponents online compare it.</summary>
    public int GameVersion { get; set; } = 1;

    public int iOSBuild { get; set; }

    public int AndroidBuild { get; set; }

    private static CorvaneVersions Load()
    {
        if (DataAssets.Load<CorvaneVersions>("CorvaneVersions") is { } versions) return versions;
        Log.Error("Versions file could not opened: CorvaneVersions");
        return new CorvaneVersions();
    }
}
