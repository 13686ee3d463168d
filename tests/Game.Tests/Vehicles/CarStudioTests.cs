/*
 * Asks for a second picture from inside the first one's callback and checks, by drawing and
 * stepping an off-screen window by hand, that the second callback runs a round later than the
 * first.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Tests.Vehicles;

public sealed class CarStudioTests
{
    [Fact]
    public void A_quick_display_draws_each_picture_before_it_is_used()
    {
        using var window = new WindowHost(new WindowOptions("test") { IsOffScreen = true, Width = 320, Height = 180 }, seed: 1);
        var studio = CarStudio.OpenForCard("Prius")!;
        var isNextTaken = false;
        studio.Photograph(new RenderTexture(32, 16), () => studio.Photograph(new RenderTexture(32, 16), () => isNextTaken = true));

        window.Draw();
        window.Draw();
        window.Step(3);
        // The second request doesn't exist until the first callback runs, so it needs another draw
        // of its own.
        Assert.False(isNextTaken);

        window.Draw();
        window.Step(3);
        Assert.True(isNextTaken);
    }
}
