using Duneshift.Engine;

namespace Duneshift.Game.Core.Configuration;

/// <summary>Which release this is.</summary>
public sealed class CorvaneVersions
{
    private static readonly OnePerRun<CorvaneVersions> m_Current = new(Load);

    public static CorvaneVersions Current => m_Current.Value;

    public string Version { get; set; } = "0.1";

    /// <summary>Increases with every release. Compared with that of stored data, the services and online opponents.</summary>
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
