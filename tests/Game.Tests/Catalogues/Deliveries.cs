using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Catalogues;

internal static class Deliveries
{
    /// <summary>Waits in real time, since downloads need it and frames without a window take none.</summary>
    public static void WaitUntil(GameHost host, Func<bool> condition) => Assert.True(host.StepUntil(() =>
    {
        if (condition()) return true;
        Thread.Sleep(5);
        return false;
    }));
}
