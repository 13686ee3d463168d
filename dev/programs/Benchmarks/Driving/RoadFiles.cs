using Duneshift.Engine.Hosting;
using Duneshift.Game.Catalogues;

namespace Duneshift.Benchmarks.Driving;

internal static class RoadFiles
{
    /// <summary>Loads a map again, since races unload the maps that they don't need.</summary>
    public static void Fetch(GameHost host, string map)
    {
        MapRepository.Instance.Download(map, loadToMemory: true);
        while (!MapRepository.Instance.IsMapReady(map))
        {
            // Wait, since downloads need real time and frames without a window take none.
            Thread.Sleep(1);
            host.Step();
        }
    }
}
