namespace Duneshift.Game.Core;

/// <summary>Which release this is.</summary>
public sealed class CorvaneVersions
{
    public string Version { get; set; } = "0.1";

    /// <summary>Grows with every release; stored data, the services and opponents online compare it.</summary>
    public int GameVersion { get; set; } = 1;

    public int iOSBuild { get; set; }

    public int AndroidBuild { get; set; }
}
