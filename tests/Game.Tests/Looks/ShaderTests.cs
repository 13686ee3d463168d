/*
 * Checks that a race builds all its shaders in its first two frames. The test draws these,
 * remembers the count, then takes the same race through three kinds of weather, two crashes and
 * the result, drawing as it goes, and expects the count to be unchanged. The window is small here,
 * and the map, time of day and quality come from the theory's data.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Race;

namespace Duneshift.Game.Tests.Looks;

public sealed class ShaderTests
{
    /// <summary>Compiling a shader takes longer than a frame, so it would interrupt a race.</summary>
    [Theory]
    [InlineData("Map1", DayStatus.Day, Quality.Medium)]
    [InlineData("Map3", DayStatus.Night, Quality.Lowest)]
    public void Once_the_road_is_in_sight_no_shader_is_left_to_build(string map, DayStatus time, Quality quality)
    {
        using var window = new WindowHost(new WindowOptions("test") { IsOffScreen = true, Width = 320, Height = 180 }, seed: 1);
        var test = new TestRace(
            () =>
            {
                (GameManager.MapName, GameManager.DayStatus, OnlineServicePF.WeatherEnabled) = (map, time, true);
                Registry.Quality = quality;
            },
            traffic: true, withInterface: true, host: window);
        window.Draw();
        test.Drive(0.1f);
        window.Draw();
        var before = window.ShadersBuilt;
        // Without this lower bound, a window that built or counted nothing would pass the final
        // comparison with 0 equal to 0.
        Assert.True(before > 20);

        foreach (var weather in (Weather[])[Weather.Clear, Weather.Rainy, Weather.Snowy])
        {
            test.Race.Weather = weather;
            Watch(2);
        }

        test.Race.Crash(fatal: false);
        Watch(5);
        test.Race.Crash(fatal: true);
        Watch(1);
        test.Race.FinishGame();
        Watch(9);
        Assert.Equal(before, window.ShadersBuilt);

        // Drives with the throttle pressed in steps of half a second and draws after each, so
        // Watch(2) draws 4 frames and Watch(9) draws 18.
        void Watch(int seconds)
        {
            for (var i = 0; i < seconds * 2; i++)
            {
                test.Drive(0.5f, car => car.TakeInputThrottle());
                window.Draw();
            }
        }
    }
}
