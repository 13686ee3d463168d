/*
 * Checks two small calculations around the coins of a race: the needle that sets their multiplier
 * while gas is held, and their split by source.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Race.Interface;

public sealed class MultiplierTests
{
    [Fact]
    public void Holding_gas_passes_the_best_zone_on_the_way_to_the_shivering_end()
    {
        _ = new GameHost(seed: 1);
        var needle = new MultiplierPanelIndicator();
        Assert.Equal(1, needle.GetMultiplier(out _));
        var frame = 0;
        while (needle.GetMultiplier(out _) != 5)
        {
            needle.Update(throttle: true);
            frame++;
        }

        Assert.Equal(57, frame);
        // Another 60 steps carry the needle past the zone of 5 to its end, where it gives just 2.
        for (var i = 0; i < 60; i++) needle.Update(throttle: true);
        Assert.Equal(2, needle.GetMultiplier(out var zone));
        Assert.Equal(4, zone);
        for (var i = 0; i < 300; i++) needle.Update(throttle: false);
        Assert.Equal(1, needle.GetMultiplier(out _));
    }

    /// <summary>
    /// The lane and combo shares are rounded down and distance takes the rest, so the sum stays
    /// exact: 101 * 500 / 1000 gives 50, 101 * 400 / 1000 gives 40, and 101 - 50 - 40 leaves 11. A
    /// share of 0 becomes -1, and a total of -1 makes all three -1.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0, 0, -1, -1, -1)]
    [InlineData(1000, 100, 500, 1000, 100, 500, 400)]
    [InlineData(300, 0, 0, 300, -1, -1, 300)]
    [InlineData(101, 500, 400, 1000, 50, 40, 11)]
    public void Coins_are_split_by_where_they_came_from(
        int total, int lane, int combos, int score, int expectedLane, int overtakes, int distance) =>
        Assert.Equal(new EndlessCoins(expectedLane, overtakes, distance), EndlessCoins.Of(total, lane, combos, score));
}
