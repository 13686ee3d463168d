using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Tests.Hosting;

public sealed class FramePacerTests
{
    // Only a host sets the clock back, and an earlier test may have left it shared.
    public FramePacerTests() => Clock.IsShared = false;

    [Theory]
    [InlineData(59.9, true)]
    [InlineData(60, true)]
    [InlineData(61, false)]
    [InlineData(65, false)]
    [InlineData(68, false)]
    [InlineData(75, false)]
    [InlineData(120, false)]
    [InlineData(144, false)]
    [InlineData(240, false)]
    [InlineData(50, false)]
    [InlineData(24, false)]
    public void The_game_keeps_the_clock_and_every_picture_moves_evenly(double rate, bool showsWholeFrames)
    {
        var pacer = new FramePacer();
        var chance = new Random(1);
        var (last, frames, shift, wakes) = (0.0, 0, 0.0, 0);
        for (var picture = 0; picture < rate * 30; picture++)
        {
            // The display's signals are up to a millisecond early or late, but regular on average.
            var late = (chance.NextDouble() - 0.5) * 0.002;
            frames += pacer.Advance(1 / rate + late - shift);
            shift = late;
            var shown = frames - 1 + pacer.Share;
            var way = shown - last;
            last = shown;
            if (picture < rate * 2) continue;

            wakes++;
            if (showsWholeFrames) Assert.Equal((1.0, 1.0), (way, pacer.Share));
            else Assert.Equal(60 / rate, way, 0.13);
        }

        Assert.True(wakes > 0);
        Assert.InRange(frames, 30 * 60 - 4, 30 * 60 + 4);
    }

    [Theory]
    [InlineData(3, 180)]
    [InlineData(3600, 600)]
    public void A_stall_is_caught_up_when_others_share_the_clock_but_not_a_night(int seconds, int frames)
    {
        Clock.IsShared = true;
        Assert.Equal(frames, new FramePacer().Advance(seconds));
    }

    [Fact]
    public void A_stall_is_not_caught_up_and_the_beat_is_found_again()
    {
        var pacer = new FramePacer();
        Assert.Equal(5, pacer.Advance(3));
        for (var i = 0; i < 100; i++) pacer.Advance(1 / 144.0);
        Assert.InRange(pacer.Share, 0.001, 0.999);
        for (var i = 0; i < 120; i++) pacer.Advance(1 / 60.0);
        Assert.Equal((1, 1.0), (pacer.Advance(1 / 60.0), pacer.Share));
    }
}
