using Duneshift.Engine;

namespace Duneshift.Game.Core;

/// <summary>Lives through all scenes: logs the player in and takes up what the services answer.</summary>
public sealed partial class GeneralManager
{
    private static CorvaneVersions? m_Versions;

    public static CorvaneVersions Versions => m_Versions ??= LoadVersions();

    private static CorvaneVersions LoadVersions()
    {
        if (DataAssets.Load<CorvaneVersions>("CorvaneVersions") is { } versions) return versions;
        Log.Error("Versions file could not opened: CorvaneVersions");
        return new CorvaneVersions();
    }
}
