/*
 * Breaks the windscreen in a fatal crash and follows BrokenPane.Shards, which must be null before
 * the crash and again once the main camera is back.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Developers;

namespace Duneshift.Game.Tests.Race;

public sealed class WindscreenTests
{
    [Theory]
    [InlineData(EnSinglePlayerMode.Endless)]
    [InlineData(EnSinglePlayerMode.Challenge)]
    public void A_windscreen_is_broken_until_the_car_stands_on_the_road_again(EnSinglePlayerMode mode)
    {
        var test = new TestRace(() => ConsoleHandler.SinglePlayerMode = mode, withInterface: true);
        test.Drive(4);
        Assert.Null(BrokenPane.Shards);

        test.Cruise(150);
        test.Race.Crash(fatal: true);
        test.Drive(0.1f);
        Assert.Equal((640, 360), (BrokenPane.Shards?.Width, BrokenPane.Shards?.Height));
        (Screen.Width, Screen.Height) = (1024, 768);
        test.Drive(0.1f);
        // The width stays 640 and the height follows the new shape of the screen: 640 * 768 / 1024
        // = 480.
        Assert.Equal((640, 480), (BrokenPane.Shards?.Width, BrokenPane.Shards?.Height));

        test.Race.ContinueAfterCrashSingleplayer = true;
        // The crash camera is awaited first, since a main camera still active from before would
        // end the second wait at once.
        test.DriveUntil(() => test.Race.CrashCam!.Active);
        test.DriveUntil(() => test.Race.MainCamera!.Object.Active);
        Assert.Null(BrokenPane.Shards);
    }
}
