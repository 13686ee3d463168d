using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Catalogues;

internal static class Deliveries
{
    /// <summary>Deliveries take real time, frames without a window take none: here the game waits for them.</summary>
    public static void WaitUntil(GameHost host, Func<bool> condition) => Assert.True(host.StepUntil(() =>
    {
        if (condition()) return true;
        Thread.Sleep(5);
        return false;
    }));
}
